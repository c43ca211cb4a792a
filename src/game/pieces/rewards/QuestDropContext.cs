namespace Quillmoor.Screens;

/// <summary>A quest's drops in a window of their own, for looking them up while it is being played.</summary>
public sealed partial class QuestDropContext(DropSectionContext drops) : Context
{
    [PropertyName] public partial DropSectionContext Drops { get; set; } = drops;

    [EventMethod("SelectOK")] void OnSelectOK() => Close();
}
