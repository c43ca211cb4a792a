namespace Quillmoor.Screens;

/// <summary>The page of an owned monster in the box, and the base of the pages that show it growing.</summary>
public partial class MonsterDetailContext : MonsterSheetContext
{
    /// <summary>The page is ready for its main button.</summary>
    [PropertyName] public partial bool IsResult { get; set; }

    [EventMethod("SelectOK")] public Action? SelectOKEvent;
    [EventMethod("SelectBack")] public Action? OnSelectBack;
}
