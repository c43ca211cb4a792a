using System.Globalization;

namespace Quillmoor.Desktop;

/// <summary>Something reads otherwise than a play says.</summary>
sealed class Misreading(string found) : PlayFailure($"It reads \"{found}\".")
{
    /// <summary>Writes what is found now into the play, for its author to look over.</summary>
    public void Correct(PlayStep step)
    {
        string[] place = step.Place.Split('(', ')');
        string[] lines = File.ReadAllLines(place[0]);
        int line = int.Parse(place[1], CultureInfo.InvariantCulture) - 1;
        lines[line] = $"{lines[line][..lines[line].IndexOf(" as \"", StringComparison.Ordinal)]} as \"{found}\"";
        File.WriteAllLines(place[0], lines);
    }
}
