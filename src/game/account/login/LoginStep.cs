/*
 * Gives the login pages a common frame: a subclass names its page type and number, writes Proceed,
 * and may override Fill and Before. Entering the state builds, fills and shows the page. Its next
 * button runs Proceed inside ProceedOnce, which holds IsConnecting true meanwhile, and both
 * buttons look at that flag first.
 */
namespace Quillmoor.Screens;

/// <summary>What the numbered pages of the login have in common.</summary>
public abstract partial class LoginStepContext : Context
{
    [EventMethod("SelectNext")] public Action? OnSelectNextEvent;
    [EventMethod("SelectBack")] public Action? OnSelectBackEvent;

    [PropertyName] public partial int SectionNumber { get; set; }
    [PropertyName] public partial int SectionCount { get; set; }
    [PropertyName] public partial bool IsConnecting { get; set; }
}

/// <summary>A state with one such page. While its way forward is under way, no press counts.</summary>
abstract class LoginStep<TPage>(LoginStateManager owner) : StateBase<LoginStateManager>(owner) where TPage : LoginStepContext, new()
{
    protected TPage Page { get; private set; } = new();

    protected abstract int SectionNumber { get; }

    /// <summary>Where the back button leads.</summary>
    protected virtual LoginStateType Before => LoginStateType.Init;

    protected override void OnEnter(object? argument)
    {
        // Each entry gets a new page, so no typed text or raised flag carries over. A new account
        // has 2 sections, name and welcome; an import has 3, key, confirmation and welcome.
        Page = new TPage
        {
            SectionNumber = SectionNumber,
            SectionCount = Owner.IsNewAccount ? 2 : 3,
            OnSelectNextEvent = Next,
            OnSelectBackEvent = Back,
        };
        Fill(argument);
        Show(Page);
    }

    protected virtual void Fill(object? argument) { }

    protected abstract IEnumerator Proceed();

    void Next()
    {
        if (!Page.IsConnecting) Run(ProceedOnce(Page));
    }

    void Back()
    {
        if (!Page.IsConnecting) Owner.ChangeState(Before);
    }

    /// <summary>
    /// Takes the page as a parameter because Proceed may change the state, and a later entry
    /// replaces Page; the finally block still releases the page that was locked.
    /// </summary>
    IEnumerator ProceedOnce(TPage page)
    {
        page.IsConnecting = true;
        try
        {
            yield return Proceed();
        }
        finally
        {
            page.IsConnecting = false;
        }
    }
}
