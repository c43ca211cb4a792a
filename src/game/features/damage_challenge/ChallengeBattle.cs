namespace Quillmoor.Screens;

/// <summary>The battle of a damage challenge: its bosses never fall, it can't be lost, and all damage dealt to them is the score.</summary>
public sealed class ChallengeBattle : WaveBattle
{
    public ChallengeBattle(DamageChallengeWaveContext hud, SceneObject scene) : base(hud, scene, PlaybackOptions.DamageChallenge)
    {
        Ending.Clear.IsChallenge = true;
        Player.BatchShown = () => hud.ShowTotal(Context.SumDamage);
    }

    protected override bool HasChallengeBosses => true;

    protected override IEnumerator AnnounceEnd()
    {
        ShowRemainingTurns();
        Log.Announce("END");
        if (Attempt.IsLastWave) yield return Ending.ShowClear();
        else SoundManager.Instance.PlaySE(SEType.Win);
    }
}
