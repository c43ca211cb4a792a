namespace Quillmoor.Screens;

/// <summary>Cheers the room that the player has bought.</summary>
public sealed partial class MonsterBoxExpansionResultDialogContext(int addedSlots) : Context
{
    [PropertyName] public partial string MainText { get; set; } = Texts.Format(MonsterTexts.Expanded, addedSlots);
    [PropertyName] public partial string CapacityValueText { get; set; } = $"{Caches.User.MonsterBox.GetMonsterBoxCount()}";

    [EventMethod] void SelectClose() => Close();
}
