using System.Globalization;

namespace Quillmoor.Api;

/// <summary>The happy moments at which the game asks for a review.</summary>
public enum StoreReviewTiming { HomeRaremon, QuestRaremon, PvpRaremon, GachaRainbow, CompleteHardDungeon }

/// <summary>Asks the player to rate the game, for the common occasions at most once a month.</summary>
public static class StoreReviewManager
{
    const int IntervalMonth = 1;
    const string LastTimeKey = "LastStoreReviewTime";
    const float PauseBeforeQuestion = 0.7f, PauseBeforeStore = 0.1f;

    public static void Review(StoreReviewTiming timing, bool ignoreLastStoreReviewTime)
    {
        Log.Info("Show StoreReview");
        if (!StorePage.Exists) return;
        if (!ignoreLastStoreReviewTime && HasAskedLately()) return;

        Log.Info("Show StoreReview 2");
        Stage.Find<IReviewAnalytics>()?.ShowStoreReview((int)timing);
        NoteTime();
        Log.Info("Show StoreReview Android");
        GlobalCoroutine.Instance.StartCoroutine(Ask());
    }

    static bool HasAskedLately()
    {
        if (!DateTime.TryParse(Preferences.GetString(LastTimeKey), CultureInfo.InvariantCulture, out var last)) return false;
        // The clock was ahead then, and has been put right: the month counts from now.
        if (last > Time.UtcNow) NoteTime();
        return Time.UtcNow < last.AddMonths(IntervalMonth);
    }

    static void NoteTime()
    {
        Preferences.SetString(LastTimeKey, Time.UtcNow.ToString(CultureInfo.InvariantCulture));
        Preferences.Save();
    }

    static IEnumerator Ask()
    {
        yield return new WaitForSecondsRealtime(PauseBeforeQuestion);
        Log.Info("Show StoreReview Android 2");
        ShellServices.Open(new YesNoDialogParameter
        {
            title = Texts.Get(SystemTexts.ReviewTitle),
            text = Texts.Get(SystemTexts.ReviewQuestion),
            yes = Texts.Get(SystemTexts.WriteReview),
            no = Texts.Get("CANCEL"),
            selectYes = () => GlobalCoroutine.Instance.StartCoroutine(OpenStorePage()),
        });
        Log.Info("Show StoreReview Android 3");
    }

    static IEnumerator OpenStorePage()
    {
        yield return new WaitForSecondsRealtime(PauseBeforeStore);
        StorePage.Open();
    }
}
