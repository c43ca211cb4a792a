using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The battle of an ordinary quest: it can be lost, and the tour may lead through it.</summary>
public sealed class QuestBattle : WaveBattle
{
    public QuestBattle(IngameWaveContext hud, SceneObject scene) : base(hud, scene, PlaybackOptions.Quest) =>
        Player.ShowsEveryCutin = () => Guide is { ShowsSkill: true };

    public override IBattleGuide? Guide => IBattleGuide.Current;

    /// <summary>With the party still standing, a defeat needs one. Else empty.</summary>
    public string ReasonOfDefeat => !Logic.IsWin() && Context.HasSurvivor(BattleSide.Player) ? Texts.Get("INGAME_OUT_OF_TURNS") : "";

    protected override IEnumerator AnnounceEnd()
    {
        bool isWin = Logic.IsWin();
        if (ReasonOfDefeat != "") Log.Announce(ReasonOfDefeat); // Whoever skips sees nothing of what follows.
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
        if (ReasonOfDefeat != "")
        {
            Hud.RemainingTurn = 0;
            yield return Cutins.CreateSystemCutin(IngameSystemCutinContext.CutinType.Filled, ReasonOfDefeat);
        }

        yield return Ending.ShowDefeat();
    }
}
