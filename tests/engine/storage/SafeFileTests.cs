namespace Quillmoor.Tests;

public sealed class SafeFileTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void Only_trouble_that_stays_is_reported(int failures, bool isRead)
    {
        int attempts = 0;
        byte[] Read() => ++attempts > failures ? [7] : throw new IOException("The stick was loose.");

        if (isRead) Assert.Equal([7], Retry.Read(Read, trouble => trouble is IOException));
        else Assert.Throws<IOException>(() => Retry.Read(Read, trouble => trouble is IOException));
    }

    [Fact]
    public void A_link_stays_one_and_what_it_leads_to_is_written()
    {
        // There, not everybody may make such a link.
        if (OperatingSystem.IsWindows()) return;
        SafeFile.Write(folder["elsewhere/settings"], "old");
        File.CreateSymbolicLink(folder["settings"], "elsewhere/settings");
        SafeFile.Write(folder["settings"], "new");

        Assert.Equal("new", File.ReadAllText(folder["elsewhere/settings"]));
        Assert.NotNull(new FileInfo(folder["settings"]).LinkTarget);
    }
}
