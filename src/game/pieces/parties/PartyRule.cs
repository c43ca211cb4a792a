namespace Quillmoor.Screens;

/// <summary>Who may stand in a party. This base admits everybody, but only one of each monster group.</summary>
public class PartyRule
{
    /// <summary>Whether several of one group may stand together.</summary>
    public virtual bool AllowsKin => false;

    /// <summary>Whether the monster may be placed, but keeps the party from setting out.</summary>
    public virtual bool IsLimited(UserMonsterModel monster) => false;

    /// <summary>The number of another party that holds the monster, and so keeps it out of this one; 0 for none.</summary>
    public virtual int OtherPartyOf(UserMonsterModel monster) => 0;

    /// <summary>The player's own filter, narrowed to the monsters that the editor may list at all.</summary>
    public virtual MonsterFilter Narrow(MonsterFilter own) => own;
}

/// <summary>A damage challenge is closed to monsters that have only just changed hands.</summary>
/// <param name="quest">Null while the party is meant for no quest in particular.</param>
public sealed class QuestPartyRule(QuestModel? quest) : PartyRule
{
    public override bool IsLimited(UserMonsterModel monster) => quest is { IsDamageChallenge: true } && monster.IsLimited();
}

/// <summary>The three parties of a type fight in one match, so a monster stands in only one of them.</summary>
public sealed class PvpPartyRule(MonsterPartyType type, int number) : PartyRule
{
    public override int OtherPartyOf(UserMonsterModel monster) => VersusParties.Pvp.Numbers.FirstOrDefault(
        other => other != number && VersusParties.Find(type, other) is { } party && party.userMonsterIds.Contains(monster.id));
}

/// <summary>An arena event names the rarities, elements and attack types that it admits, and may let kin stand together.</summary>
public sealed class EventArenaPartyRule(EventArenaEventModel arena) : PartyRule
{
    public override bool AllowsKin => arena.allowSameMonster == 1;

    public override MonsterFilter Narrow(MonsterFilter own) => arena.AppendMonsterFilterContext(own);
}
