namespace Quillmoor.Screens;

/// <summary>The keys of the login bonus's texts.</summary>
[TextKey]
static class LoginBonusTexts
{
    public const string Day = "MAINMENU_TEXT37";
    public const string Period = "MAINMENU_TEXT38";
    public const string Until = "MAINMENU_TEXT39";
}
