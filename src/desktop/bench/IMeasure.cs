namespace Quillmoor.Desktop;

/// <summary>Figures about one part of the game. Any class of this kind in the program joins <c>bench</c>.</summary>
interface IMeasure
{
    /// <summary>The one word that picks it on the command line.</summary>
    string Name { get; }

    /// <summary>It is taken in a <see cref="BatchProcess"/>, as that is where its work is done. The others run as the game does.</summary>
    bool IsBatch => false;

    IEnumerable<Figure> Take();
}

/// <summary>One measured number, and the bound that we hold it to. Most are ratios to a bare equivalent in the same run.</summary>
sealed record Figure(string What, double Value, string Unit = "×", double? AtMost = null, double? AtLeast = null)
{
    public bool IsMissed => Value > AtMost || Value < AtLeast;

    public override string ToString()
    {
        string bound = (AtMost, AtLeast) switch
        {
            ({ } most, { } least) => $"{least:#,0.##} to {most:#,0.##}",
            ({ } most, null) => $"at most {most:#,0.##}",
            (null, { } least) => $"at least {least:#,0.##}",
            _ => "",
        };
        return $"{What,-72} {Value,10:#,0.###} {Unit,-8} {bound}{(IsMissed ? "  MISSED" : "")}".TrimEnd();
    }
}
