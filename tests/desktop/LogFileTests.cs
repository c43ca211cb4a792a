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
}
