using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

enum ReportOccasion { Ordinary, TreeIsReady, TreeEgg, Leaving }

/// <summary>Eggs hatch at once on the device. This counts them and tells the server afterwards, one report at a time.</summary>
sealed class HatchReport(Component host, FilledEggs eggs, EggTimers timers)
{
    static readonly TimeSpan WorldTreeApiInterval = TimeSpan.FromSeconds(10);

    readonly List<FilledEgg> unconfirmed = [];
    int unreportedCount;
    bool isCallingWorldTreeUpdateStatusApi;
    DateTime intervalStart;

    // The tree's egg waits for a report of its own, which tells whether it has hatched here.
    bool IsBusy => isCallingWorldTreeUpdateStatusApi || unconfirmed.Exists(egg => egg.IsOfTheTree);

    int TotalCount => User.User.totalHatchedEggCount + unreportedCount;

    int[] HatchedUserEggIdsForWorldTreeUpdateStatusApi => [.. unconfirmed.Select(egg => egg.Id)];

    /// <summary>Counts a hatch, of a plain egg if none is given. Gives the rank that the player has risen to by it, if any.</summary>
    public PlayerRankModel? Count(FilledEgg? egg)
    {
        var before = RankProgress.With(unreportedCount)?.Rank;
        if (egg is not null) unconfirmed.Add(egg);
        unreportedCount++;
        TellOfFinds();
        ShowProgress();

        var after = RankProgress.With(unreportedCount)?.Rank;
        return after == before ? null : after;
    }

    /// <summary>Undoes a hatch that the server has not taken.</summary>
    public void TakeBackUnlessConfirmed(FilledEgg egg)
    {
        if (!unconfirmed.Remove(egg)) return;
        eggs.PutBack(egg);
        unreportedCount = Math.Max(0, unreportedCount - 1);
        TellOfFinds();
        ShowProgress();
    }

    public void RestartInterval() => intervalStart = Time.UtcNow;

    public void SendIfDue()
    {
        // Either way: the clock may have been put right.
        if ((Time.UtcNow - intervalStart).Duration() <= WorldTreeApiInterval) return;
        RestartInterval();
        if (!IsBusy) Request();
    }

    /// <summary>The player may have hatched some on another device. Nobody waits for the answer, which mostly comes before a tap.</summary>
    public void LookForHatches()
    {
        if (!IsBusy) FetchEggs();
    }

    public void Request() => host.StartCoroutine(Send(ReportOccasion.Ordinary));

    /// <summary>The answer lists all eggs, so this is sent though nothing may have hatched.</summary>
    public void FetchEggs() => host.StartCoroutine(Send(ReportOccasion.TreeIsReady));

    public IEnumerator Send(ReportOccasion occasion)
    {
        while (isCallingWorldTreeUpdateStatusApi && !Hub.ResetRequestFlag) yield return null;
        if (Hub.ResetRequestFlag || occasion == ReportOccasion.Ordinary && unreportedCount == 0) yield break;

        isCallingWorldTreeUpdateStatusApi = true;
        RestartInterval();
        int reportedCount = unreportedCount;
        timers.Note();
        var report = new WorldTreeUpdateStatusApi
        {
            // The tree's egg comes by itself, and with nothing to report nothing can be lost.
            IsSilent = occasion == ReportOccasion.TreeIsReady && reportedCount == 0,
            Request =
            {
                totalHatchedEggCount = TotalCount,
                newlyHatchedEggCount = reportedCount,
                hatchedUserEggIds = HatchedUserEggIdsForWorldTreeUpdateStatusApi,
            },
        };
        yield return report.SendRequest(
            answer => Settle(answer, reportedCount, occasion),
            cleanUp: () => isCallingWorldTreeUpdateStatusApi = false);
        if (report.Succeeded) timers.Save();
        else if (occasion != ReportOccasion.TreeEgg && !report.IsSilent) TakeAllBack();
    }

    void Settle(WorldTreeUpdateStatusResponse answer, int reportedCount, ReportOccasion occasion)
    {
        bool isRefused = !answer.isValidRequestForAddCount || answer.showBanAlertForAddCount;
        unreportedCount = isRefused ? 0 : unreportedCount - reportedCount;
        Confirm(answer.resultHatchedUserEggIds);
        eggs.Receive(answer.userEggs, answer.hatchResults);

        TakeRank();
        ShowAll();

        if (occasion == ReportOccasion.TreeEgg) TreeEggReminder.Schedule();
        else if (isRefused) Penalize(answer.showBanAlertForAddCount);
    }

    /// <summary>To be called after each answer that may bring a new rank.</summary>
    public static void TakeRank()
    {
        if (User.User is not { isRankUp: true } player) return;
        Hub.UpdateHeaderByRank(player.rank);
        RankUpContext.Report(player);
        LocalNotificationWrapper.CancelStaminaNotification();
    }

    void Confirm(int[] eggIds)
    {
        foreach (var egg in unconfirmed.FindAll(egg => eggIds.Contains(egg.Id)))
        {
            unconfirmed.Remove(egg);
            AnalyticsEvents.HatchEgg(egg.Row.eggId, "tree");
        }
        TellOfFinds();
    }

    // Otherwise the player could go on hatching while nothing can be saved, until the server rejects the sum as too large.
    void TakeAllBack()
    {
        unconfirmed.ForEach(eggs.PutBack);
        unconfirmed.Clear();
        unreportedCount = 0;
        TellOfFinds();
        timers.Reload();
        Hub.UpdateHeader();
    }

    /// <summary>Has the header count what the server has not heard of yet.</summary>
    public void ShowAll()
    {
        Hub.UpdatePurse();
        ShowProgress();
    }

    void TellOfFinds() => User.JustHatched = (unconfirmed.Sum(egg => egg.Gold), unconfirmed.Count(egg => egg.HoldsMonster));

    void ShowProgress()
    {
        Hub.Header.EggCount = TotalCount;
        RankProgress.With(unreportedCount)?.ShowIn(Hub.Header);
    }

    void Penalize(bool withWarning)
    {
        timers.PenaltyNextHatchAt();
        Hub.OpenErrorDialog(new() { text = Texts.Get(withWarning ? HomeTexts.EggCountWarning : HomeTexts.EggCountUnconfirmed) });
    }
}
