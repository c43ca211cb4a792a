namespace Quillmoor.Screens;

/// <summary>The player's choices of auto and speed in a duel. They are kept under the keys of its kind.</summary>
public sealed class DuelSwitches(DuelHudContext hud, string autoKey, string speedKey)
{
    public const int NormalSpeed = 1, FastSpeed = 3;

    /// <param name="playsItself">Auto-play runs fast and without taps, and leaves the stored choices as they are.</param>
    public void Load(bool playsItself = false)
    {
        hud.SelectAuto = ToggleAuto;
        hud.SelectSkip = ToggleSpeed;
        hud.IsAuto = playsItself || Preferences.GetBool(autoKey, fallback: true);

        // A stored 0 would stop the game for good.
        SetSpeed(playsItself ? FastSpeed : Math.Clamp(Preferences.GetInt(speedKey, NormalSpeed), NormalSpeed, FastSpeed));
    }

    void ToggleAuto()
    {
        hud.IsAuto = !hud.IsAuto;
        Preferences.SaveBool(autoKey, hud.IsAuto);
    }

    void ToggleSpeed()
    {
        SetSpeed(hud.GameSpeed < FastSpeed ? FastSpeed : NormalSpeed);
        Preferences.SaveInt(speedKey, hud.GameSpeed);
    }

    void SetSpeed(int speed)
    {
        Time.Scale = speed;
        hud.GameSpeed = speed;
        hud.IsSkip = speed > NormalSpeed;
    }
}
