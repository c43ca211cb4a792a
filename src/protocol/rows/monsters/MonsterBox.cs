namespace Quillmoor.Protocol;

/// <summary>How many monsters the box holds, and what making it larger costs.</summary>
[Updatable]
public partial class MonsterBoxExpansionInfoModel
{
    public int maxMonsterCountInMonsterBox; // before any expansion
    public int requiredGem;
    public int nowExpansionCount;
    public int limitExpansionCount;
    public int monsterBoxCountExpansionNumByGem;

    public int GetMonsterBoxCount() => maxMonsterCountInMonsterBox + nowExpansionCount * monsterBoxCountExpansionNumByGem;

    public void UpdateNowExpantionCount(int count) => nowExpansionCount = count;
}

/// <summary>How many expansions of the box the player has bought.</summary>
public sealed class UserMonsterBoxCountExpansionModel
{
    public int id;
    public int userId;
    public int totalCount;
}

/// <summary>A species' entry in the player's monster book.</summary>
public sealed class UserMonsterBookModel
{
    public int monsterId;
    public int birthCount;
    public bool isNew;
}
