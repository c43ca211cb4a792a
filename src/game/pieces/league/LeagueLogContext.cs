namespace Quillmoor.Screens;

/// <summary>The latest matches, in a tab for attacks and one for defences. It opens on the attacks, and is fetched again each hour.</summary>
/// <param name="host">Runs the calls of the tabs, which end with it.</param>
/// <param name="land">The picture behind the list.</param>
public abstract partial class LeagueLogContext(Component host, [PictureName("lands/")] string land) : Context
{
    readonly PeriodWatch hours = new(TimeSpan.FromHours(1));

    [PropertyName] public partial string Land { get; set; } = land;
    [PropertyName] public partial bool IsActiveAttack { get; set; }
    [PropertyName] public partial bool IsEmpty { get; set; }
    [PropertyName] public partial Collection<LeagueLogRowContext> BattleLogContents { get; }

    public override void Open()
    {
        Hub.Header.ShowTitle(Texts.Get(LeagueTexts.BattleLogTitle), "battlelog");
        SelectAttack();
        base.Open();
        this.OnEachHour(Renew, hours);
    }

    /// <summary>Makes the call, and hands its rows to <paramref name="show"/> if it succeeds.</summary>
    /// <param name="calls">Asks for them.</param>
    /// <param name="isAttack">1 for the attacks, 0 for the defences.</param>
    /// <param name="show">Takes the rows.</param>
    protected abstract IEnumerator Fetch(PageCalls calls, int isAttack, Action<IEnumerable<LeagueLogRowContext>> show);

    // The rows go first: after a failed call, those of the other tab would stand under this one.
    IEnumerator UpdateBattleLog(bool ofAttacks)
    {
        IsActiveAttack = ofAttacks;
        IsEmpty = false;
        BattleLogContents.Clear();
        hours.Restart();
        using var connecting = new ConnectingScope();
        yield return Renew(new PageCalls(hours, isSilent: false));
    }

    IEnumerator Renew(PageCalls calls)
    {
        bool ofAttacks = IsActiveAttack;
        return Fetch(calls, ofAttacks ? 1 : 0, rows =>
        {
            if (IsActiveAttack != ofAttacks) return;
            BattleLogContents.Renew(rows);
            IsEmpty = BattleLogContents.Count == 0;
        });
    }

    [EventMethod] void SelectAttack() => host.StartCoroutine(UpdateBattleLog(ofAttacks: true));
    [EventMethod] void SelectDefense() => host.StartCoroutine(UpdateBattleLog(ofAttacks: false));
    [EventMethod] void SelectBack() => Close();
}
