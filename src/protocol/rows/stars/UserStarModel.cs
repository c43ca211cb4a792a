namespace Quillmoor.Protocol;

/// <summary>A star that the player owns.</summary>
[Updatable]
public sealed partial class UserStarModel
{
    public ulong id;
    public ulong userId;
    public int starEvolutionMonsterId; // its StarModel
    public ulong userMonsterId; // 0 for none
    public int level;
    public int exp;
    public int totalExp;
    public int limitOverMonsterCount;
    public int limitOverLevel;
    public int attackBuff;
    public int defenseBuff;
    public int magicAttackBuff;
    public int magicDefenseBuff;
    public int speedBuff;
    public int hpBuff;
    public int deleteFlag;
    public bool isNew;

    public int bp => hpBuff + attackBuff + defenseBuff + magicAttackBuff + magicDefenseBuff + speedBuff;

    /// <summary>As a monster's.</summary>
    public long GrowthCode => StateCode.Of(level, limitOverMonsterCount);

    /// <summary>As a monster's.</summary>
    public long WorthCode => StateCode.Of(GrowthCode, totalExp);
}
