namespace Quillmoor.Screens;

/// <summary>One cell of a party editor's list.</summary>
public class QuestMonsterBoxListContentContext(MonsterFacts monster, SortType sortType) : MonsterCellContext(monster, sortType)
{
    protected override bool ShowsNatureOfHp => false;
}
