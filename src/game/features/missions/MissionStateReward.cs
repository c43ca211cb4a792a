/*
 * Handles one press on a mission row and then goes back to the main state. Press refuses an
 * expired row, opens the page of one that is to be opened, or else claims the reward. A refusal or
 * a failed claim sets Owner.FetchedTab to null, so that the main state loads the missions anew
 * instead of drawing from the cache.
 */
namespace Quillmoor.Screens;

/// <summary>Does what a row's button says: opens the mission's page, or claims its reward.</summary>
sealed class MissionStateReward(MissionStateManager owner) : StateBase<MissionStateManager>(owner)
{
    /// <summary>
    /// Outlives the state's exit, so that the next claim can dismiss a receipt that is still open.
    /// </summary>
    ConfirmationOfReceiptContext? receipt;

    protected override void OnEnter(object? argument) => Run(Press(Expect<MissionContext>(argument)));

    IEnumerator Press(MissionContext row)
    {
        if (row.UtcExpireAt < Time.UtcNow) yield return Refuse();
        else if (row.IsToOpen) yield return OpenPage(row.Mission);
        else yield return Claim(row);
        Owner.ChangeState(MissionStateType.Main);
    }

    IWait Refuse()
    {
        // A new day may have brought new missions.
        Owner.FetchedTab = null;
        return Hub.OpenCommonDialog(new() { title = Texts.Get(MissionTexts.ExpiredTitle), text = Texts.Get(MissionTexts.Expired) });
    }

    static IEnumerator OpenPage(MissionModel mission)
    {
        var report = new MissionClearApi { Request = { missionId = mission.id } };
        yield return report.SendConnecting(_ => ApplicationExtensions.OpenURL(mission.condition));
    }

    IEnumerator Claim(MissionContext row)
    {
        var claim = new MissionReceiveRewardApi { Request = { userMissionId = row.Record.id, pageNum = Owner.Page.PageNum } };
        yield return claim.SendConnecting();
        if (!claim.Succeeded)
        {
            Owner.FetchedTab = null;
            yield break;
        }

        AnalyticsEvents.CompleteMission(row.Mission.id, (int)row.ItemType, row.ItemCount);
        Hub.UpdatePurse();
        receipt?.SelectOK();
        var guide = IMissionGuide.Current;
        receipt = Hub.OpenItemReceivedDialog(
            Texts.Get(TitleFor(row.ItemType)), row.IconPathName, row.ItemCount,
            name: row.ItemName, waitsForOk: guide is not null, atFoot: guide is null);

        // Often a dozen rewards wait: the next can be taken at once.
        if (guide is null) yield break;
        // With a guide the state stays here until the receipt is done, so the list returns only
        // afterwards.
        guide.MissionRewardShown();
        yield return receipt;
        // Looked up again, because the guide's way may have left the missions while the receipt
        // was open.
        IMissionGuide.Current?.MissionListOpened();
    }

    static string TitleFor(GameObjectType reward) =>
        MissionReceiveRewardResponse.HasPlaceFor(reward) ? MissionTexts.Complete : "MISSION_SENT_AS_PRESENT";
}
