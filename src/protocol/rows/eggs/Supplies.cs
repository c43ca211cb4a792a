namespace Quillmoor.Protocol;

/// <summary>The chance that an egg holds one thing.</summary>
[Updatable]
public sealed partial class MonsterSupplyDataModel
{
    public int eggContentGroupId;
    public int gameObjectId;
    public double probability;
    public GameObjectType gameObjectType;
    public int rarity;
}

/// <summary>A monster of which only so many hatch, and the one that takes its place afterwards.</summary>
[Updatable]
public sealed partial class LimitedMonsterSupplyDataModel
{
    public int eggId;
    public int monsterId;
    public int suppliedCount;
    public int supplyLimit;
    public int alternativeMonsterId;
}

/// <summary>The chance that an egg holds a token monster, and how many are left.</summary>
[Updatable]
public sealed partial class TokenMonsterSupplyDataModel
{
    public int eggId;
    public int monsterId;
    public double probability;
    public int suppliedCount;
    public int supplyLimit;
}

/// <summary>A monster that can turn up during an event.</summary>
public sealed class EventMonsterModel
{
    public MonsterModel monster = new();
    public float appearProbability;
}
