/*
 * Describes a species as plain data, while UserMonsterModel keeps the level, stats and growth of
 * one owned monster. ItemEffectModel.Suits reads the rarity and the token flag here to decide
 * which items a monster can take.
 */
namespace Quillmoor.Protocol;

/// <summary>A species of monster.</summary>
[Updatable]
public sealed partial class MonsterModel
{
    public int id;
    public int bookId;
    public int baseprice;
    public string name = "";
    public string nameEN = "";
    /// <summary>
    /// An upper bound for skill-level and limit-over items: rarity 3 passes an effectSubTarget of
    /// 4. Nature items need exactly their own rarity.
    /// </summary>
    public int rarity;
    public bool isToken;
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
    public int criticalRate;
    public int blockRate;
    public int weakPointAttackRate;
    public int counterAttackRate;
    public int chaseAttackRate;
    public int passiveSkillId;
    public int activeSkillId1;
    public int activeSkillId2;
    public string modelAssetName = "";
    public string iconAssetName = "";
    public string iconCenterPointAdjustRate = "";
    public string headLocation = "";
    public string chestLocation = "";
    public int cutInId;
    public string description = "";
    public string descriptionEN = "";
    public string createdAt = "";
    public string updatedAt = "";
    public int skillLevelGroupId;
    public int limitOverId;
    /// <summary>
    /// NeedDays answers 30 for a group without a fitting range.
    /// </summary>
    public int kizunaLevelGroupId;
}
