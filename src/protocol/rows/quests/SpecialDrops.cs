namespace Quillmoor.Protocol;

/// <summary>An evolution item that a quest can drop.</summary>
[Updatable]
public sealed partial class QuestSpecialDropModel
{
    public int id;
    public int questId;
    public double baseDropPpm;
    public int evolutionItemId;
    public int displayPriority;
    public string startAt = "";
    public string endAt = "";
}

/// <summary>How much bringing a certain monster raises a quest's drops.</summary>
[Updatable]
public sealed partial class QuestMonsterSpecialDropModel
{
    public int id;
    public int questId;
    public int monsterId;
    public int limitOverCount;
    public int dropUpPercent;
    public int displayPriority;
}

/// <summary>The chance that a special drop had, in parts per billion.</summary>
[Updatable]
public sealed partial class SpecialDropProbabilityModel
{
    public int evolutionItemId;
    public int dropPpb;
}
