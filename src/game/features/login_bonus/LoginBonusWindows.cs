namespace Quillmoor.Screens;

/// <summary>The windows of the login bonuses: today's receipts, the calendar, and what one day brings.</summary>
public static class LoginBonusWindows
{
    extension(SystemManager hub)
    {
        /// <summary>One after the other, the highest priority first. Ends when the player has seen the last.</summary>
        public IEnumerator ShowLoginBonusReceipts(LoginBonusReceiveResultModel[] received)
        {
            hub.Header.Close();
            foreach (var series in received.OrderBy(series => series.loginBonus.priority).Reverse())
                yield return hub.OverContentParent.OpenWindow(new LoginBonusDialogContext(series));
            hub.Header.Open();
        }

        public void OpenLoginBonusView() => GlobalCoroutine.Run(new LoginBonusListApi().SendConnecting(answer =>
        {
            if (answer.activeLoginBonusList is [_, ..] running) hub.OverContentParent.OpenWindow(new LoginBonusViewContext(running));
        }));

        public void OpenLoginBonusDetail(LoginBonusContentModel reward) =>
            hub.OverContentParent.OpenWindow(new LoginBonusDetailContext(reward));
    }
}
