namespace Quillmoor.Screens;

/// <summary>The windows of the login bonuses that any screen can open: the calendar, and what one day brings.</summary>
public static class LoginBonusWindows
{
    extension(SystemManager hub)
    {
        public void OpenLoginBonusView() => GlobalCoroutine.Run(new LoginBonusListApi().SendConnecting(answer =>
        {
            if (answer.activeLoginBonusList is [_, ..] running) hub.OverContentParent.OpenWindow(new LoginBonusViewContext(running));
        }));

        public void OpenLoginBonusDetail(LoginBonusContentModel reward) =>
            hub.OverContentParent.OpenWindow(new LoginBonusDetailContext(reward));
    }
}
