/*
 * Writes a settings file into a temporary folder, reads it back through SettingsFile.Read and
 * checks the resulting values or the error. The private Read helper does both steps for each test,
 * and xUnit builds a new instance for every case, so no case sees the file of another.
 */
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

public sealed class SettingsFileTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData(null, null)]
    [InlineData("""{"CrashReportUrl":""}""", null)]
    [InlineData("""{"CrashReportUrl":"https://crashes.example/in"}""", "https://crashes.example/in")]
    public void Crashes_are_reported_only_to_an_address_that_is_given(string? json, string? address)
    {
        var settings = Read(json);
        Assert.Equal((address, WalletPassword.DefaultPrefix), (settings.CrashReportUrl?.AbsoluteUri, settings.PasswordPrefix));
    }

    [Fact]
    public void An_empty_entry_that_may_be_missing_is_missing()
    {
        // A blank StorePageUrl comes back as null, whereas a blank PasswordPrefix is kept as it
        // was written and does not fall back to the default.
        var settings = Read("""{"StorePageUrl":"","FaqUrl":"https://faq.example","PasswordPrefix":""}""");
        Assert.Equal((null, "https://faq.example", ""), (settings.StorePageUrl, settings.FaqUrl, settings.PasswordPrefix));
    }

    [Theory]
    [InlineData("""{"CrashReportUrl":"crashes.example"}""")]
    [InlineData("""{"CrashUrl":"https://crashes.example"}""")]
    [InlineData("""{"PasswordPrefix":null}""")]
    [InlineData("{")]
    public void A_mistake_names_the_file(string json) =>
        Assert.Contains(SettingsFile.Name, Assert.Throws<SettingsException>(() => Read(json)).Message);

    GameSettings Read(string? json)
    {
        // With null no file is written at all, which is how the case of a missing settings file is
        // tested.
        if (json is not null) File.WriteAllText(Path.Combine(folder.Path, SettingsFile.Name), json);
        return SettingsFile.Read(folder.Path);
    }
}
