namespace Quillmoor.Protocol;

/// <summary>The offer to turn one species into another.</summary>
[Updatable]
public sealed partial class EvolutionModel
{
    public int id;
    public int beforeMonsterId;
    public int afterMonsterId;
    public int displayPriority;
    public string startAt = "";
    public string endAt = "";
    public int limitCount;
    public int needMaxLevel;

    public bool IsInDuration(DateTime now) => Period.Of(startAt, endAt).HasBegunAndNotEnded(now);

    /// <summary>Some forms ask for every limit break, and for the top level under the cap that those give.</summary>
    public bool IsGrownEnough(UserMonsterModel monster, LimitOverModel rule, int levelCap) =>
        needMaxLevel == 0 || (rule.CountFrom(monster.limitOverMonsterCount) >= rule.maxMonsterCount && monster.level >= levelCap);
}

/// <summary>One material that an evolution takes.</summary>
[Updatable]
public sealed partial class EvolutionMaterialModel
{
    public int id;
    public int evolutionId;
    public int evolutionItemId;
    public int amount;
}

/// <summary>How often all players together have made an evolution.</summary>
[Updatable]
public sealed partial class EvolutionServerCountModel
{
    public int id;
    public int evolutionId;
    public int count;
}
