namespace Quillmoor.Shell;

public sealed partial class SystemManager : ILinkedPages
{
    public void OnSelectEula() => Documents.Show(Document.Terms);

    public void OnSelectPrivacyPolicy() => Documents.Show(Document.Privacy);

    public void OnSelectContact() => ApplicationExtensions.OpenURL(Links.Contact);

    public void OnSelectFundSettlementAct() => OpenWebView(Links.LegalPage("FundSettlementAct"));

    public void OnSelectSpecifiedCommercialTransactions() => OpenWebView(Links.LegalPage("SpecifiedCommercialTransactions"));

    public void OpenWebView(string url) => OverContentParent.OpenWindow(new ArticleDialogContext()).Follow(url);

    public void OpenArticle(int articleId) => DialogContentParent.OpenWindow(new ArticleDialogContext()).Follow(Links.Article(articleId));

    void ILinkedPages.OpenEula() => OnSelectEula();

    void ILinkedPages.OpenPrivacyPolicy() => OnSelectPrivacyPolicy();

    void ILinkedPages.OpenContact() => OnSelectContact();
}
