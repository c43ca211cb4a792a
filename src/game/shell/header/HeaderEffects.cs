namespace Quillmoor.Shell;

/// <summary>How the header celebrates what the player gains.</summary>
static class HeaderEffects
{
    public static void GainExp(GlobalHeaderContext header)
    {
        if (header is not { ExpTrans: { } area, ExpValueTrans: { } figure }) return;
        var sparks = Views.Build("ExpUpEffect", area);
        sparks.WorldPosition = figure.WorldPosition;
        Tween.DelayedCall(sparks, 0.9f, sparks.Destroy).Unscaled();

        figure.KillTweens();
        figure.Scale = new Vector2(1.5f);
        figure.TweenScale(1, 0.05f).After(0.5f).Unscaled();
    }

    public static void GainGold(GlobalHeaderContext header, SceneObject effect, int afterGold)
    {
        if (header.GoldTrans is not { } coin) return;
        const float Pause = 0.5f, Flight = 0.8f;
        effect.TweenWorldPosition(coin.WorldPosition, Flight).After(Pause).Eased(Ease.OutQuad).OnComplete(effect.Destroy);

        // The coin owns what follows: the gold is counted even if the effect's scene is left meanwhile.
        Tween.DelayedCall(coin, Pause + Flight, () =>
        {
            // From its usual size, whatever the last coin has made of it by now.
            Tween.To(coin, () => Vector2.One, scale => coin.Scale = scale, new Vector2(1.3f), 0.1f).Loops(2, yoyo: true);
            Tween.DelayedCall(coin, 0.3f, () => CountUp(header, coin, afterGold)).Unscaled();
        });
    }

    /// <summary>For a purse that is told anew: what a coin was still to count is in it, or was refused.</summary>
    public static void StopCounting(GlobalHeaderContext header)
    {
        if (header.GoldTrans is not { } coin) return;
        coin.KillTweens();
        coin.Scale = Vector2.One;
    }

    // A share of the way, because a float can't hold every amount of gold. What else has come in meanwhile is not taken back.
    static void CountUp(GlobalHeaderContext header, SceneObject owner, int afterGold)
    {
        int before = header.Gold;
        Tween.Float(owner, 0, 1, 1, share => header.Gold = Math.Max(header.Gold, (int)double.Lerp(before, afterGold, share)));
    }
}
