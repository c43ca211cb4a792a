using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A formation at the level to which the player has raised it: what it is called, and what it does for each place.</summary>
public sealed class PartyFormation
{
    readonly FormationLevelModel? ownLevel;

    // What the screens say of a formation whose level is not in the table.
    readonly FormationLevelModel shownLevel;

    public PartyFormation(FormationModel model)
    {
        Model = model;
        ownLevel = LevelOf(model.id);
        shownLevel = ownLevel ?? LevelOf(FormationModel.FirstId) ?? new();
    }

    public FormationModel Model { get; }
    public int Level => shownLevel.level;
    public string Name => Texts.Get(NameKey(Model.id));
    public string VanguardEffectText => Describe(FormationSideType.Vanguard, "FORMATION_TYPE_VANGUARD");
    public string RearguardEffectText => Describe(FormationSideType.Rearguard, "FORMATION_TYPE_REARGUARD");

    public static string NameKey(int formationId) => $"FORMATION_ID{formationId}";

    public static IEnumerable<PartyFormation> All => Master.GetFormations().Select(model => new PartyFormation(model));

    /// <summary>A party that was never saved stands in the first formation.</summary>
    public static PartyFormation Of(PartyLineup? party) =>
        new(Master.GetFormation(party?.formationId ?? FormationModel.FirstId) ?? Master.GetFormations()[0]);

    /// <summary>The stat that this place has raised.</summary>
    public ParameterType BonusAt(int placeIndex) => MainEffect(Model.GetFormationSide(placeIndex)).Type;

    public int BattlePower(int placeIndex, UserMonsterModel monster, UserStarModel? star = null) =>
        ParameterCalculator.CalculateBpWithFormationApplied(
            Model, ownLevel, placeIndex, StatSet.Of(monster) + (star is null ? default : StatSet.Of(star)));

    static FormationLevelModel? LevelOf(int formationId) =>
        Master.GetFormationLevel(formationId, User.GetUserFormationByFormationId(formationId)?.level ?? 1);

    (ParameterType Type, int Percent) MainEffect(FormationSideType side) => shownLevel.GetFormationSideEffecs(side).FirstOrDefault();

    string Describe(FormationSideType side, string sideKey)
    {
        var (stat, percent) = MainEffect(side);
        return Texts.Format("FORMATION_EFFECT", Texts.Get(sideKey), stat.ToTextString(), percent);
    }
}
