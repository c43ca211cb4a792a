namespace Quillmoor.Screens;

/// <summary>The window of an evolution's show. The music is silent while it is there; the pictures are its view's motion.</summary>
public sealed class UIMonsterEvolutionPerformance : ShowWindow
{
    float? tmpBgmVolume;
    Tween? hush;

    protected override float OpenSeconds => 0.5f;

    protected override IEnumerator OnOpen()
    {
        float volume = tmpBgmVolume ??= SoundManager.Instance.GetBgmVolume();
        hush = Tween.Float(Object, volume, 0, OpenSeconds, SoundManager.Instance.SetBgmVolume);
        return base.OnOpen();
    }

    protected override IEnumerator OnClose()
    {
        RestoreMusic();
        return base.OnClose();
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
