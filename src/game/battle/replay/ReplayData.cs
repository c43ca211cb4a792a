namespace Quillmoor.Battle;

/// <summary>A battle as it was played: who took part, and every result, by turn and by action.</summary>
public sealed class ReplayData
{
    public List<ReplayMonsterModelData> MonsterModelDatas { get; init; } = [];
    public List<ReplaySkillModelData> SkillModelDatas { get; init; } = [];
    public ReplayUserData AttackUserData { get; set; } = new("", "");
    public ReplayUserData DefenseUserData { get; set; } = new("", "");
    public List<ReplayPartyData> AttackPartyDatas { get; init; } = [];

    /// <summary>In a quest, one for each wave.</summary>
    public List<ReplayPartyData> DefensePartyDatas { get; init; } = [];
    public List<ReplayTurnData> TurnDatas { get; init; } = [];
}

/// <summary>What a replay keeps of a monster's master row.</summary>
public sealed record ReplayMonsterModelData(
    int Id, string Name, string NameEN, int ElementType, string IconAssetName, int CutInId,
    int CommonAttackType, int PassiveSkillId, int ActiveSkillId1, int ActiveSkillId2);

/// <summary>What a replay keeps of a skill's master row.</summary>
public sealed record ReplaySkillModelData(int Id, string Name, string NameEN);

/// <summary>One side of the battle: a player or a quest.</summary>
public sealed record ReplayUserData(string Id, string UserName, int Rate = 0, int CrownColor = 0);

/// <summary>A party, or a wave by its number.</summary>
public sealed record ReplayPartyData(int PartyNo, List<ReplayMonsterData> MonsterDatas, int TotalBp);

/// <summary>A unit as it entered the battle.</summary>
public sealed record ReplayMonsterData(
    int BattleId, int FormationIndex, int MonsterId, int Hp, int LimitOver, int LimitOverMax, List<int> CastTimes, int Bp);

/// <summary>One unit's turn in a quest, a whole team turn in PvP.</summary>
public sealed record ReplayTurnData(List<ReplayActionData> ActionDatas);

/// <summary>The results that were shown in one go.</summary>
public sealed record ReplayActionData(List<ReplayResultData> ResultDatas);
