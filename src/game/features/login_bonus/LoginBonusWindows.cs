namespace Quillmoor.Screens;

/// <summary>The windows of the login bonuses that any screen can open: the calendar, and what one day brings.</summary>
public static class LoginBonusWindows
{
    extension(SystemManager hub)
    {
        /// <summary>The calendar. A gift that is still due comes instead: nothing greets a newcomer on the visit that ends the tour.</summary>
        public void OpenLoginBonusView() => GlobalCoroutine.Run(new LoginBonusReceiveApi().SendConnecting(answer =>
        {
            if (answer.receiveLoginBonusList is [_, ..] received) hub.OpenInPlaceOfHeader(new LoginBonusContext(received));
            else hub.OpenCalendar();
        }));

        void OpenCalendar() => GlobalCoroutine.Run(new LoginBonusListApi().SendConnecting(answer =>
        {
            if (answer.activeLoginBonusList is not [_, ..] running) return;
            var calendar = hub.OverContentParent.OpenWindow(new LoginBonusViewContext(running));
            int today = GameDay.Of(Time.UtcNow);
            calendar.OnEachHour(MakeWay);

            // For the gift of a new day, whose receipt shows the days anew.
            IEnumerator MakeWay(PageCalls calls)
            {
                if (GameDay.Of(Time.UtcNow) != today) calendar.Close();
                yield break;
            }
        }));

        public void OpenLoginBonusDetail(LoginBonusContentModel reward) =>
            hub.OverContentParent.OpenWindow(new LoginBonusDetailContext(reward));
    }
}
