namespace Quillmoor.DataBind;

/// <summary>Shows a view with invented values, so that its author can look at it before any state fills it.</summary>
/// <param name="given">Values by name, written as in a view file, for whichever view model has them.</param>
public sealed class ViewPreview(string name, IReadOnlyDictionary<string, string> given, int items)
{
    readonly Compilation compilation = ViewLibrary.Current.Compiled(name).Compilation;
    readonly HashSet<string> asked = [];
    readonly HashSet<string> mistakes = [];
    int picturesTaken;

    public IEnumerator Show()
    {
        yield return AssetBundleManager.Setup(Setting.Current);
        var template = Views.Find(name);
        // On top of all: an invented picture that can't be downloaded would put an error dialog in front of it.
        var backdrop = new SceneObject("Preview") { SortOrder = int.MaxValue };
        backdrop.Add<Panel>().SetStyle("backdrop");
        var root = template.Build(backdrop);

        // A cell, or anything else that has a size and no place, is shown in the middle.
        if (root is { Width.IsRest: false } && root.At == default) (root.At, root.Pivot) = (Place.Centered, null);
        if (new SampleModels(compilation) { ItemsInEachList = items, Invent = Invent }.Make(template.Model) is not { } model) yield break;
        root.Get<ContextBehaviour>()?.Bind(model);
        model.Open();
    }

    /// <summary>Throws if a given value can't be read, or no view model has asked for it. The view must have been shown.</summary>
    public void RefuseWrongValues()
    {
        if (mistakes.Count > 0) throw new ArgumentException(string.Join('\n', mistakes));
        if (given.Keys.FirstOrDefault(value => !asked.Contains(value)) is { } unknown)
            throw new ArgumentException($"{name} has no value '{unknown}'. {Spelling.Help(unknown, asked)}");
    }

    object? Invent(PublishedMember value)
    {
        asked.Add(value.Name);
        var type = Nullable.GetUnderlyingType(value.Type) ?? value.Type;
        if (given.TryGetValue(value.Name, out string? text)) return Read(value.Name, type, text);
        if (type == typeof(string)) return AnyPicture(value.Name) ?? (TextStringManager.Instance.Has(value.Name) ? null : value.Name);
        if (type == typeof(float)) return 0.6f;
        if (type == typeof(DateTime)) return Time.UtcNow.AddHours(3);
        if (type.IsEnum) return Enum.GetValues(type).Cast<object>().Take(2).LastOrDefault();
        return ValueKind.IsWholeNumber(type) && value.Name != nameof(IScrollContentContext.Index) ? ValueKinds.Of(type).Parse("3") : null;
    }

    object? Read(string valueName, Type type, string text)
    {
        try
        {
            return ValueKinds.Of(type).Parse(text);
        }
        catch (FormatException mistake)
        {
            mistakes.Add($"{valueName}: {mistake.Message}");
            return null;
        }
    }

    /// <summary>For a value that completes a picture's name. An asset that only a component shows is taken for a monster.</summary>
    string? AnyPicture(string valueName)
    {
        string? folder = compilation.References.Find(reference => reference.CompletedBy == valueName)?.Name;
        if (folder is null && !valueName.Contains("Asset")) return null;
        return Pictures.NamesIn(folder ?? "monsters/") is [_, ..] names ? names[picturesTaken++ % names.Length] : "";
    }
}
