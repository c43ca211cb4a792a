namespace Quillmoor.Screens;

/// <summary>The editor of one of the three quest parties.</summary>
public sealed class QuestPartyEditContext(Component host, int partyNumber, QuestModel? quest)
    : PartyEditContext(host, MonsterPartyType.Quest, partyNumber, new QuestPartyRule(quest), PartySorting);
