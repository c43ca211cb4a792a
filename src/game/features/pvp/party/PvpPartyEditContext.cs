namespace Quillmoor.Screens;

/// <summary>The editor of one of the nine parties of ranked matches.</summary>
public sealed class PvpPartyEditContext : PartyEditContext
{
    public PvpPartyEditContext(Component host, MonsterPartyType type, int partyNumber)
        : base(host, type, partyNumber, new PvpPartyRule(type, partyNumber), PartySorting)
    {
        TypeName = VersusParties.Pvp.NameOf(type);
    }

    protected override QuestMonsterPlaceContext MakePlace(int number) => new PvpMonsterPlaceContext(number);

    protected override QuestMonsterBoxListContentContext MakeCell(MonsterFacts monster, SortType sortType) =>
        new PvpMonsterBoxListContentContext(monster, sortType, Rule);

    protected override QuestFormationSelectContext MakePicker(int formationId) => new PvpFormationSelectContext(formationId);
}

/// <summary>A cell of that editor's list, with the number of the other party that holds its monster.</summary>
public sealed class PvpMonsterBoxListContentContext : QuestMonsterBoxListContentContext
{
    public PvpMonsterBoxListContentContext(MonsterFacts monster, SortType sortType, PartyRule rule) : base(monster, sortType) =>
        MarkPvpParty(rule.OtherPartyOf(UserMonster));
}

/// <summary>One of that editor's five places.</summary>
public sealed class PvpMonsterPlaceContext(int number) : QuestMonsterPlaceContext(number);

/// <summary>That editor's list of formations.</summary>
public sealed class PvpFormationSelectContext(int formationId)
    : QuestFormationSelectContext(formationId, formation => new PvpFormationSelectFormationContext(formation));

/// <summary>One formation of that list.</summary>
public sealed class PvpFormationSelectFormationContext(PartyFormation formation) : QuestFormationSelectFormationContext(formation);
