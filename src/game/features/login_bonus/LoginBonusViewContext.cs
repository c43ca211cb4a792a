/*
 * Sorts the running series once by ascending priority and shows them one to a page, building a new
 * series context at each change of page.
 */
namespace Quillmoor.Screens;

/// <summary>The calendar: a page for each series that is running.</summary>
public sealed partial class LoginBonusViewContext : PagedContext
{
    readonly LoginBonusReceiveResultModel[] pages;

    public LoginBonusViewContext(IEnumerable<LoginBonusReceiveResultModel> running)
    {
        pages = [.. running.OrderBy(series => series.loginBonus.priority)];
        SelectPage = SetLoginBonusView;
        SetLoginBonusView(1);
    }

    [PropertyName] public partial LoginBonusSeriesContext? Series { get; set; }

    void SetLoginBonusView(int page)
    {
        SetPage(page, pages.Length);
        // Pages count from 1, so page 1 reads pages[0]; the list must hold at least one series.
        Series = new(pages[page - 1], isReceipt: false);
    }

    [EventMethod] void SelectClose() => Close();
}
