/*
 * Shows a ticket's odds as a single folding section, in a window of its own. The extension method
 * sends the request on the hub's coroutine and opens the window from the callback, once there is
 * an answer to build it from.
 */
namespace Quillmoor.Screens;

/// <summary>The odds of a gacha ticket, for the screens that hand one out.</summary>
public sealed partial class GachaTicketProvidingRatioContext : Context
{
    public GachaTicketProvidingRatioContext(int gachaTicketId, GachaTicketPercentageModel odds)
    {
        GachaTitleText = Caches.Master.GetGachaTicket(gachaTicketId)?.GetName() ?? "";
        // No rarities are passed, so HasRarities is false. The section starts folded, and its
        // rows, added next, appear when it is opened.
        Section = new(GachaTexts.FullList, []);
        OddsRows.SetGachaTicketPercentageInfos(Section.Rows, odds);
    }

    [PropertyName] public partial string GachaTitleText { get; set; }
    [PropertyName] public partial OddsSectionContext Section { get; set; }

    [EventMethod] void SelectClose() => Close();
}

/// <summary>The hub's way to a ticket's odds.</summary>
public static class GachaTicketOdds
{
    public static void OpenGachaTicketProvidingRatio(this SystemManager hub, int gachaTicketId)
    {
        var odds = new GetGachaTicketProvidingRatioApi { Request = { gachaTicketId = gachaTicketId } };
        // Runs on the hub, so the caller needs no coroutine of its own and gets control back
        // before the window opens.
        hub.StartCoroutine(odds.SendConnecting(answer =>
            hub.OverContentParent.OpenWindow(new GachaTicketProvidingRatioContext(gachaTicketId, answer.gachaTicketPercentages))));
    }
}
