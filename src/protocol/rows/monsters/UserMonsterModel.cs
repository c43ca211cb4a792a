namespace Quillmoor.Protocol;

/// <summary>A monster that the player owns.</summary>
[Updatable]
public sealed partial class UserMonsterModel
{
    public ulong id;
    public int monsterId;
    public int level;
    public int effort;
    public int exp;
    public int totalExp;
    public bool isToken;
    [Keep] public int tokenId;
    [Keep] public bool isNew;
    public bool isLock;
    public bool isInMonsterBox;
    public int hp;
    public int bp;
    public int attack;
    public int magicAttack;
    public int magicDefense;
    public int defense;
    public int speed;
    public int hpUnique; // "unique" are the individual values
    public int attackUnique;
    public int magicAttackUnique;
    public int magicDefenseUnique;
    public int defenseUnique;
    public int speedUnique;
    public int size;
    public int nature; // a MonsterNatureModel
    public string createdAt = "";
    public string bornAt = "";
    public string caughtAt = "";
    public int kizunaLevel; // "kizuna" is the bond with the player
    public int hpCorrectionByKizuna;
    public int attackCorrectionByKizuna;
    public int defenseCorrectionByKizuna;
    public int magicAttackCorrectionByKizuna;
    public int magicDefenseCorrectionByKizuna;
    public int speedCorrectionByKizuna;
    public int skillLevel;
    public int limitOverMonsterCount;
    public bool isStar;
    public string tradeLockedUntil = "";

    /// <summary>
    /// It changes with each step of its growth. Experience short of a level, which every battle brings, is not in it, nor is the bond.
    /// </summary>
    public long GrowthCode => StateCode.Of(monsterId, nature, level, skillLevel, limitOverMonsterCount);

    /// <summary>The same for one who is given away: then each point of experience counts.</summary>
    public long WorthCode => StateCode.Of(GrowthCode, totalExp);

    /// <summary>A token monster can't take another form in its first minutes: until then its token is being issued.</summary>
    public bool IsIssued(DateTime now) =>
        !isToken || (now - WireTime.Parse(bornAt))?.Duration() is not { } age || age >= TimeSpan.FromMinutes(10);

    /// <summary>Whether the monster may not be traded yet.</summary>
    public bool IsLimited(DateTime now) => now < WireTime.Parse(tradeLockedUntil);

    /// <summary>The hours until it may be traded, rounded up.</summary>
    public int GetRemainingLimitedAt(DateTime now) => (int)Math.Ceiling(WireTime.Until(tradeLockedUntil, now).TotalHours);

    public UserBattleMonsterModel ToUserBattleMonsterModel() => new()
    {
        id = id,
        monsterId = monsterId,
        level = level,
        hp = hp,
        bp = bp,
        attack = attack,
        magicAttack = magicAttack,
        magicDefense = magicDefense,
        defense = defense,
        speed = speed,
        nature = nature,
        skillLevel = skillLevel,
        limitOverMonsterCount = limitOverMonsterCount,
    };
}
