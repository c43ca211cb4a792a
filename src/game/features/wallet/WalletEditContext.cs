namespace Quillmoor.Screens;

/// <summary>The choice of who is in the box. A monster is in one of the two lists only while the choice differs from where it is.</summary>
public sealed partial class WalletEditContext : WalletPageContext
{
    [EventMethod("SelectUpdateTokenMonster")] public Action? OnSelectUpdateTokenMonsterEvent;

    /// <summary>How many token monsters would be in the box.</summary>
    [PropertyName] public partial int InBoxCount { get; set; }

    /// <summary>How many there are.</summary>
    [PropertyName] public partial int BoxFullNumber { get; set; }

    public List<ulong> InUserMonsterIds { get; } = [];
    public List<ulong> OutUserMonsterIds { get; } = [];

    [EventMethod("SelectMonster")]
    public void OnSelectMonster(WalletContentContext cell)
    {
        if (cell is { IsInBox: true, IsPutInBox: true } && PartyMarks.NamePartiesOf(cell.Monster) is not "" and var parties)
        {
            Hub.OpenCommonDialog(new() { text = Texts.Format("WALLET_FROM_PARTY", cell.Name, parties) });
            return;
        }

        cell.IsPutInBox = !cell.IsPutInBox;
        InBoxCount += cell.IsPutInBox ? 1 : -1;

        var movers = cell.IsInBox ? OutUserMonsterIds : InUserMonsterIds;
        if (cell.IsPutInBox == cell.IsInBox) movers.Remove(cell.UserMonsterId);
        else movers.Add(cell.UserMonsterId);
    }
}
