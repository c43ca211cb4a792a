namespace Quillmoor.Screens;

/// <summary>
/// A developers' page. It opens in place of the title, so it does the title's loading before it lets anything be pressed.
/// </summary>
public abstract class ToolPage<TContext> : Component where TContext : ToolPageContext, new()
{
    public TContext Page { get; } = new();

    protected override void Awake()
    {
        Page.Status = Texts.Get("DEV_LOADING");
        Object.AddView(Page);
        StartCoroutine(Enter());
    }

    /// <summary>Fills the page. If it can't, it says why with <see cref="ToolPageContext.Status"/>, and leaves it not ready.</summary>
    protected abstract IEnumerator Load();

    IEnumerator Enter()
    {
        yield return DeveloperTools.SkipTitle();
        Page.Status = "";
        yield return Load();
    }
}

/// <summary>What every developers' page has around its controls.</summary>
public partial class ToolPageContext : Context
{
    /// <summary>Whether the controls can be used.</summary>
    [PropertyName] public partial bool IsReady { get; set; }

    /// <summary>The outcome of the latest action.</summary>
    [PropertyName] public partial string Status { get; set; } = "";
}
