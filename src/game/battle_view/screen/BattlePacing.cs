namespace Quillmoor.Screens;

/// <summary>The pauses between the steps of a battle.</summary>
public sealed class BattlePacing(BattleHudContext hud)
{
    const float TapHintSeconds = 4;

    /// <summary>Ends with a tap, or on auto by itself. Real seconds: the battle's speed leaves the player the same time to read.</summary>
    public IEnumerator WaitForPerformance(float secondsOnAuto = 0)
    {
        var pause = new WaitForSecondsRealtime(secondsOnAuto);
        var untilHint = new WaitForSecondsRealtime(TapHintSeconds);
        while (!hud.TakeClick() && (!hud.GoesOnByItself || (secondsOnAuto > 0 && pause.KeepWaiting)))
        {
            hud.ShowTapButton = !hud.GoesOnByItself && !untilHint.KeepWaiting;
            yield return null;
        }

        hud.ShowTapButton = false;
    }

    /// <summary>For a step in which nothing happened: there is nothing for the player to take in.</summary>
    public void PassOverNextPause() => hud.IsClick = true;
}
