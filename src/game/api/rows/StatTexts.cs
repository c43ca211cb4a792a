namespace Quillmoor.Protocol;

/// <summary>Stats and formation bonuses in the words of the text table.</summary>
public static class StatTexts
{
    public static string ToSortTypeName(this TokenSortType type) => type switch
    {
        TokenSortType.Spd or TokenSortType.IVSpd or TokenSortType.KizunaSpd => Text("STATUS_SPD"),
        TokenSortType.Atk or TokenSortType.IVAtk or TokenSortType.KizunaAtk => Text("STATUS_ATK"),
        TokenSortType.Def or TokenSortType.IVDef or TokenSortType.KizunaDef => Text("STATUS_DEF"),
        TokenSortType.Mat or TokenSortType.IVMat or TokenSortType.KizunaMat => Text("STATUS_MAT"),
        TokenSortType.Mdf or TokenSortType.IVMdf or TokenSortType.KizunaMdf => Text("STATUS_MDF"),
        TokenSortType.Hp or TokenSortType.IVHp or TokenSortType.KizunaHp => Text("STATUS_HP"),
        _ => "",
    };

    public static string VanguardEffectToTextString(this FormationLevelModel level) =>
        Describe("FORMATION_TYPE_VANGUARD", level.castedVanguardEffects);

    public static string RearguardEffectToTextString(this FormationLevelModel level) =>
        Describe("FORMATION_TYPE_REARGUARD", level.castedRearguardEffects);

    static string Describe(string sideKey, (ParameterType Type, int Percent)[] effects) =>
        $"{Text(sideKey)}: {string.Concat(effects.Select(effect => $"{effect.Type.ToTextString()}{effect.Percent}% UP"))}";

    static string Text(string key) => TextStringManager.Instance.GetText(key);
}
