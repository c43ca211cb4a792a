namespace Quillmoor.Desktop;

/// <summary>Something reads otherwise than a play says.</summary>
sealed class Misreading(string found) : PlayFailure($"It reads \"{found}\".")
{
    /// <summary>Writes what is found now into the play, for its author to look over.</summary>
    public void Correct(PlayStep step)
    {
        string[] lines = File.ReadAllLines(step.File);
        ref string line = ref lines[step.Line - 1];
        line = $"{line[..line.IndexOf(" as \"", StringComparison.Ordinal)]} as \"{found}\"";
        File.WriteAllLines(step.File, lines);
    }
}
