namespace Quillmoor.Screens;

/// <summary>
/// One draw's show: the opening, the eggs, and a hatching of its own for each that is rare or new. A tap hurries it on to the next
/// of those; skipping ends it.
/// </summary>
public sealed class GachaShow(SceneObject parent, GacheExecuteResponse answer, IReadOnlySet<int> knownMonsterIds)
{
    const float EggSeconds = 0.1f, PauseSeconds = 0.5f, ShakeSeconds = 1.2f;
    const float FanfareSeconds = 2.6f, GrandSeconds = 1;
    const float HurriedSpeed = 4, DoubleClickSeconds = 0.5f;

    readonly GachaProductionContext stage = new() { PerformanceId = Math.Clamp(answer.productionId, 1, 3) };
    readonly HashSet<int> met = [.. knownMonsterIds];
    bool isSkip;

    static SoundManager Sound => SoundManager.Instance;

    public IEnumerator Play()
    {
        Sound.PlayBGM(BGMType.GachaProduction, fadeoutDuration: 0.32f, fadeinDuration: 0);
        parent.OpenWindow(stage);
        yield return new WaitUntil(() => stage.IsStarted);

        stage.SelectSkip = OnGachaSkip;
        yield return Hurriable(Opening());
        foreach (var egg in stage.Contents.Where(egg => egg.NeedHachePerformance).TakeWhile(_ => !isSkip)) yield return Hatch(egg);
        stage.Close();
    }

    IEnumerator Hurriable(IEnumerator part)
    {
        // A double click's second half was meant for the acorn, too.
        var doubleClick = new WaitForSeconds(DoubleClickSeconds);
        stage.SelectHurry = () => Time.Scale = doubleClick.KeepWaiting ? 1 : HurriedSpeed;
        try
        {
            yield return part;
        }
        finally
        {
            stage.SelectHurry = null;
            Time.Scale = 1;
        }
    }

    IEnumerator Opening()
    {
        Sound.PlayBGM(BGMType.None, fadeoutDuration: 2, fadeinDuration: 0);
        Sound.PlaySE(SEType.GachaProduction1, delay: 0.4f);
        yield return new WaitUntil(() => stage.IsEnded || isSkip);
        yield return LayEggs();
        yield return Wait(PauseSeconds);
        yield return HatchOrdinaryEggs();
        yield return Wait(PauseSeconds);
        var special = stage.Contents.Where(egg => egg.NeedHachePerformance).ToList();
        foreach (var egg in special) egg.PlayShake();
        if (special.Count > 0 && !isSkip) Sound.PlaySE(SEType.GachaEggShake);
        yield return Wait(ShakeSeconds);
    }

    IEnumerator LayEggs()
    {
        foreach (var (index, result) in answer.resultContents.Index().TakeWhile(_ => !isSkip))
        {
            var egg = new GachaResultContentContext(result, met);
            egg.Place(index, answer.resultContents.Length);
            stage.Contents.Add(egg);
            Sound.PlaySE(SEType.GachaEgg);
            yield return Wait(EggSeconds);
        }
    }

    IEnumerator HatchOrdinaryEggs()
    {
        foreach (var egg in stage.Contents.Where(egg => !egg.NeedHachePerformance).TakeWhile(_ => !isSkip))
        {
            egg.PlayHatch();
            Sound.PlaySE(SEType.GachaEggIncubate, delay: 0.25f);
            yield return Wait(EggSeconds);
        }
    }

    IEnumerator Hatch(GachaResultContentContext egg)
    {
        var hatched = egg.Prize.Monster is { } monster
            ? HatchedMonsterContext.OfMonster(monster, egg.EggAssetName, egg.Rarity, egg.IsNew)
            : HatchedMonsterContext.OfItem(egg.Prize, egg.EggAssetName, egg.Rarity);
        hatched.SelectGachaSkip = OnGachaSkip;

        // Only special prizes have a show here, so a token monster's is no grander than the others'.
        hatched.Fanfare = SEType.GetNew;
        hatched.ShowRare = false;
        // The player may look at it for long, and there is no music.
        var afterglow = Sound.PlaySE(SEType.Afterglow, delay: hatched.IsGrand ? GrandSeconds + FanfareSeconds : FanfareSeconds);
        yield return HatchShow.Play(hatched);
        afterglow?.Stop();
        egg.PlayHatch();
    }

    void OnGachaSkip()
    {
        Sound.StopSE();
        isSkip = true;
    }

    WaitUntil Wait(float seconds)
    {
        var time = new WaitForSeconds(seconds);
        return new WaitUntil(() => isSkip || !time.KeepWaiting);
    }
}
