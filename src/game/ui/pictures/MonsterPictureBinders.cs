namespace Quillmoor.UI;

/// <summary>A monster's picture on an element that may be flipped. A drawn mirror image takes the place of the flip.</summary>
public abstract class MonsterPictureBinder(string folder) : Binder<string?>
{
    bool isFlipped;

    protected override void OnStart()
    {
        isFlipped = Object.Flip;
        var loader = Object.GetOrAdd<PictureLoader>();
        loader.Shown += _ => Object.Flip = isFlipped != loader.IsMirroredArt;
    }

    protected override void OnValueChanged(string? value) =>
        Object.GetOrAdd<PictureLoader>().Show(folder + System.IO.Path.GetFileName(value), isFlipped != IsMirrored(Object.Parent));

    static bool IsMirrored(SceneObject? element) =>
        element is not null && element.Flip ^ (element.Scale.X < 0) ^ IsMirrored(element.Parent);
}

/// <summary>A monster's face.</summary>
public sealed class UIMonsterIconBinder() : MonsterPictureBinder("icons/monsters/");

/// <summary>The whole monster, as it sweeps in for its skill.</summary>
public sealed class UIMonsterSkillCutinBinder() : MonsterPictureBinder("monsters/");

/// <summary>A monster's figure, which fills its element and stands on the lower edge. Monsters are drawn facing left.</summary>
public sealed class UIMonsterPrefabBinder : Binder<string?>
{
    const float BossScale = 1.5f;

    // In a monster's picture the feet stand this far down; its shadow lies below them.
    const float FeetHeight = 0.93f;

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
        figure.Shown += _ => monster.Flip = isMirrored && !figure.IsMirroredArt;
        return figure;
    }
}
