namespace Quillmoor.Shell;

/// <summary>The tunes of victory and defeat.</summary>
public static class ResultMusic
{
    public static void Play(bool isWin, float fadeoutDuration = 0.5f)
    {
        // A repeated battle is over in seconds: its own tune goes on, through the results and the battles that follow.
        if (ShellServices.AutoPlay is { IsPlaying: true }) return;
        SoundManager.Instance.PlayBGM(isWin ? BGMType.Result : BGMType.Defeat, fadeoutDuration, fadeinDuration: 0);
    }
}
