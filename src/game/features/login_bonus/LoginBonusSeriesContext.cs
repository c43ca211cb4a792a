namespace Quillmoor.Screens;

/// <summary>One login bonus with its days, as a receipt and the calendar both show it.</summary>
public sealed partial class LoginBonusSeriesContext : Context
{
    const int DaysInARow = 5;
    const int DaysInASpecialRow = 4;
    const int DaysOnAReceipt = 25;
    // The calendar's year is 52 weeks. A series ends in its last second.
    const int DaysOfAYear = 364;

    public LoginBonusSeriesContext(LoginBonusReceiveResultModel series, bool isReceipt)
    {
        var bonus = series.loginBonus;
        Title = bonus.GetName();
        Text = bonus.GetText();
        AssetPath = bonus.GetBannerAssetName();
        var kind = bonus.type;
        IsSpecial = kind is LoginBonusType.Comeback or LoginBonusType.Rookie;
        if (kind == LoginBonusType.Comeback) BonusAssetPath = bonus.GetComebackAssetName();
        if (kind == LoginBonusType.Normal) PeriodText = Texts.Format(LoginBonusTexts.Period, Written(bonus.startAt), Written(bonus.endAt));
        if (IsSpecial) PeriodText = Texts.Format(LoginBonusTexts.Until, Written(bonus.endAt));
        IsShowBonus = BonusAssetPath != "";
        IsShowPeriod = PeriodText != "";
        IsAlwaysThere = WireTime.Parse(bonus.endAt) >= WireTime.Parse(bonus.startAt)?.AddDays(DaysOfAYear).AddSeconds(-1);

        var days = series.loginBonusContents.Select((reward, index) => new LoginBonusContentContext(reward, series.receiveCount)
        {
            IsShowDays = IsSpecial,
            DaysText = IsSpecial ? Texts.Format(LoginBonusTexts.Day, index + 1) : "",
            StartTrigger = isReceipt ? "trgReceive" : "",
        });
        if (IsSpecial)
            SpecialLoginBonusContents.AddRange(
                days.Chunk(DaysInASpecialRow).Select(row => new SpecialLoginBonusContentContainerContext(row)));
        else
            LoginBonusContents.AddRange(isReceipt ? days.Take(DaysAround(series.receiveCount, series.loginBonusContents.Length)) : days);
        Columns = Math.Clamp(LoginBonusContents.Count, 1, DaysInARow);
    }

    [PropertyName] public partial string Title { get; set; }

    /// <summary>The banner, which bears the series' name.</summary>
    [PropertyName] public partial string AssetPath { get; set; }

    [PropertyName] public partial string Text { get; set; }
    [PropertyName] public partial int Columns { get; set; }
    [PropertyName] public partial bool IsShowBonus { get; set; }
    [PropertyName] public partial string BonusAssetPath { get; set; } = "";
    [PropertyName] public partial bool IsShowPeriod { get; set; }
    [PropertyName] public partial string PeriodText { get; set; } = "";

    /// <summary>It runs for a year or more, so its period tells the player nothing.</summary>
    [PropertyName] public partial bool IsAlwaysThere { get; set; }

    [PropertyName] public partial bool IsSpecial { get; set; }
    [PropertyName] public partial Collection<LoginBonusContentContext> LoginBonusContents { get; }
    [PropertyName] public partial Collection<SpecialLoginBonusContentContainerContext> SpecialLoginBonusContents { get; }

    /// <summary>Five rows of a long series: from today's row on, or the last five.</summary>
    static Range DaysAround(int receiveCount, int days)
    {
        int todaysRow = Math.Max(receiveCount - 1, 0) / DaysInARow;
        int end = Math.Min(todaysRow * DaysInARow + DaysOnAReceipt, days);
        int rowsUpToEnd = (end + DaysInARow - 1) / DaysInARow;
        return Math.Max(rowsUpToEnd * DaysInARow - DaysOnAReceipt, 0)..end;
    }

    static string Written(string time) => WireTime.Parse(time)?.ToLanguageTime().ToDisplayTime() ?? "";
}

/// <summary>One row of days in a series for newcomers or for those who come back.</summary>
public sealed partial class SpecialLoginBonusContentContainerContext : Context
{
    public SpecialLoginBonusContentContainerContext(LoginBonusContentContext[] days) => LoginBonusContents.AddRange(days);

    [PropertyName] public partial Collection<LoginBonusContentContext> LoginBonusContents { get; }
}
