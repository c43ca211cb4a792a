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
    public void What_a_link_leads_to_is_written_only_if_it_is_followed()
    {
        // There, not everybody may make such a link.
        if (OperatingSystem.IsWindows()) return;
        string link = folder["settings"], elsewhere = folder["elsewhere/settings"];
        SafeFile.Write(elsewhere, "old");
        File.CreateSymbolicLink(link, "elsewhere/settings");
        File.CreateSymbolicLink($"{link}.{Environment.CurrentManagedThreadId}.tmp", "elsewhere/settings");

        SafeFile.Write(SafeFile.Follow(link), "new");
        Assert.NotNull(new FileInfo(link).LinkTarget);
        SafeFile.Write(link, "newer");
        Assert.Null(new FileInfo(link).LinkTarget);
        Assert.Equal(("newer", "new"), (File.ReadAllText(link), File.ReadAllText(elsewhere)));
    }
}
