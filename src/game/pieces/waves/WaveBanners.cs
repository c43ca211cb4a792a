namespace Quillmoor.Screens;

/// <summary>
/// What stands over the field as a battle against waves begins, and as it ends: then the music ducks, and a jingle sounds.
/// </summary>
public sealed class WaveBanners(SceneObject scene, BattleVisualController field)
{
    const float HushSeconds = 0.5f, BannerSeconds = 2, GatherSeconds = 0.7f;
    const float WinnersScale = 1.12f, WinnersStep = 24;
    const float MusicUnderClear = 0.85f, MusicUnderDefeat = 0.5f;

    IngameDuskContext? dusk;
    VisualEffectBase? triumph;

    public IngameBriefingContext Briefing { get; } = new();
    public IngameClearContext Clear { get; } = new();

    /// <summary>The caller closes it.</summary>
    public void OpenBriefing() => scene.OpenWindow(Briefing);

    /// <summary>Gives the field back for another battle.</summary>
    public void Reset()
    {
        dusk?.Close();
        triumph?.Release();
        dusk = null;
        triumph = null;
        var winners = field.Context.Holder.PlayerFormationAnchor;
        winners.Scale = Vector2.One;
        winners.Shift = default;
    }

    /// <summary>The winners come forward and cheer in the light. Nobody needs their plates any more.</summary>
    public IEnumerator ShowClear()
    {
        var winners = field.Context.Holder.PlayerFormationAnchor;
        if (Clear.IsChallenge)
        {
            // The boss still has its half of the field.
            winners.TweenScale(WinnersScale, HushSeconds);
            winners.TweenShift(new Vector2(WinnersStep), HushSeconds);
        }
        else
        {
            field.GatherWinners(GatherSeconds);
        }

        Hop(HushSeconds + BannerSeconds);
        foreach (var view in field.Context.MonsterViews)
        {
            view.FadePlate(HushSeconds);
            // After a skipped fight some have only just begun to fall.
            if (view.Context.IsDead) view.Object.TweenAlpha(0, HushSeconds);
        }

        triumph = VisualEffectManager.Instance.GetCache("VFXTriumph");
        triumph?.PlayOn(field.Context.Holder.BackAnchor);
        if (Clear.IsChallenge) triumph?.Object.WorldPosition = winners.WorldPosition;
        return Show(Clear, SEType.Clear, MusicUnderClear);
    }

    public IEnumerator ShowDefeat() => Show(new IngameLoseContext(), SEType.LoseFailure, MusicUnderDefeat);

    /// <summary>All of the party who stand hop on the spot, each a little differently, and are glad.</summary>
    public void Hop(float seconds)
    {
        field.SetGlad(BattleSide.Player, true);
        foreach (var view in field.Context.MonsterViews.Where(view => view.Context is { IsDead: false, IsOpponent: false }))
            view.Object.Jump(Chance.Looks.Range(15f, 25f), Chance.Looks.Range(3, 5), seconds);
    }

    IEnumerator Show(Context banner, SEType sound, float musicVolume)
    {
        SoundManager.Instance.ScaleVolume(musicVolume, HushSeconds);
        yield return new WaitForSeconds(HushSeconds);
        SoundManager.Instance.PlaySE(sound);
        dusk = scene.OpenWindow(new IngameDuskContext { IsWin = banner == Clear, IsChallenge = Clear.IsChallenge });
        scene.OpenWindow(banner);
        yield return new WaitForSeconds(BannerSeconds);
        banner.Close();
    }
}
