namespace Quillmoor.UI;

/// <summary>A monster's figure, which fills its element and stands on the lower edge. Monsters are drawn facing left.</summary>
public sealed class UIMonsterPrefabBinder : Binder<string?>
{
    const float BossScale = 1.5f;

    // In a monster's picture the feet stand this far down.
    internal const float FeetHeight = 0.93f;

    bool isMirrored;

    public PictureLoader Figure => field ??= MakeFigure();

    /// <summary>Has the monsters that are bound from now on face right.</summary>
    public void SetIsMirrored(bool mirrored) => isMirrored = mirrored;

    public void SetDamageChallengeBoss() => Figure.Object.Scale = new Vector2(BossScale);

    protected override void OnValueChanged(string? value) => Figure.Show("monsters/" + System.IO.Path.GetFileName(value), isMirrored);

    PictureLoader MakeFigure()
    {
        var monster = new SceneObject("Monster", Object)
        {
            At = new Place(0, 0, Align.Center, Align.End),
            Pivot = new Vector2(0.5f, FeetHeight),
            Width = Length.Rest(),
            Height = Length.Rest(),
            SiblingIndex = 0,
        };
        var figure = monster.Add<PictureLoader>();
        monster.Add<Sway>();
        figure.Shown += _ => monster.Flip = isMirrored && !figure.IsMirroredArt;
        return figure;
    }
}
