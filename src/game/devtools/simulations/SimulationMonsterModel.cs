namespace Quillmoor.Screens;

/// <summary>A monster as a designer's sheet has it: its rates are fractions, and its texts are named by tags.</summary>
[UnusedByGame]
public sealed class SimulationMonsterModel
{
    public int id;
    public int bookId;
    public int baseprice;
    public int rarity;
    public int raceType;
    public ElementType elementType;
    public int growType;
    public CommonAttackType commonAttackType;
    public int hp;
    public int bp;
    public int attack;
    public int defense;
    public int magicAttack;
    public int magicDefense;
    public int speed;
    public int size;
    public int passiveSkillId;
    public int activeSkillId1;
    public int activeSkillId2;
    public string modelAssetName = "";
    public string iconAssetName = "";
    public string iconCenterPointAdjustRate = "";
    public string headLocation = "";
    public string chestLocation = "";
    public int cutInId;
    public string nameTag = "";
    public string descriptionTag = "";
    public string isToken = "0";
    public float criticalRate;
    public float blockRate;
    public float weakPointAttackRate;
    public float counterAttackRate;
    public float chaseAttackRate;
    public int skillLevelGroupId;
    public int limitOverId;
    public int kizunaLevelGroupId;
    public string createdAt = "";
    public string updatedAt = "";

    public MonsterModel Convert2MonsterModel() => new()
    {
        id = id,
        bookId = bookId,
        baseprice = baseprice,
        rarity = rarity,
        raceType = raceType,
        elementType = elementType,
        growType = growType,
        commonAttackType = commonAttackType,
        hp = hp,
        bp = bp,
        attack = attack,
        defense = defense,
        magicAttack = magicAttack,
        magicDefense = magicDefense,
        speed = speed,
        size = size,
        passiveSkillId = passiveSkillId,
        activeSkillId1 = activeSkillId1,
        activeSkillId2 = activeSkillId2,
        modelAssetName = modelAssetName,
        iconAssetName = iconAssetName,
        iconCenterPointAdjustRate = iconCenterPointAdjustRate,
        headLocation = headLocation,
        chestLocation = chestLocation,
        cutInId = cutInId,
        name = nameTag,
        description = descriptionTag,
        isToken = isToken != "0",
        criticalRate = (int)(criticalRate * 100),
        blockRate = (int)(blockRate * 100),
        weakPointAttackRate = (int)(weakPointAttackRate * 100),
        counterAttackRate = (int)(counterAttackRate * 100),
        chaseAttackRate = (int)(chaseAttackRate * 100),
        skillLevelGroupId = skillLevelGroupId,
        limitOverId = limitOverId,
        kizunaLevelGroupId = kizunaLevelGroupId,
        createdAt = createdAt,
        updatedAt = updatedAt,
    };
}
