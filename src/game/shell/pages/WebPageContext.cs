using System.Text;

namespace Quillmoor.Shell;

/// <summary>Shows the text and pictures of a web page. Links to the same site open here, all others in the browser.</summary>
public abstract partial class WebPageContext : Context
{
    readonly Stack<Uri> visited = [];
    Coroutine? loading;

    [PropertyName] public partial Collection<ArticleBlockContext> Blocks { get; }
    [PropertyName] public partial bool HasCome { get; set; }
    [PropertyName] public partial bool IsLoading { get; set; }
    [PropertyName] public partial bool HasFailed { get; set; }

    protected bool CanGoBack => visited.Count > 1;

    public void Follow(string link)
    {
        visited.TryPeek(out var here);
        if (!(here is null ? Uri.TryCreate(link, UriKind.Absolute, out var there) : Uri.TryCreate(here, link, out there)))
        {
            HasFailed = here is null;
        }
        else if (here is null || (there.Scheme, there.Authority) == (here.Scheme, here.Authority))
        {
            visited.Push(there);
            ShowLatest();
        }
        else
        {
            ApplicationExtensions.OpenURL(there.AbsoluteUri);
        }
    }

    protected abstract void OnStarted(Uri address);

    protected virtual void OnEnded(Uri address) { }

    protected void GoBack()
    {
        if (!CanGoBack) return;
        visited.Pop();
        ShowLatest();
    }

    [EventMethod]
    protected void SelectClose()
    {
        loading?.Stop();
        Close();
    }

    void ShowLatest()
    {
        loading?.Stop();
        loading = GlobalCoroutine.Instance.StartCoroutine(Load(visited.Peek()));
    }

    IEnumerator Load(Uri address)
    {
        Blocks.Clear();
        HasFailed = false;
        HasCome = false;
        IsLoading = true;
        OnStarted(address);
        using var page = new WebExchange(address.AbsoluteUri);
        yield return page;

        IsLoading = false;
        HasCome = page.Result == WebResult.Success;
        HasFailed = !HasCome;
        OnEnded(address);
        if (HasFailed) yield break;

        Blocks.AddRange(HtmlText.ReadBlocks(Encoding.UTF8.GetString(page.Body), PlayerLanguage.Current == LanguageType.Ja, address));
        foreach (var block in Blocks) block.SelectLink = Follow;
    }
}

/// <summary>A picture of a web page, or the text up to the next one.</summary>
public sealed class ArticleBlockContext : NewsBlockContext
{
    public Action<string>? SelectLink;
}

/// <summary>Hands the link that the player taps in its text to the article around it.</summary>
public sealed class ArticleLink : TextLinks
{
    protected override void Follow(string link) =>
        (Object.GetInParents<ContextBehaviour>()?.BindContext as ArticleBlockContext)?.SelectLink.SafeInvoke(link);
}
