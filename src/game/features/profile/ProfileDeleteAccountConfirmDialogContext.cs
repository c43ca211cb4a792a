namespace Quillmoor.Screens;

/// <summary>Asks whether the account is to be deleted. Only who types the word exactly can say yes.</summary>
public sealed partial class ProfileDeleteAccountConfirmDialogContext : QuestionContext
{
    public ProfileDeleteAccountConfirmDialogContext() =>
        DeleteConfirmProperty.OnValueChangedEvent += _ => OnValueChangedDeleteConfirmText();

    [PropertyName] public partial string DeleteConfirm { get; set; } = "";
    [PropertyName] public partial bool IsActiveDecide { get; set; }

    /// <summary>The wallet that the profile's key opens, with its monsters; empty if there is no key, or nothing to tell.</summary>
    [PropertyName] public partial string WalletOfKey { get; set; } = "";

    /// <summary>Those whose keys the game doesn't show, a line for each.</summary>
    [PropertyName] public partial string OtherWallets { get; set; } = "";

    /// <summary>The token monsters that no key brings back, as the account is too young.</summary>
    [PropertyName] public partial string GoingMonsters { get; set; } = "";

    void OnValueChangedDeleteConfirmText() => IsActiveDecide = DeleteConfirm == Texts.Get("DELETE_CONFIRM_TEXT");

    [EventMethod] void SelectDecide() => Answer(IsActiveDecide);

    [EventMethod] void SelectCancel() => Answer(false);
}
