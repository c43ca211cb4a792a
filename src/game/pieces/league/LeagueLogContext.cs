namespace Quillmoor.Screens;

/// <summary>The player's latest matches, in a tab for attacks and one for defences. It opens on the attacks.</summary>
/// <param name="host">Runs the calls, which end with it.</param>
/// <param name="land">The picture behind the list.</param>
public abstract partial class LeagueLogContext(Component host, [PictureName("lands/")] string land) : Context
{
    [PropertyName] public partial string Land { get; set; } = land;
    [PropertyName] public partial bool IsActiveAttack { get; set; }
    [PropertyName] public partial bool IsEmpty { get; set; }
    [PropertyName] public partial Collection<LeagueLogRowContext> BattleLogContents { get; }

    public override void Open()
    {
        Hub.Header.ShowTitle(Texts.Get(LeagueTexts.BattleLogTitle), "battlelog");
        SelectAttack();
        base.Open();
    }

    /// <summary>Makes the call, and hands its rows to <paramref name="show"/> if it succeeds.</summary>
    /// <param name="isAttack">1 for the attacks, 0 for the defences.</param>
    /// <param name="show">Takes the rows.</param>
    protected abstract IEnumerator Fetch(int isAttack, Action<IEnumerable<LeagueLogRowContext>> show);

    // The rows go first: after a failed call, those of the other tab would stand under this one.
    IEnumerator UpdateBattleLog(bool ofAttacks)
    {
        IsActiveAttack = ofAttacks;
        IsEmpty = false;
        BattleLogContents.Clear();
        using var connecting = new ConnectingScope();
        yield return Fetch(ofAttacks ? 1 : 0, rows =>
        {
            BattleLogContents.Refill(rows);
            IsEmpty = BattleLogContents.Count == 0;
        });
    }

    [EventMethod] void SelectAttack() => host.StartCoroutine(UpdateBattleLog(ofAttacks: true));
    [EventMethod] void SelectDefense() => host.StartCoroutine(UpdateBattleLog(ofAttacks: false));
    [EventMethod] void SelectBack() => Close();
}
