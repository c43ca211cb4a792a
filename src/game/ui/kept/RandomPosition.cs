namespace Quillmoor.UI;

/// <summary>Sets its element down somewhere to the left of its place, once.</summary>
public sealed class RandomPosition : Component
{
    protected override void Start() =>
        Object.AnchoredPosition += new Vector2(Chance.Looks.Range(-500, -100), Chance.Looks.Range(-500, 500));
}
