namespace Quillmoor.Screens;

/// <summary>The window of an evolution's show. The music is silent while it is there; the pictures are its view's motion.</summary>
public sealed class UIMonsterEvolutionPerformance : UIBase
{
    const float OpenSeconds = 0.5f, CloseSeconds = 0.3f;

    float? tmpBgmVolume;
    Tween? hush;

    protected override IEnumerator OnOpen()
    {
        float volume = tmpBgmVolume ??= SoundManager.Instance.GetBgmVolume();
        hush = Tween.Float(Object, volume, 0, OpenSeconds, SoundManager.Instance.SetBgmVolume);
        Object.Alpha = 0;
        yield return Object.TweenAlpha(1, OpenSeconds);
    }

    protected override IEnumerator OnClose()
    {
        RestoreMusic();
        yield return Tween.Float(Object, 0, -Object.Size.X, CloseSeconds, x => Object.X = x).Eased(Ease.Linear);
        ClosedEvent?.Invoke();
    }

    // An error can lead away in the middle of the show.
    protected override void OnDestroy() => RestoreMusic();

    void RestoreMusic()
    {
        hush?.Kill();
        if (tmpBgmVolume is { } volume) SoundManager.Instance.SetBgmVolume(volume);
        tmpBgmVolume = null;
    }
}
