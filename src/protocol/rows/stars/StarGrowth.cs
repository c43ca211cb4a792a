namespace Quillmoor.Protocol;

/// <summary>The experience that one star level takes, for one way of growing.</summary>
[Updatable]
public sealed partial class StarLevelModel : ILevelModel
{
    public int id;
    public int growType;
    public int level;
    public int needExp;

    public int Level => level;
    public int NeedExp => needExp;
}

/// <summary>The offer to turn a monster into a star.</summary>
[Updatable]
public sealed partial class StarEvolutionModel
{
    public int id;
    public int starEvolutionMonsterId;
    public int displayPriority;
    public string startAt = "";
    public string endAt = "";
    public int limitCount;

    public bool IsInDuration(DateTime now) => Period.Of(startAt, endAt).HasBegunAndNotEnded(now);
}

/// <summary>One material that making a star takes.</summary>
[Updatable]
public sealed partial class StarEvolutionMaterialModel
{
    public int id;
    public int starEvolutionId;
    public int evolutionItemId;
    public int amount;
}

/// <summary>How often all players together have made a star.</summary>
[Updatable]
public sealed partial class StarEvolutionServerCountModel
{
    public int id;
    public int starEvolutionId;
    public int count;
}
