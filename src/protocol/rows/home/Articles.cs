namespace Quillmoor.Protocol;

/// <summary>Links a screen to an article.</summary>
[Updatable]
public sealed partial class FunctionArticleModel
{
    public int id;
    public FunctionIdType functionId;
    public int articleId;
    public int targetGroupId;
}

/// <summary>Links a gacha to an article.</summary>
[Updatable]
public sealed partial class GachaArticleModel
{
    public int id;
    public int gachaId;
    public int articleId;
    public int targetGroupId;
}

/// <summary>Links a species to an article.</summary>
[Updatable]
public sealed partial class MonsterArticleModel
{
    public int id;
    public int monsterId;
    public int articleId;
    public int targetGroupId;
}

/// <summary>Puts a share of the players into a group that articles can address.</summary>
[UnusedByGame]
[Updatable]
public sealed partial class TargetGroupModel
{
    public int id;
    public int number;
    public int groupId;
}
