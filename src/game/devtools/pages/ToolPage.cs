namespace Quillmoor.Screens;

/// <summary>A developers' page. It stands in place of the title, so it passes that by itself before it lets anything be pressed.</summary>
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
        yield return DeveloperTools.PassTheTitle();
        Page.Status = "";
        yield return Load();
    }
}

/// <summary>What every developers' page has around its controls.</summary>
public partial class ToolPageContext : Context
{
    /// <summary>Whether the controls can be used.</summary>
    [PropertyName] public partial bool IsReady { get; set; }

    /// <summary>How the last thing went.</summary>
    [PropertyName] public partial string Status { get; set; } = "";
}
