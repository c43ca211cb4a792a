namespace Quillmoor.Screens;

/// <summary>The player's own leader monster, as their friends see it.</summary>
public sealed partial class FriendLeadMonsterContext : Context
{
    [EventMethod("SelectBack")] public Action? OnSelectBackEvent;
    [EventMethod("SelectChange")] public Action? OnSelectChangeEvent;
    [EventMethod("SelectClear")] public Action? OnSelectClearEvent;

    /// <summary>Null for a player who has none, or of whom nothing is known.</summary>
    [PropertyName] public partial MonsterSheetContext? Leader { get; set; }

    /// <summary>Not before the server has said so: after a refused call nobody knows.</summary>
    [PropertyName] public partial bool IsEmpty { get; set; }

    /// <param name="leader">Null for a player who has none.</param>
    public void Show(UserMonsterModel? leader)
    {
        IsEmpty = leader is null;
        if (leader is null)
        {
            Leader = null;
            return;
        }

        // The page may be open already, and there is no picture for a sheet without a monster.
        var sheet = Leader ?? new() { HasHistory = false };
        sheet.Fill(leader);
        Leader = sheet;
    }
}
