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
