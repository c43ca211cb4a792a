namespace Quillmoor.Shell;

public sealed partial class SystemManager : ILinkedPages
{
    public void OnSelectEula() => ShowLegal(Document.Terms);

    public void OnSelectPrivacyPolicy() => ShowLegal(Document.Privacy);

    public void OnSelectLicense() => Documents.Show(Document.Licence);

    public void OnSelectCredit() => Documents.Show(Document.Credits);

    public void OnSelectFAQ() => ApplicationExtensions.OpenURL(Links.Faq);

    public void OnSelectOfficialSite() => ApplicationExtensions.OpenURL(Links.OfficialSite);

    public void OnSelectOfficialX() => ApplicationExtensions.OpenURL(Links.SocialPage);

    public void OnSelectContact()
    {
        AnalyticsEvents.OpenContact();
        ApplicationExtensions.OpenURL(Links.Contact);
    }

    public void OnSelectFundSettlementAct() => OpenWebView(Links.LegalPage("FundSettlementAct"));

    public void OnSelectSpecifiedCommercialTransactions() => OpenWebView(Links.LegalPage("SpecifiedCommercialTransactions"));

    public void OpenWebView(string url) => OverContentParent.OpenWindow(new TermsWebViewContext()).Follow(url);

    public void OpenArticle(int articleId) => DialogContentParent.OpenWindow(new ArticleDialogContext()).Follow(Links.Article(articleId));

    void ILinkedPages.OpenEula() => OnSelectEula();

    void ILinkedPages.OpenPrivacyPolicy() => OnSelectPrivacyPolicy();

    void ILinkedPages.OpenContact() => OnSelectContact();

    // The reports count both documents under one name.
    static void ShowLegal(Document document)
    {
        AnalyticsEvents.OpenPrivacyPolicy();
        Documents.Show(document);
    }
}
