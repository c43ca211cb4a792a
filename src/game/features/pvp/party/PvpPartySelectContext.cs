namespace Quillmoor.Screens;

/// <summary>The nine parties of ranked matches: the three of one type on cards, and one of them on its formation.</summary>
public sealed partial class PvpPartySelectContext : VersusPartySelectContext
{
    public const string TypePreference = "QUEST_LastUsedUserPvpPartyType";

    const string NumberPreference = "QUEST_LastUsedUserPvpPartyNumber";

    public PvpPartySelectContext(Component host) : base(host, VersusParties.Pvp, TypePreference)
    {
        IsAgainstFriend = Caches.Pvp.GetPvpBattleType() == PvPBattleType.FRIEND;
        CurrentPartyNumber = Math.Clamp(Preferences.GetInt(NumberPreference, 1), 1, VersusParties.Pvp.PartiesOfAType);
        Parties.AddRange(VersusParties.Pvp.Numbers.Select(number => new PvpPartyCardContext { Number = number }));
    }

    /// <summary>Whether the player is on the way to a match, and has not come only to edit.</summary>
    [PropertyName] public partial bool IsToPvPMatching { get; set; }
    [PropertyName] public partial Collection<PvpPartyCardContext> Parties { get; }

    /// <summary>Whether a match could start. Until then editing is the main action.</summary>
    [PropertyName] public partial bool HasAttack { get; set; }

    public override void UpdateMonsters()
    {
        base.UpdateMonsters();
        HasAttack = VersusParties.Pvp.HasAttack;
        foreach (var card in Parties)
        {
            ulong[] members = (VersusParties.Find(CurrentPartyType, card.Number) ?? new()).userMonsterIds;
            card.Monsters.Refill(PvpMainMenuRankingMonsterIconContext.Strip(members.Select(Caches.User.GetUserMonsterId)));
            card.IsSelected = card.Number == CurrentPartyNumber;
        }
    }

    [EventMethod("SelectParty")]
    void OnSelectParty(PvpPartyCardContext card)
    {
        Preferences.SaveInt(NumberPreference, card.Number);
        CurrentPartyNumber = card.Number;
        UpdateMonsters();
    }
}

/// <summary>One of a type's three parties, at a glance.</summary>
public sealed partial class PvpPartyCardContext : Context
{
    [PropertyName] public partial int Number { get; set; }
    [PropertyName] public partial bool IsSelected { get; set; }
    [PropertyName] public partial Collection<PvpMainMenuRankingMonsterIconContext> Monsters { get; }
}
