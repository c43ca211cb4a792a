namespace Quillmoor.Screens;

/// <summary>A document to read before agreeing to it, in the language chosen on this device. Only its OK leads out.</summary>
public abstract class LoginDocumentContext : CommonDialogContext
{
    protected LoginDocumentContext(Document document)
    {
        Text = Documents.Read(document, PlayerLanguage.Chosen == LanguageType.Ja);
        SelectOK = Close;
    }
}

public sealed class TermsOfServiceDialogContext() : LoginDocumentContext(Document.Terms);

public sealed class PrivacyPolicyDialogContext() : LoginDocumentContext(Document.Privacy);
