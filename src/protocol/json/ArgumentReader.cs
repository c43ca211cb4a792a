using System.Globalization;

namespace Quillmoor.Protocol;

/// <summary>Reads the pieces of an option text such as "3_50" one after another.</summary>
public sealed class ArgumentReader(string argument, char separator = '_')
{
    readonly string[] pieces = argument.Split(separator);
    int next;

    public bool IsEnd => next >= pieces.Length;

    /// <summary>The next piece; past the end, the last one again.</summary>
    public string Next() => IsEnd ? pieces[^1] : pieces[next++];

    public int ReadInt32() => int.Parse(Next(), CultureInfo.InvariantCulture);

    public float ReadSingle() => float.Parse(Next(), NumberStyles.Float, CultureInfo.InvariantCulture);
}
