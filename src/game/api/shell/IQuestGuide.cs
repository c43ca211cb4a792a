namespace Quillmoor.Api;

/// <summary>Whoever leads a newcomer to their first quest: the quest menu tells it which page has come.</summary>
public interface IQuestGuide
{
    /// <summary>The guide, while its way leads through the quest menu.</summary>
    static IQuestGuide? Current => Stage.Find<IQuestGuide>() is { IsLeadingToQuest: true } guide ? guide : null;

    bool IsLeadingToQuest { get; }

    void DungeonListOpened();

    void QuestListOpened();

    void QuestDetailOpened();

    void PartyChoiceOpened();
}
