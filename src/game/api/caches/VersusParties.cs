using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>
/// The parties with which the player meets other players: two types to attack with, and one that defends. Ranked matches have three
/// parties of each type, the arena has one.
/// </summary>
public sealed record VersusParties(MonsterPartyType Attack1, MonsterPartyType Attack2, MonsterPartyType Defense, int PartiesOfAType)
{
    public static readonly VersusParties Pvp =
        new(MonsterPartyType.PvpAttack1, MonsterPartyType.PvpAttack2, MonsterPartyType.PvpDefense, PartiesOfAType: 3);

    public static readonly VersusParties EventArena =
        new(MonsterPartyType.EventArenaAttack1, MonsterPartyType.EventArenaAttack2, MonsterPartyType.EventArenaDefense, PartiesOfAType: 1);

    public MonsterPartyType[] Types => [Attack1, Attack2, Defense];

    public IEnumerable<int> Numbers => Enumerable.Range(1, PartiesOfAType);

    /// <summary>Whether the type is linked to the first attack type, and so has no parties of its own.</summary>
    public static bool IsCopy(MonsterPartyType type) => User.GetUserMonsterPartyCopy(type) >= 0;

    /// <summary>The party that fights under this type and number, following the link. Null if it has never been saved.</summary>
    public static UserMonsterPartyModel? Find(MonsterPartyType type, int number) =>
        User.GetUserMonsterPartyByTypeAndPartyNumber(IsCopy(type) ? (MonsterPartyType)User.GetUserMonsterPartyCopy(type) : type, number);

    /// <summary>Whether somebody stands in each party of the type.</summary>
    public bool IsComplete(MonsterPartyType type) => Numbers.All(number => Find(type, number)?.userMonsterIds.Any(id => id != 0) ?? false);

    /// <summary>Whether the player can fight. Which of the attacks does so is chosen once the opponent is known.</summary>
    public bool HasAttack => IsComplete(Attack1) || IsComplete(Attack2);

    public string NameOf(MonsterPartyType type) =>
        type == Attack1 ? Texts.Get("PVP_PARTY_ATTACK1")
        : type == Attack2 ? Texts.Get("PVP_PARTY_ATTACK2")
        : Texts.Get("PVP_PARTY_DEFENSE");

    /// <summary>The next type, and after the last the first again.</summary>
    public MonsterPartyType After(MonsterPartyType type) => type == Attack1 ? Attack2 : type == Attack2 ? Defense : Attack1;

    /// <summary>The type that the device remembers under this key; the first attack type if it remembers none of these.</summary>
    public MonsterPartyType Remembered(string preference) =>
        (MonsterPartyType)Preferences.GetInt(preference) is var type && Types.Contains(type) ? type : Attack1;

    /// <summary>For whoever sets out for a battle: the defence may have been the last to be seen, but nobody attacks with it.</summary>
    public void ForgetDefense(string preference)
    {
        if (Remembered(preference) == Defense) Preferences.SaveInt(preference, (int)Attack1);
    }
}
