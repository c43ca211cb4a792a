namespace Quillmoor.Screens;

/// <summary>A battle's last picture: the winners have the whole screen, the music ducks, and a jingle sounds under a banner.</summary>
/// <param name="scene">Where the banners open.</param>
public sealed class BattleEnding(SceneObject scene, BattleVisualController field, BattleHudContext hud)
{
    const float HushSeconds = 0.5f, BannerSeconds = 2, GatherSeconds = 0.7f;

    /// <summary>Real time.</summary>
    const float HopSeconds = 0.4f;

    /// <summary>How much the field grows in a usual window, for which <see cref="Lineup.OfWinner"/> has its places.</summary>
    const float UsualZoom = 1334 / 944f;

    /// <summary>While the game plays itself, a strip covers the foot of the screen.</summary>
    const float AboveStrip = 0.72f;

    const float WayOff = 520, SheetEdge = 12;
    const float MusicUnderClear = 0.85f, MusicUnderDefeat = 0.5f;

    /// <summary>Of each phrase. Then it only rings on, and the result's tune sets in, whether or not the player has gone on.</summary>
    const float FanfareSeconds = 1.6f;

    /// <summary>No blow of a skipped fight is heard. At its usual loudness, the fanfare would startle.</summary>
    const float FanfareAfterSkip = 0.65f;

    /// <summary>What becomes of the light. It stays until the result hides the field, which is not to be seen as it was.</summary>
    VisualEffectBase? light;

    public IngameClearContext Clear { get; } = new();

    /// <summary>Gives the field back for another battle.</summary>
    public void Reset()
    {
        light?.Release();
        light = null;
        field.Context.Holder.Frame.Zoom = 1;
        hud.Counters?.Alpha = 1;
        hud.Sheet?.Shift = default;
    }

    /// <summary>The winners come forward and cheer in the light. Nobody needs their plates any more. A tap on the banner goes on.</summary>
    public IEnumerator ShowClear()
    {
        // A battle at double speed ends at an ordinary one, or its best moment would be over in a second. Whoever skips is in a hurry.
        if (!ResultPlayer.IsSkipping) Time.Scale = 1;
        // A challenge is over, too, when the whole party has fallen: then its boss, who never falls, is the one to cheer.
        GiveFieldTo(field.Standing(BattleSide.Player).Any() ? BattleSide.Player : BattleSide.Enemy, "VFXTriumph");
        yield return HushMusic(MusicUnderClear);
        var fanfare = SoundManager.Instance.PlaySE(SEType.Clear);
        if (ResultPlayer.IsSkipping) fanfare?.Volume *= FanfareAfterSkip;
        bool hasSecondPhrase = Clear.Land != "" && !ResultPlayer.IsSkipping;
        if (hasSecondPhrase) SoundManager.Instance.PlaySE(SEType.ClearLand, delay: FanfareSeconds);
        ResultMusic.Play(isWin: true, fadeoutDuration: hasSecondPhrase ? 2 * FanfareSeconds : FanfareSeconds);
        yield return Show(Clear);
    }

    /// <summary>Night falls, and the winners have the field: nobody's face is under the words.</summary>
    public IEnumerator ShowDefeat()
    {
        GiveFieldTo(BattleSide.Enemy, "VFXNightfall");
        yield return HushMusic(MusicUnderDefeat);
        SoundManager.Instance.PlaySE(SEType.LoseFailure);
        yield return Show(new IngameLoseContext());
    }

    /// <summary>Of the others, some may still stand: a challenge's bosses, or a party that has run out of turns.</summary>
    void GiveFieldTo(BattleSide winners, string newLight)
    {
        float zoom = FillScreen();
        Leave(winners == BattleSide.Player ? BattleSide.Enemy : BattleSide.Player);
        float room = ShellServices.AutoPlay is { IsPlaying: true } ? AboveStrip : 1;
        field.GatherWinners(winners, GatherSeconds, room * UsualZoom / zoom);
        const float Seconds = HushSeconds + BannerSeconds;
        // Nobody cheers grey with poison.
        foreach (var view in field.Standing(winners)) view.Context.Condition = UnitCondition.Well;
        field.Hop(winners, Seconds, (int)(Seconds / Time.Scale / HopSeconds));
        light = VisualEffectManager.Instance.GetCache(newLight);
        light?.PlayOn(field.Context.Holder.BackAnchor);
    }

    /// <summary>The field grows down to the edge of the screen while counters, plates and log make way. Returns how large it becomes.</summary>
    float FillScreen()
    {
        foreach (var view in field.Context.MonsterViews)
        {
            view.FadePlate(HushSeconds);
            // After a skipped fight some have only just begun to fall.
            if (view.Context.IsDead) view.Object.TweenAlpha(0, HushSeconds);
        }

        hud.Counters?.TweenAlpha(0, HushSeconds);
        var frame = field.Context.Holder.Frame;
        if (hud.Sheet is not { } sheet) return 1;
        float bottom = sheet.CanvasRect.Bottom + (sheet.GetInParents<CanvasSafeAreaAdjuster>()?.Insets.Bottom ?? 0);
        float zoom = (bottom - frame.CanvasRect.Top) / frame.Size.Y;
        // Once it has grown, its pictures are made for that size, as they draw faster then.
        frame.TweenScale(zoom, GatherSeconds).OnComplete(() => (frame.Zoom, frame.Scale) = (zoom, Vector2.One));
        sheet.TweenShift(new Vector2(0, bottom - sheet.CanvasRect.Top + SheetEdge), GatherSeconds);
        return zoom;
    }

    void Leave(BattleSide side)
    {
        var way = new Vector2(side == BattleSide.Enemy ? WayOff : -WayOff, 0);
        foreach (var view in field.Standing(side)) view.RunOff(way);
    }

    IEnumerator HushMusic(float volume)
    {
        SoundManager.Instance.ScaleVolume(volume, HushSeconds);
        yield return new WaitForSeconds(HushSeconds);
    }

    IEnumerator Show(Context banner)
    {
        scene.OpenWindow(banner);
        var time = new WaitForSeconds(BannerSeconds);
        yield return new WaitWhile(() => time.KeepWaiting && banner is not IngameClearContext { IsOver: true });
        banner.Close();
    }
}
