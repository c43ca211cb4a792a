namespace Quillmoor.Protocol;

/// <summary>A kind of star: a monster turned into equipment.</summary>
[Updatable]
public sealed partial class StarModel
{
    public const int MAX_LEVEL = 30;

    /// <summary>What it costs to turn a star back into its monster.</summary>
    public const int RevertGems = 500;

    public int id;
    public string nameJP = "";
    public string nameEN = "";
    public int beforeMonsterId; // the monster it is made from
    public int maxHpBuff;
    public int maxAttackBuff;
    public int maxDefenseBuff;
    public int maxMagicAttackBuff;
    public int maxMagicDefenseBuff;
    public int maxSpeedBuff;
    public int growType;
    public int skillId;
    public int skillFullLimitOverId;
    public string iconAssetName = "";
    public int maxLevel; // without limit-over

    public int GetMaxLevel(LimitOverModel rule, int limitOverMonsterCount) => CapAfter(rule, rule.GetSteps(limitOverMonsterCount));

    /// <summary>The level cap one limit-over step further.</summary>
    [UnusedByGame]
    public int GetNextMaxLevel(LimitOverModel rule, int limitOverMonsterCount) => CapAfter(rule, rule.GetSteps(limitOverMonsterCount) + 1);

    public int GetSkillIdAtCap(int levelCap) => levelCap < MAX_LEVEL ? skillId : skillFullLimitOverId;

    public int GetHpByLevel(int level) => level * maxHpBuff / MAX_LEVEL;
    public int GetAttackByLevel(int level) => level * maxAttackBuff / MAX_LEVEL;
    public int GetDefenseByLevel(int level) => level * maxDefenseBuff / MAX_LEVEL;
    public int GetMagicAttackByLevel(int level) => level * maxMagicAttackBuff / MAX_LEVEL;
    public int GetMagicDefenseByLevel(int level) => level * maxMagicDefenseBuff / MAX_LEVEL;
    public int GetSpeedByLevel(int level) => level * maxSpeedBuff / MAX_LEVEL;

    /// <summary>The sum of the six buffs as they are shown, each rounded down by itself.</summary>
    public int GetBpByLevel(int level) =>
        GetHpByLevel(level) + GetAttackByLevel(level) + GetDefenseByLevel(level)
        + GetMagicAttackByLevel(level) + GetMagicDefenseByLevel(level) + GetSpeedByLevel(level);

    int CapAfter(LimitOverModel rule, int steps)
    {
        if (rule.defaultMax == 1) return MAX_LEVEL;
        int gained = rule.FullSteps == 0 ? 0 : (MAX_LEVEL - maxLevel) * steps / rule.FullSteps;
        return Math.Min(MAX_LEVEL, maxLevel + gained);
    }
}
