/*
 * Shows the number of slots just added and the box's capacity, which it reads from the cache when
 * the context is created.
 */
namespace Quillmoor.Screens;

/// <summary>Cheers the room that the player has bought.</summary>
public sealed partial class MonsterBoxExpansionResultDialogContext(int addedSlots) : Context
{
    [PropertyName] public partial string MainText { get; set; } = Texts.Format("MONSTERBOX_EXPANSION_TEXT10", addedSlots);
    [PropertyName] public partial string CapacityValueText { get; set; } = $"{Caches.User.MonsterBox.GetMonsterBoxCount()}";

    [EventMethod] void SelectClose() => Close();
}
