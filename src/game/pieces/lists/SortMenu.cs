using System.Collections.Immutable;

namespace Quillmoor.Screens;

/// <summary>The orders that a list offers, and where the device remembers the player's choice.</summary>
/// <param name="Keys">As a pick list shows them.</param>
/// <param name="Preference">Holds the chosen key.</param>
/// <param name="ReversePreference">Holds the direction; null for a list that always starts forwards.</param>
public sealed record SortMenu(ImmutableArray<MonsterSortData> Keys, string Preference, string? ReversePreference = null)
{
    /// <summary>For a player who has not chosen yet, or has chosen what is no longer offered.</summary>
    public MonsterSortData Default { get; init; } = Keys[0];

    /// <summary>Whether the menu is the hub's pick list, and not the grid of buttons.</summary>
    public bool IsPickList { get; init; }

    public MonsterSortData RememberedKey => Keys.FirstOrDefault(key => key.Id == Preferences.GetInt(Preference, Default.Id), Default);

    /// <summary>The order that begins at its other end, for a player who has not chosen a direction.</summary>
    public MonsterSortData? ReversedAtFirst { get; init; }

    public bool RememberedReverse => ReversePreference is not null && Preferences.GetBool(ReversePreference, RememberedKey == ReversedAtFirst);

    public void Remember(MonsterSortData key) => Preferences.SaveInt(Preference, key.Id);

    public void RememberReverse(bool isReverse)
    {
        if (ReversePreference is not null) Preferences.SaveBool(ReversePreference, isReverse);
    }
}
