/*
 * Collects users, parties and results into one ReplayData, which grows in place as the battle goes
 * on. Parties can be added without a turn, but results need NextTurn, then NextAction, then
 * AddResult, because each call writes into the turn or action that the last one opened. Master
 * rows are copied along the way, so that names can be told from the replay alone.
 */
namespace Quillmoor.Battle;

/// <summary>Writes one battle down while it is played. A result without an action, or an action without a turn, is not recorded.</summary>
public sealed class ReplayRecorder(IBattleMasters masters)
{
    ReplayTurnData? currentTurnData;
    ReplayActionData? currentActionData;

    public ReplayData ReplayData { get; } = new();

    public void SetAttackUser(string id, string userName, int rate = 0, int crownColor = 0) =>
        ReplayData.AttackUserData = new(id, userName, rate, crownColor);

    public void SetDefenseUser(string id, string userName, int rate = 0, int crownColor = 0) =>
        ReplayData.DefenseUserData = new(id, userName, rate, crownColor);

    /// <summary>Also copies the master rows of the party's monsters and skills.</summary>
    public void AddAttackParty(int partyNo, IEnumerable<BattleCharacter?> units, int formationId, int formationLevel) =>
        ReplayData.AttackPartyDatas.Add(CreateReplayPartyData(partyNo, units, formationId, formationLevel));

    /// <inheritdoc cref="AddAttackParty"/>
    public void AddDefenseParty(int partyNo, IEnumerable<BattleCharacter?> units, int formationId, int formationLevel) =>
        ReplayData.DefensePartyDatas.Add(CreateReplayPartyData(partyNo, units, formationId, formationLevel));

    public void SetAttackParty(PvpUserParty side) => ReplayData.AttackPartyDatas.AddRange(PartiesOf(side));

    public void SetDefenseParty(PvpUserParty side) => ReplayData.DefensePartyDatas.AddRange(PartiesOf(side));

    public void AddMonsterModel(int monsterId)
    {
        // A row is stored once per id, however many units share it. An id without a master row is
        // skipped, and ReplayReader then prints "?" for its name.
        if (ReplayData.MonsterModelDatas.Exists(known => known.Id == monsterId) || masters.GetMonster(monsterId) is not { } row) return;
        ReplayData.MonsterModelDatas.Add(new(
            row.id, row.name, row.nameEN, (int)row.elementType, row.iconAssetName, row.cutInId,
            (int)row.commonAttackType, row.passiveSkillId, row.activeSkillId1, row.activeSkillId2));
    }

    public void AddSkillModel(int skillId)
    {
        if (ReplayData.SkillModelDatas.Exists(known => known.Id == skillId) || masters.GetSkill(skillId) is not { } row) return;
        ReplayData.SkillModelDatas.Add(new(row.id, row.name, row.nameEN));
    }

    public void NextTurn()
    {
        ReplayData.TurnDatas.Add(currentTurnData = new([]));
        // Without this, a result that comes before the next NextAction would land in the last
        // action of the previous turn.
        currentActionData = null;
    }

    /// <summary>
    /// With no turn open, the ?. also skips the assignment in the argument, so currentActionData
    /// stays null and AddResult drops what follows.
    /// </summary>
    public void NextAction() => currentTurnData?.ActionDatas.Add(currentActionData = new([]));

    /// <summary>Also copies the master row of the skill, which may be one that no unit owns.</summary>
    public void AddResult(IResult result)
    {
        // Of copies the hits at this moment, so a result must be complete when it is handed over:
        // hits added to it later don't reach the replay.
        if (currentActionData is null || ReplayResultData.Of(result) is not { } copy) return;
        currentActionData.ResultDatas.Add(copy);
        if (copy is ReplaySkillResult skill) AddSkillModel(skill.SkillId);
        if (copy is ReplayPartySkillResult party) AddSkillModel(party.SkillId);
    }

    /// <summary>
    /// The query is lazy and runs inside AddRange. Creating a party also adds master rows, but to
    /// other lists than the one being extended.
    /// </summary>
    IEnumerable<ReplayPartyData> PartiesOf(PvpUserParty side) =>
        from party in side.PvpBattleParties
        let formation = side.FormationOf(party)
        select CreateReplayPartyData(party.PartyNumber, party.Characters, formation.formationId, formation.level);

    ReplayPartyData CreateReplayPartyData(int partyNo, IEnumerable<BattleCharacter?> units, int formationId, int formationLevel)
    {
        var formation = masters.GetFormation(formationId);
        var bonuses = masters.GetFormationLevel(formationId, formationLevel);
        var members = new List<ReplayMonsterData>();
        // Empty seats are null and dropped here, so a unit's place in the list isn't its seat.
        // FormationIndex keeps that.
        foreach (var unit in units.OfType<BattleCharacter>())
        {
            AddModelsOf(unit);
            int bp = ParameterCalculator.CalculateBpWithFormationApplied(
                formation, bonuses, unit.FormationIndex, unit.OriginalParameter.Stats);
            // The HP stored is the maximum, and ReplayReader starts its count from it.
            members.Add(new(
                unit.BattleId, unit.FormationIndex, unit.MonsterModel.id, unit.MaxHp, unit.LimitOverCount, unit.LimitOverMaxCount,
                unit.Skills.ConvertAll(skill => skill.RecastTurn), bp));
        }
        // The total is the plain sum of the members, whose BP already includes the formation: 1200
        // and 800 give 2000. A party without units gives 0.
        return new ReplayPartyData(partyNo, members, members.Sum(member => member.Bp));
    }

    void AddModelsOf(BattleCharacter unit)
    {
        AddMonsterModel(unit.MonsterModel.id);
        foreach (var skill in unit.Skills) AddSkillModel(skill.SkillId);
        if (unit.PassiveSkill is { } passive) AddSkillModel(passive.SkillId);
    }
}
