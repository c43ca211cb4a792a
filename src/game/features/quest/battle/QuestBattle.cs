using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The battle of an ordinary quest: it can be lost, and the tour may lead through it.</summary>
public sealed class QuestBattle : WaveBattle
{
    public QuestBattle(IngameWaveContext hud, SceneObject scene) : base(hud, scene, PlaybackOptions.Quest) =>
        Player.ShowsEveryCutin = () => Guide is { ShowsSkill: true };

    public override IBattleGuide? Guide => IBattleGuide.Current;

    protected override IEnumerator AnnounceEnd()
    {
        bool isWin = Logic.IsWin();
        Log.Announce(isWin ? "WIN" : "LOSE");
        if (!IsDecided) SoundManager.Instance.PlaySE(SEType.Win);
        else yield return isWin ? Celebrate() : AnnounceDefeat();
    }

    IEnumerator Celebrate()
    {
        Ending.Clear.Land = Master.EndsDungeon(Attempt.Quest) ? Master.GetDungeon(Attempt.Quest.dungeonId)?.GetPlace() ?? "" : "";
        return Ending.ShowClear();
    }

    IEnumerator AnnounceDefeat()
    {
        // With the party still standing, a defeat needs its reason.
        if (Context.HasSurvivor(BattleSide.Player))
        {
            Hud.RemainingTurn = 0;
            yield return Cutins.CreateSystemCutin(IngameSystemCutinContext.CutinType.Filled, Texts.Get("INGAME_OUT_OF_TURNS"));
        }

        yield return Ending.ShowDefeat();
    }
}
