namespace Quillmoor.Screens;

/// <summary>A dungeon's warning, which the player confirms once. Confirming doesn't enter the dungeon: that stays their choice.</summary>
public sealed partial class DisclaimerDialogContext(DungeonWarningModel warning) : Context
{
    [PropertyName] public partial string Title { get; set; } = warning.GetTitle();
    [PropertyName] public partial string Text { get; set; } = warning.GetText();

    [EventMethod] void SelectConfirm() => GlobalCoroutine.Run(ConfirmDisclaimerDialog());

    IEnumerator ConfirmDisclaimerDialog()
    {
        yield return new DungeonReadWarningApi { Request = { dungeonId = warning.dungeonId } }.SendConnecting();
        Close();
    }
}
