/*
 * Builds short labels from the text table, for sorting monsters and for the bonuses of a formation
 * level. Both effect methods share Describe, which names each stat through ToTextString and joins
 * the results behind the label of the side.
 */
namespace Quillmoor.Protocol;

/// <summary>Stats and formation bonuses in the words of the text table.</summary>
public static class StatTexts
{
    /// <summary>
    /// The plain, IV and Kizuna variants of a stat share one label. There is no default arm, so a
    /// new sort type needs one here, or the switch throws when it meets it.
    /// </summary>
    public static string ToSortTypeName(this TokenSortType type) => type switch
    {
        TokenSortType.Spd or TokenSortType.IVSpd or TokenSortType.KizunaSpd => Texts.Get("STATUS_SPD"),
        TokenSortType.Atk or TokenSortType.IVAtk or TokenSortType.KizunaAtk => Texts.Get("STATUS_ATK"),
        TokenSortType.Def or TokenSortType.IVDef or TokenSortType.KizunaDef => Texts.Get("STATUS_DEF"),
        TokenSortType.Mat or TokenSortType.IVMat or TokenSortType.KizunaMat => Texts.Get("STATUS_MAT"),
        TokenSortType.Mdf or TokenSortType.IVMdf or TokenSortType.KizunaMdf => Texts.Get("STATUS_MDF"),
        TokenSortType.Hp or TokenSortType.IVHp or TokenSortType.KizunaHp => Texts.Get("STATUS_HP"),
        TokenSortType.New or TokenSortType.KizunaLv => "",
    };

    public static string VanguardEffectToTextString(this FormationLevelModel level) =>
        Describe("FORMATION_TYPE_VANGUARD", level.castedVanguardEffects);

    public static string RearguardEffectToTextString(this FormationLevelModel level) =>
        Describe("FORMATION_TYPE_REARGUARD", level.castedRearguardEffects);

    static string Describe([TextKey] string sideKey, (ParameterType Type, int Percent)[] effects)
    {
        // A type that ToTextString doesn't know still gets its entry, with an empty name beside
        // the percentage. With no effects at all, only the side's label and the colon remain.
        var bonuses = effects.Select(effect => Texts.Format("FORMATION_STAT", effect.Type.ToTextString(), effect.Percent));
        return $"{Texts.Get(sideKey)}: {string.Join(' ', bonuses)}";
    }
}
