namespace Quillmoor.Screens;

/// <summary>Today's receipts as a stack with the highest priority on top. It closes when the player has seen the lowest.</summary>
public sealed partial class LoginBonusContext : AwaitedContext
{
    readonly int day = GameDay.Of(Time.UtcNow);

    /// <param name="received">At least one.</param>
    public LoginBonusContext(IEnumerable<LoginBonusReceiveResultModel> received)
    {
        LoginBonusDialogs.AddRange(received
            .OrderBy(series => series.loginBonus.priority)
            .Select((series, index) => new LoginBonusDialogContext(series) { SelectOK = () => PutAway(index) }));
        LoginBonusDialogs[^1].IsShow = true;
    }

    [PropertyName] public partial Collection<LoginBonusDialogContext> LoginBonusDialogs { get; }

    void PutAway(int index)
    {
        var seen = LoginBonusDialogs[index];
        seen.SelectOK = null;
        seen.IsShow = false;
        if (index > 0) LoginBonusDialogs[index - 1].IsShow = true;
        else Close();
        Caches.User.BonusesRead.Add((day, seen.Id));
        GlobalCoroutine.Instance.StartCoroutine(
            new LoginBonusReceiveApi { IsSilent = true, Request = { read = day, readLoginBonusId = seen.Id } }.SendRequest());
    }
}

/// <summary>The receipt for today's reward of one series.</summary>
public sealed partial class LoginBonusDialogContext(LoginBonusReceiveResultModel received) : Context
{
    [EventMethod] public Action? SelectOK;

    public ulong Id { get; } = received.loginBonus.id;

    [PropertyName] public partial LoginBonusSeriesContext Series { get; set; } = new(received, isReceipt: true);
    [PropertyName] public partial bool IsShow { get; set; }
}
