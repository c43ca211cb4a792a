namespace Quillmoor.Screens;

/// <summary>The token monsters, to look at.</summary>
public sealed partial class WalletListContext : WalletPageContext
{
    [EventMethod("SelectMoveNext")] public Action? OnSelectMoveNextEvent;

    [PropertyName] public partial bool HasMonsters { get; set; }
}
