namespace Quillmoor.UI;

/// <summary>What a radar chart shows: for each axis a value from 0 to 1.</summary>
public sealed class RadarData(params float[] values) : IReadOnlyList<float>
{
    [UnusedByGame] public float[] Values => values;
    public int Count => values.Length;

    public float this[int axis] => values[axis];

    public IEnumerator<float> GetEnumerator() => values.AsEnumerable().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
