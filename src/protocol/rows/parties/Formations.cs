namespace Quillmoor.Protocol;

/// <summary>Splits a party's five slots into vanguard and rearguard.</summary>
[Updatable]
public sealed partial class FormationModel
{
    /// <summary>In which a party stands until the player chooses another.</summary>
    public const int FirstId = 1;

    public int id;
    public string name = "";
    public int vanguardNumber;
    public int rearguardNumber;
    public int vanguardHate;
    public int rearguardHate;

    public FormationSideType GetFormationSide(int formationIndex) =>
        formationIndex < vanguardNumber ? FormationSideType.Vanguard : FormationSideType.Rearguard;
}

/// <summary>A formation's bonuses at one level, and what trying for the next one costs.</summary>
[Updatable]
public sealed partial class FormationLevelModel
{
    public int id;
    public int formationId;
    public int level;
    public string vanguardEffect = ""; // such as "1_10,2_5": ParameterType and percentage
    public string rearguardEffect = "";
    [Keep] public int needGoldToTryLevelUp;
    [Keep] public int levelUpSuccessRate;

    public (ParameterType Type, int Percent)[] castedVanguardEffects => ReadEffects(vanguardEffect);
    public (ParameterType Type, int Percent)[] castedRearguardEffects => ReadEffects(rearguardEffect);

    public (ParameterType Type, int Percent)[] GetFormationSideEffecs(FormationSideType side) =>
        side == FormationSideType.Vanguard ? castedVanguardEffects : castedRearguardEffects;

    static (ParameterType, int)[] ReadEffects(string effects) =>
    [
        .. effects.Split(',')
            .Select(effect => PackedList.Integers(effect, '_'))
            .Where(numbers => numbers.Count >= 2)
            .Select(numbers => ((ParameterType)numbers[0], numbers[1])),
    ];
}

/// <summary>A formation that the player owns.</summary>
[Updatable]
public sealed partial class UserFormationModel
{
    public ulong id;
    public int formationId;
    public int level;

    public UserBattleFormationModel ToUserBattleFormationModel() => new() { formationId = formationId, level = level };
}

/// <summary>What a battle needs to know of an owned formation.</summary>
[Updatable]
public sealed partial class UserBattleFormationModel
{
    public int formationId;
    public int level;
}
