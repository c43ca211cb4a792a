namespace Quillmoor.Screens;

/// <summary>What both pages of the wallet scene have: a group for each wallet, and a word of help.</summary>
public abstract partial class WalletPageContext : Context
{
    [EventMethod("SelectBack")] public Action? OnSelectBackEvent;

    [PropertyName] public partial Collection<WalletSeparatorContext> Monsters { get; }
    [PropertyName] public partial bool IsHelp { get; set; }

    [EventMethod("SelectShowHelp")] void OnSelectShowHelp() => IsHelp = true;

    [EventMethod("SelectHideHelp")] void OnSelectHideHelp() => IsHelp = false;
}
