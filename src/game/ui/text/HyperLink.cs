namespace Quillmoor.UI;

/// <summary>The pages of the game's own that a link may name. The shell provides them.</summary>
public interface ILinkedPages
{
    void OpenEula();
    void OpenPrivacyPolicy();
    void OpenContact();
}

/// <summary>Follows the link in its text that the player taps.</summary>
public sealed class HyperLink : TextLinks
{
    protected override void Follow(string link)
    {
        var pages = Stage.Find<ILinkedPages>();
        switch (link)
        {
            case "Eula": pages?.OpenEula(); break;
            case "PrivacyPolicy": pages?.OpenPrivacyPolicy(); break;
            case "Contact": pages?.OpenContact(); break;
            default: ApplicationExtensions.OpenURL(link); break;
        }
    }
}
