using static Quillmoor.Api.Caches;

namespace Quillmoor.UI;

/// <summary>Beside a <see cref="MonsterFace"/>: the monster hops and laughs, now and then by itself or whenever it is patted.</summary>
public sealed class MonsterJoy : Component
{
    const float ShortestMood = 6, LongestMood = 20, SecondsAfterPat = 1.3f;
    const float HopSeconds = 0.17f, HopHeight = 0.08f;
    const int Hops = 2;

    Tween? hopping, laughing;

    /// <summary>Yes for a monster that the game knows already: it says hello, too.</summary>
    public bool AnswersPats { get; set; }

    MonsterFace? Face => Object.Get<MonsterFace>();

    protected override void Start()
    {
        if (!AnswersPats)
        {
            StartCoroutine(Live());
            return;
        }
        var button = Object.GetOrAdd<Button>();
        button.Sound = "";
        button.Clicked += Answer;
    }

    IEnumerator Live()
    {
        while (true)
        {
            yield return new WaitForSecondsRealtime(Chance.Looks.Range(ShortestMood, LongestMood));
            if (Face is not { KeepsEyesClosed: false } face) continue;
            face.IsGlad = !face.IsGlad;
            if (face.IsGlad) Hop();
        }
    }

    void Answer()
    {
        string asset = System.IO.Path.GetFileName(Object.Get<PictureLoader>()?.Name) ?? "";
        if (Face is not { } face || Master.Monsters.Find(monster => monster.modelAssetName == asset) is not { } species) return;
        species.Call();
        Hop();
        face.IsGlad = true;
        laughing?.Kill();
        laughing = Tween.DelayedCall(Object, SecondsAfterPat, () => face.IsGlad = false).Unscaled();
    }

    void Hop()
    {
        hopping?.Kill(complete: true);
        hopping = Object.TweenShift(Object.Shift - new Vector2(0, HopHeight * Object.Size.Y), HopSeconds)
            .Eased(Ease.OutQuad).Loops(2 * Hops, yoyo: true).Unscaled();
    }
}
