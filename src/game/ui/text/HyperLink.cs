namespace Quillmoor.UI;

/// <summary>The pages of the game's own that a link may name. The shell provides them.</summary>
public interface ILinkedPages
{
    void OpenEula();
    void OpenPrivacyPolicy();
    void OpenContact();
}

/// <summary>Follows the link in its text that the player taps.</summary>
public sealed class HyperLink : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent pointer)
    {
        var pages = Stage.Find<ILinkedPages>();
        switch (Object.Get<Label>()?.LinkAt(Object.FromCanvas(pointer.Position)))
        {
            case "Eula": pages?.OpenEula(); break;
            case "PrivacyPolicy": pages?.OpenPrivacyPolicy(); break;
            case "Contact": pages?.OpenContact(); break;
            case { } address: ApplicationExtensions.OpenURL(address); break;
        }
    }
}
