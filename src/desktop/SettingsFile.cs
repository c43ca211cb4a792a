using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Quillmoor.Api;
using Quillmoor.Storage;

namespace Quillmoor.Desktop;

/// <summary>The <see cref="GameSettings"/> of an installation. What the file leaves out keeps its usual value.</summary>
static class SettingsFile
{
    public const string Name = "settings.json";

    static readonly JsonSerializerOptions Strict = new()
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { TakeEmptyForMissing } },
    };

    /// <exception cref="SettingsException">The file is there, but can't be read or understood.</exception>
    public static GameSettings Read(string folder)
    {
        string file = Path.Combine(folder, Name);
        if (!File.Exists(file)) return new GameSettings();
        try
        {
            string written = Retry.Read(() => File.ReadAllText(file), mayPass: static trouble => trouble is IOException);
            var settings = JsonSerializer.Deserialize<GameSettings>(written, Strict) ?? new GameSettings();
            return settings.CrashReportUrl switch
            {
                null or { OriginalString: "" } => settings with { CrashReportUrl = null },
                { IsAbsoluteUri: true, Scheme: "http" or "https" } => settings,
                _ => throw new SettingsException($"{file}: {nameof(GameSettings.CrashReportUrl)} is no web address."),
            };
        }
        catch (Exception mistake) when (mistake is not SettingsException
            && mistake is JsonException or NotSupportedException or UnauthorizedAccessException or IOException)
        {
            throw new SettingsException($"{file}: {mistake.Message}", mistake);
        }
    }

    /// <summary>Whoever empties an address means that there is none.</summary>
    static void TakeEmptyForMissing(JsonTypeInfo type)
    {
        foreach (var entry in type.Properties.Where(entry => entry.PropertyType == typeof(string) && entry.IsSetNullable))
            if (entry.Set is { } set) entry.Set = (settings, value) => set(settings, value is "" ? null : value);
    }
}

sealed class SettingsException(string message, Exception? cause = null) : IOException(message, cause);
