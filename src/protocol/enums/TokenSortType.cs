/*
 * Sorts token monsters by creation time, bond level or one of six stats, each stat in three
 * variants: total, individual value and bond share. For each named order exactly one of the three
 * IsShow checks holds, so they split the orders between them. StatIn maps all three variants of a
 * stat to the same field, so the caller must pass the StatSet that fits the variant. ToSortColumn
 * does keep the variants apart, with a column name for each.
 */
namespace Quillmoor.Protocol;

/// <summary>The orders of the token-monster search: by stat, by individual value, or by bond bonus.</summary>
public enum TokenSortType
{
    New = 0,
    Spd = 1,
    Atk = 2,
    Def = 3,
    Mat = 4,
    Mdf = 5,
    Hp = 6,
    IVSpd = 7,
    IVAtk = 8,
    IVDef = 9,
    IVMat = 10,
    IVMdf = 11,
    IVHp = 12,
    /// <summary>
    /// Lies between two blocks of stat orders, so a plain range check over the stats takes it in.
    /// </summary>
    KizunaLv = 13,
    KizunaSpd = 14,
    KizunaAtk = 15,
    KizunaDef = 16,
    KizunaMat = 17,
    KizunaMdf = 18,
    KizunaHp = 19,
}

/// <summary>What the token-monster search shows, and asks the server for, in each order.</summary>
public static class TokenSortTypeUtil
{
    /// <summary>
    /// Relies on the numeric order of the members: IVHp (12) and KizunaSpd (14) pass, KizunaLv (13)
    /// does not. A member added between Spd and KizunaHp would count as a stat order without any
    /// change here.
    /// </summary>
    public static bool IsShowParameter(this TokenSortType type) =>
        type is >= TokenSortType.Spd and <= TokenSortType.KizunaHp and not TokenSortType.KizunaLv;

    public static bool IsShowBP(this TokenSortType type) => type == TokenSortType.New;

    public static bool IsShowKizunaLv(this TokenSortType type) => type == TokenSortType.KizunaLv;

    /// <summary>The one of six stats that an order goes by, be it the total, the individual value or the bond's share.</summary>
    public static int StatIn(this TokenSortType type, StatSet stats) => type switch
    {
        TokenSortType.Spd or TokenSortType.IVSpd or TokenSortType.KizunaSpd => stats.Speed,
        TokenSortType.Atk or TokenSortType.IVAtk or TokenSortType.KizunaAtk => stats.Attack,
        TokenSortType.Def or TokenSortType.IVDef or TokenSortType.KizunaDef => stats.Defense,
        TokenSortType.Mat or TokenSortType.IVMat or TokenSortType.KizunaMat => stats.MagicAttack,
        TokenSortType.Mdf or TokenSortType.IVMdf or TokenSortType.KizunaMdf => stats.MagicDefense,
        TokenSortType.Hp or TokenSortType.IVHp or TokenSortType.KizunaHp => stats.Hp,
        TokenSortType.New or TokenSortType.KizunaLv => 0,
    };

    /// <summary>
    /// Has no fallback arm, as in StatIn: a value outside the enum, such as 20, throws a
    /// SwitchExpressionException, so a new order needs an arm in both.
    /// </summary>
    public static string ToSortColumn(this TokenSortType type) => type switch
    {
        TokenSortType.New => "createdAt",
        TokenSortType.Spd => "totalSPD",
        TokenSortType.Atk => "totalATK",
        TokenSortType.Def => "totalDEF",
        TokenSortType.Mat => "totalMAT",
        TokenSortType.Mdf => "totalMDF",
        TokenSortType.Hp => "totalHP",
        TokenSortType.IVSpd => "speedUnique",
        TokenSortType.IVAtk => "attackUnique",
        TokenSortType.IVDef => "defenseUnique",
        TokenSortType.IVMat => "magicAttackUnique",
        TokenSortType.IVMdf => "magicDefenseUnique",
        TokenSortType.IVHp => "hpUnique",
        TokenSortType.KizunaLv => "kizunaLevel",
        TokenSortType.KizunaSpd => "speedCorrectionByKizuna",
        TokenSortType.KizunaAtk => "attackCorrectionByKizuna",
        TokenSortType.KizunaDef => "defenseCorrectionByKizuna",
        TokenSortType.KizunaMat => "magicAttackCorrectionByKizuna",
        TokenSortType.KizunaMdf => "magicDefenseCorrectionByKizuna",
        TokenSortType.KizunaHp => "hpCorrectionByKizuna",
    };
}
