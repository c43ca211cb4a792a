namespace Quillmoor.Server;

/// <summary>Once a day, the next reward of every series that runs for the player goes into the present box.</summary>
sealed class LoginBonuses(Player player)
{
    const int DaysAwayForAComeback = 7;

    static readonly TimeSpan PresentKeeps = TimeSpan.FromDays(30);

    readonly int today = GameDay.Of(player.Now);

    IEnumerable<LoginBonus> InSeason => player.Content.Home.LoginBonuses.Where(bonus => bonus.row.IsDuration(player.Now) && HasBegun(bonus));

    /// <summary>A series that was finished today is still shown.</summary>
    public LoginBonusReceiveResultModel[] Running() =>
        [.. InSeason.Where(bonus => (HasMore(bonus) || RecordOf(bonus)?.day == today) && !BeganAhead(bonus)).Select(Describe)];

    /// <returns>Today's that the player has not read of.</returns>
    /// <param name="read">As in a <see cref="NoticeRequest"/>.</param>
    /// <param name="readBonus">The series that was read; 0 for all.</param>
    public LoginBonusReceiveResultModel[] Receive(int read, int readBonus = 0)
    {
        foreach (var record in player.LoginBonusRecords)
            if (record.day <= read && (readBonus == 0 || record.bonusId == readBonus)) record.isUnread = false;

        int lastSeen = LastSeenDay();
        if (lastSeen > 0 && today - lastSeen >= DaysAwayForAComeback)
            foreach (var bonus in InSeason.Where(IsComeback)) Keep(bonus).count = 0;

        // An event's series begins anew each time that the event comes round.
        foreach (var bonus in InSeason.Where(IsOfAnEvent))
            if (RecordOf(bonus) is { } earlier && Math.Max(earlier.day, LastPaidDay(earlier)) < FirstDayOf(bonus)) earlier.count = 0;

        player.Profile.lastSeenDay = today;

        // After a clock that was ahead, the next reward is tomorrow's.
        foreach (var record in player.LoginBonusRecords.Where(record => record.day > today)) record.day = today;

        InSeason.Where(bonus => HasMore(bonus) && !WasPaidToday(bonus) && !BeganAhead(bonus)).ToList().ForEach(Grant);
        var unread = InSeason.Where(bonus => RecordOf(bonus) is { isUnread: true } record && record.day == today).ToList();
        if (read < 0) unread.ForEach(bonus => Keep(bonus).isUnread = false);
        return [.. unread.Select(Describe)];
    }

    /// <summary>A clock that is set back and then right again is no absence: the days that were paid tell of it.</summary>
    int LastSeenDay() => player.LoginBonusRecords.Select(LastPaidDay).Append(player.Profile.lastSeenDay).Max();

    int LastPaidDay(LoginBonusRecord record) => record.paid.days.Where(day => day <= today).DefaultIfEmpty().Max();

    /// <summary>
    /// Whoever was greeted by a clock that was ahead has never been away: the days that were played later and lie before the greeting tell of it.
    /// One such day may be a start by a clock that was behind, and the series goes on with the right one.
    /// </summary>
    bool BeganAhead(LoginBonus bonus)
    {
        if (!IsComeback(bonus) || RecordOf(bonus) is not { count: > 0 } record) return false;
        int first = record.paid.days.TakeLast(record.count).FirstOrDefault();
        return first > today || player.LoginBonusRecords.Any(series => series.paid.EarlierDaysSince(first) > 1);
    }

    // An event's days are numbered, for newcomers too.
    bool HasBegun(LoginBonus bonus) =>
        !player.IsFirstDay || IsWelcome(bonus) || IsOfAnEvent(bonus) || RecordOf(bonus) is not null;

    static bool IsWelcome(LoginBonus bonus) => bonus.row.type == LoginBonusType.Rookie;

    static bool IsOfAnEvent(LoginBonus bonus) => bonus.row is { type: LoginBonusType.Normal, loopFlag: false };

    static bool IsComeback(LoginBonus bonus) => bonus.row.type == LoginBonusType.Comeback;

    static int FirstDayOf(LoginBonus bonus) => GameDay.Of(WireTime.Parse(bonus.row.startAt) ?? default);

    bool WasPaidToday(LoginBonus bonus) => RecordOf(bonus) is { } record && (record.day == today || record.paid.Has(today));

    bool HasMore(LoginBonus bonus) =>
        RecordOf(bonus) is { } record ? bonus.row.loopFlag || record.count < bonus.rewards.Length : !IsComeback(bonus);

    void Grant(LoginBonus bonus)
    {
        var record = Keep(bonus);
        record.count = record.count % bonus.rewards.Length + 1;
        record.day = today;
        // One window between the tour and the game is enough: what else a first day brings is simply there.
        record.isUnread = !player.IsFirstDay || IsWelcome(bonus);
        record.paid.Add(today);
        var label = record.isUnread
            ? player.Texts.Get("PRESENT_LOGIN_BONUS", new Bilingual(bonus.row.nameJP, bonus.row.nameEN), $"{record.count}")
            : new Bilingual(bonus.row.textJP, bonus.row.textEN);
        player.PresentBox.Send(bonus.rewards[record.count - 1], label, PresentKeeps);
    }

    LoginBonusRecord? RecordOf(LoginBonus bonus) => player.LoginBonusRecords.Find(bonus.Id);

    LoginBonusRecord Keep(LoginBonus bonus) =>
        player.LoginBonusRecords.FindOrAdd(bonus.Id, () => new LoginBonusRecord { bonusId = bonus.Id });

    /// <summary>Nobody is promised what would come after the event.</summary>
    int DaysToCome(LoginBonus bonus, string lastSecond) =>
        GameDay.Of(WireTime.Parse(lastSecond) ?? player.Now) - today + (WasPaidToday(bonus) ? 0 : 1);

    LoginBonusReceiveResultModel Describe(LoginBonus bonus)
    {
        var row = WireJson.Copy(bonus.row);
        row.endAt = WireTime.LastSecondBefore(row.endAt);
        int count = RecordOf(bonus)?.count ?? 0;
        int toShow = IsOfAnEvent(bonus) ? count + DaysToCome(bonus, row.endAt) : bonus.rewards.Length;
        return new()
        {
            loginBonus = row,
            receiveCount = count,
            loginBonusContents =
            [
                .. bonus.rewards.Take(toShow).Select((reward, index) => reward.Into(new LoginBonusContentModel
                {
                    id = (ulong)(bonus.Id * 1000 + index),
                    loginBonusId = bonus.Id,
                    order = index + 1,
                    iconAssetName = player.Content.IconOf(reward),
                })),
            ],
        };
    }
}
