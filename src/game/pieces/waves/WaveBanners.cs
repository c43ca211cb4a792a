namespace Quillmoor.Screens;

/// <summary>The two endings of a battle against waves: the music ducks, a jingle sounds, and a banner stands over the field.</summary>
public sealed class WaveBanners(SceneObject scene, BattleVisualController field)
{
    const float HushSeconds = 0.5f, BannerSeconds = 2;
    const float MusicUnderClear = 0.85f, MusicUnderDefeat = 0.5f;

    public IEnumerator ShowClear(bool isChallenge = false)
    {
        Hop(HushSeconds + BannerSeconds);
        return Show(new IngameClearContext { IsChallenge = isChallenge }, SEType.Clear, MusicUnderClear);
    }

    public IEnumerator ShowDefeat() => Show(new IngameLoseContext(), SEType.LoseFailure, MusicUnderDefeat);

    /// <summary>All of the party who stand hop on the spot, each a little differently.</summary>
    public void Hop(float seconds)
    {
        foreach (var view in field.Context.MonsterViews.Where(view => view.Context is { IsDead: false, IsOpponent: false }))
            view.Object.Jump(Chance.Looks.Range(15f, 25f), Chance.Looks.Range(3, 5), seconds);
    }

    IEnumerator Show(Context banner, SEType sound, float musicVolume)
    {
        SoundManager.Instance.ScaleVolume(musicVolume, HushSeconds);
        yield return new WaitForSeconds(HushSeconds);
        SoundManager.Instance.PlaySE(sound);
        scene.OpenWindow(banner);
        yield return new WaitForSeconds(BannerSeconds);
        banner.Close();
    }
}
