using Quillmoor.Desktop;

namespace Quillmoor.Tests;

public sealed class LogFileTests
{
    [Fact]
    public void Mistakes_that_are_made_in_every_frame_are_written_once_each()
    {
        using var folder = new TemporaryFolder();
        using (new LogFile(folder.Path))
        {
            for (int frame = 0; frame < 5; frame++)
            {
                Log.Exception(new InvalidOperationException("one"));
                Log.Exception(new InvalidOperationException("another"));
                Log.Exception(new ArgumentException("one"));
            }
        }
        Assert.Equal(3, File.ReadAllLines(folder["quillmoor.log"]).Length);

        // Whoever starts the game anew after a crash still has the crash's log.
        using (new LogFile(folder.Path)) Log.Info("next");
        Assert.Equal(3, File.ReadAllLines(folder["quillmoor.previous.log"]).Length);
    }

    [Fact]
    public void A_log_is_written_through_no_link()
    {
        // There, not everybody may make such a link.
        if (OperatingSystem.IsWindows()) return;
        using var folder = new TemporaryFolder();
        folder.Write("notes", "the player's");
        folder.Write("quillmoor.previous.log/page", "");
        File.CreateSymbolicLink(folder["quillmoor.log"], folder["notes"]);
        using (new LogFile(folder.Path)) Log.Info("this run's");

        Assert.Equal("the player's", File.ReadAllText(folder["notes"]));
        Assert.Contains("this run's", File.ReadAllText(folder["quillmoor.log"]));
    }

    [Theory]
    [InlineData("quillmoor.previous.log", true)]
    [InlineData("quillmoor.log", false)]
    public void A_log_that_another_program_holds_keeps_nobody_from_playing(string held, bool isWritten)
    {
        using var folder = new TemporaryFolder();
        File.WriteAllText(folder["quillmoor.log"], "the last run's");
        File.Delete(folder[held]);
        // A folder of that name with something in it can't be replaced by a file anywhere, as one that is held can't be on Windows.
        folder.Write($"{held}/page", "");
        using (new LogFile(folder.Path)) Log.Info("this run's");

        Assert.Equal(isWritten, File.Exists(folder["quillmoor.log"]) && File.ReadAllText(folder["quillmoor.log"]).Contains("this run's"));
    }
}
