namespace Quillmoor.Screens;

/// <summary>Says goodbye, or that the account is still there.</summary>
public sealed partial class ProfileDeleteAccountResultDialogContext : AwaitedContext
{
    public ProfileDeleteAccountResultDialogContext(bool isDeleted)
    {
        IsDeleted = isDeleted;
        ResultText = Texts.Get(isDeleted ? AccountTexts.Deleted : AccountTexts.NotDeleted);
        OK = Texts.Get(isDeleted ? "OK" : "BACK");
    }

    [PropertyName] public partial bool IsDeleted { get; set; }
    [PropertyName] public partial string ResultText { get; set; }
    [PropertyName] public partial string OK { get; set; }

    [EventMethod] void SelectOK() => Close();
}
