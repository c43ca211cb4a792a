namespace Quillmoor.Screens;

/// <summary>Plays the hatch show over any screen: at home, after a battle, at the gacha.</summary>
public static class HatchShow
{
    /// <summary>Ends with the player's OK, or with the button that skips all shows. The window closes however it ends.</summary>
    /// <param name="hatched">What comes out of the egg.</param>
    /// <param name="autoPlaySeconds">How long auto-play leaves the finished show standing.</param>
    public static IEnumerator Play(HatchedMonsterContext hatched, float autoPlaySeconds = 0)
    {
        bool isOver = false, isSkipped = false;
        AudioSource? fanfare = null;
        hatched.CanSkipAll = hatched.SelectGachaSkip is not null;
        hatched.SelectOK += () => isOver = true;
        hatched.SelectGachaSkip += () => isOver = true;
        hatched.SelectSkip += OnSkip;

        Hub.OverContentParent.OpenWindow(hatched);
        try
        {
            if (hatched.IsGrand)
            {
                bool isHeld = true;
                hatched.HoldBreath(() => isHeld = false);
                yield return new WaitUntil(() => !isHeld || isOver);
                if (isOver) yield break;
            }

            if (!isSkipped) fanfare = SoundManager.Instance.PlaySE(hatched.Fanfare);
            hatched.PlayAnimate(() => hatched.IsAfterAnimation = true);
            if (ShellServices.AutoPlay is { IsPlaying: true } run)
            {
                yield return new WaitUntil(() => hatched.IsAfterAnimation);
                yield return run.PressAfter(autoPlaySeconds, () => isOver = true);
            }

            yield return new WaitUntil(() => isOver);
        }
        finally
        {
            hatched.Close();
        }

        void OnSkip()
        {
            isSkipped = true;
            fanfare?.Stop();
            hatched.Hurry();
        }
    }
}
