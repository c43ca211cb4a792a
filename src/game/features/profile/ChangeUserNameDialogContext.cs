namespace Quillmoor.Screens;

/// <summary>Asks for a new name.</summary>
public sealed partial class ChangeUserNameDialogContext : QuestionContext
{
    public ChangeUserNameDialogContext() => NewUserNameProperty.OnValueChangedEvent += _ => OnChangeInputFieldValue();

    [PropertyName] public partial string CurrentNameContent { get; set; } = "";
    [PropertyName] public partial string NewUserName { get; set; } = "";
    [PropertyName] public partial bool IsTooLong { get; set; }
    [PropertyName] public partial bool ConfirmButtonInteractable { get; set; }

    void OnChangeInputFieldValue()
    {
        IsTooLong = NewUserName.Length > FormValidater.MaxUserNameLength;
        ConfirmButtonInteractable = NewUserName != "";
    }

    [EventMethod] void SelectConfirm() => Answer(true);

    [EventMethod] void SelectCancel() => Answer(false);
}
