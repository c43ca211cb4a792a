namespace Quillmoor.Screens;

/// <summary>The editor of an arena party. It lists only whom the event admits, and marks its bonus monsters.</summary>
public sealed class EventArenaPartyEditContext : PartyEditContext
{
    static readonly SortMenu Sorting =
        new(MonsterSortData.AllSpeedFirst, "EventArena_MonsterSortType", "EventArena_MonsterSortReverse") { IsPickList = true };

    readonly int eventId;

    public EventArenaPartyEditContext(Component host, MonsterPartyType type, EventArenaEventModel arena)
        : base(host, type, partyNumber: 1, new EventArenaPartyRule(arena), Sorting)
    {
        eventId = arena.id;
        TypeName = Texts.Get("EVENT_ARENA_TITLE");
        PartyName = VersusParties.EventArena.NameOf(type);
        AlwaysAimsAtFirstEmptyPlace = true;
    }

    protected override QuestMonsterPlaceContext MakePlace(int number) => new PvpMonsterPlaceContext(number);

    protected override QuestMonsterBoxListContentContext MakeCell(MonsterFacts monster, SortType sortType)
    {
        var cell = new PvpMonsterBoxListContentContext(monster, sortType, Rule);
        float share = Caches.Pvp.GetEventArenaSpecialBuffValue(eventId, cell.UserMonster);
        if (share > 0) cell.BonusText = EventArenaBonusWindows.BuffRate(100 * share);
        return cell;
    }

    protected override QuestFormationSelectContext MakePicker(int formationId) => new PartyEditFormationSelectContext(formationId);
}

/// <summary>That editor's list of formations.</summary>
public sealed class PartyEditFormationSelectContext(int formationId)
    : QuestFormationSelectContext(formationId, formation => new PartyEditFormationSelectContentContext(formation));

/// <summary>One formation of that list.</summary>
public sealed class PartyEditFormationSelectContentContext(PartyFormation formation) : QuestFormationSelectFormationContext(formation);
