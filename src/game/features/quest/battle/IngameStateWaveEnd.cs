namespace Quillmoor.Screens;

/// <summary>Says how a wave has ended, and leads on to the next one or to the result.</summary>
public sealed class IngameStateWaveEnd(IngameStateManager owner) : IngameState(owner)
{
    const float HushSeconds = 0.5f, BannerSeconds = 2;
    const float MusicUnderClear = 0.85f, MusicUnderDefeat = 0.5f;

    WaveBattle Battle => Owner.Battle;

    protected override void OnEnter(object? argument) => Scene.StartCoroutine(Process());

    IEnumerator Process()
    {
        bool isWin = Battle.Logic.IsWin();
        bool goesOn = isWin && !Battle.Run.IsLastWave;
        (Owner.IsDecided, Owner.IsWin) = (!goesOn, isWin);
        Battle.Log.Announce(isWin ? "WIN" : "LOSE");

        if (goesOn) SoundManager.Instance.PlaySE(SEType.Win);
        else yield return isWin ? Celebrate() : Mourn();

        Battle.Run.Progress.ProceedBattleEnd();
        using (new ConnectingScope()) yield return new WaitForSeconds(Hub.GetWaveWaitTime());

        if (goesOn) yield return Battle.MarchOn();
        else ReplayController.Save();
        Owner.ChangeState(goesOn ? IngameStateType.WaveStart : IngameStateType.LogResult);
    }

    IEnumerator Celebrate()
    {
        Battle.Hop(HushSeconds + BannerSeconds);
        return ShowBanner(new IngameClearContext(), SEType.Clear, MusicUnderClear);
    }

    IEnumerator Mourn()
    {
        // With the party still standing, a defeat needs its reason.
        if (Battle.Context.HasSurvivor(BattleSide.Player))
        {
            Battle.Hud.RemainingTurn = 0;
            yield return Battle.Cutins.CreateSystemCutin(IngameSystemCutinContext.CutinType.Filled, Texts.Get("INGAME_OUT_OF_TURNS"));
        }

        yield return ShowBanner(new IngameLoseContext(), SEType.LoseFailure, MusicUnderDefeat);
    }

    IEnumerator ShowBanner(Context banner, SEType sound, float musicVolume)
    {
        SoundManager.Instance.ScaleVolume(musicVolume, HushSeconds);
        yield return new WaitForSeconds(HushSeconds);
        SoundManager.Instance.PlaySE(sound);
        Scene.Object.OpenWindow(banner);
        yield return new WaitForSeconds(BannerSeconds);
        banner.Close();
    }
}
