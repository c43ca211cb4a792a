namespace Quillmoor.Screens;

/// <summary>What a nature multiplies one stat by.</summary>
public sealed partial class NatureFactorContext(float factor) : Context
{
    const string Times = "<size=65%><color=\"black\"><alpha=#77>x</color> <alpha=#FF><size=100%>";

    [PropertyName] public partial string Text { get; set; } = Times + Write(factor);
    [PropertyName] public partial NatureLean Lean { get; set; } = LeanOf(factor);

    public static string Write(float factor) => $"{factor:G7}";

    public static NatureLean LeanOf(float factor) => factor > 1 ? NatureLean.Up : factor < 1 ? NatureLean.Down : NatureLean.Even;
}

/// <summary>What a nature does to a stat. The theme has a colour for each.</summary>
public enum NatureLean { Even, Up, Down }
