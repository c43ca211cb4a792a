namespace Quillmoor.Desktop;

/// <summary>The console's output for errors. A desktop sends it to a file, whose disk may be full: that must not end the game.</summary>
static class ErrorOutput
{
    public static void WriteLine(string line)
    {
        try
        {
            Console.Error.WriteLine(line);
        }
        catch (IOException)
        {
            // There is nowhere left to say so.
        }
    }
}
