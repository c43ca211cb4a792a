namespace Quillmoor.UI;

/// <summary>Names an element by its number, in Japanese for every player. Another number leaves the text as it is.</summary>
public sealed class UIElementTextBinder : Binder<int>
{
    static readonly string[] Names = ["水属性", "炎属性", "草属性", "光属性", "闇属性"];

    protected override void OnValueChanged(int value)
    {
        if (value >= 1 && value <= Names.Length) Object.GetOrAdd<Label>().Text = Names[value - 1];
    }
}
