namespace Quillmoor.Art;

/// <summary>
/// One instrument's place in a piece. <paramref name="Pan"/> goes from -1, left, to 1; <paramref name="Floor"/> is its lowest chord tone.
/// </summary>
sealed record Voice(Instrument Instrument, float Level, float Pan, int Floor);

/// <summary>Times are seconds. A slurred note goes on in the breath of the one before.</summary>
sealed record Note(Voice Voice, int Pitch, double Start, double Length, float Strength, bool IsSlurred = false);

/// <summary>A piece of music or a sound effect, as notes. <paramref name="Loudness"/> is a share of the usual.</summary>
sealed record Score(string Name, IReadOnlyList<Note> Notes, double Seconds, float Loudness, float Room)
{
    /// <summary>The second at which music may begin too, or 0.</summary>
    public double Entry { get; init; }
}
