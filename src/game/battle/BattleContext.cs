namespace Quillmoor.Battle;

/// <summary>The whole state of one battle: who is on the field, whose turn it is, and what has happened and is not yet shown.</summary>
public sealed class BattleContext(Rulebook rules, IBattleChance chance)
{
    readonly List<BattleCharacter> units = [];
    readonly List<BattleCharacter> allParties = [];
    readonly List<int> order = [];
    int orderIndex;

    public Rulebook Rules { get; private set; } = rules;
    public IBattleChance Chance => chance;
    public Queue<IResult> ResultQueue { get; } = [];
    public Queue<PassiveEffectReserve> PassiveEffectReserveQueue { get; } = [];

    /// <summary>Completed passes over the action order. It runs on from wave to wave.</summary>
    public int TeamTurn { get; private set; }
    public int LimitTeamTurn { get; set; } = int.MaxValue;
    public bool IsLimitTeamTurn => TeamTurn >= LimitTeamTurn;
    public bool IsTeamTurnAdvanced { get; private set; }

    /// <summary>The rules of PvP and the arena: skills charge once a team turn, in all parties, and death countdowns carry over.</summary>
    public bool IsSkillRecastByTurn { get; set; }
    public bool IsBoss { get; set; }

    /// <summary>The player has been asked whether the acting unit may use its skill.</summary>
    public bool IsSkillManual { get; set; }
    public bool IsSkillConfirmYes { get; set; }

    /// <summary>The skill that the question was about: a yes means this one, whatever else is ready.</summary>
    public Skill? AskedSkill { get; set; }

    /// <summary>The largest single damage that an enemy took.</summary>
    public int MaxDamage { get; set; }

    /// <summary>All damage dealt to a challenge boss, and the same by the battle id of the player's unit that dealt it.</summary>
    public int SumDamage { get; set; }
    public Dictionary<int, int> DamageDic { get; } = [];

    /// <summary>The script of a challenge boss: the rows for <see cref="CurrentWaveId"/> say what it casts in which turn.</summary>
    public IReadOnlyList<QuestWaveTurnSkillModel> TurnSkills { get; set; } = [];
    public int CurrentWaveId { get; set; }

    internal WorkingLists Lists { get; } = new();

    /// <summary>The field as the rules walk it: a list, since walking an interface leaves garbage.</summary>
    internal List<BattleCharacter> Field => units;
    internal List<BattleCharacter> AllParties => allParties;

    public BattleCharacter AddCharacter(
        BattleSide battleSide, UserBattleFormationModel? userFormation, int formationIndex,
        MonsterModel monster, UserBattleMonsterModel userMonster, UserStarModel? userStar) =>
        AddCharacter(CreateCharacter(battleSide, 0, userFormation, formationIndex, monster, userMonster, userStar));

    public BattleCharacter AddCharacter(
        BattleSide battleSide, int waveNo, int formationId, int formationIndex,
        MonsterModel monster, int level, EnemyParameterAdjustModel? enemyParameterAdjust) =>
        AddCharacter(BattleCharacterFactory.CreateWild(
            Rules, new Seat(battleSide, waveNo, formationIndex), formationId, monster, level, enemyParameterAdjust));

    /// <summary>A wave's enemies step onto the field.</summary>
    /// <param name="areChallengeBosses">They lose no health, follow the wave's script, and keep their charge to themselves.</param>
    public void AddWave(WaveInfoModel wave, bool areChallengeBosses)
    {
        var row = wave.questWave;
        IsBoss = wave.bossWaveFlag;
        CurrentWaveId = row.id;
        foreach (var (index, enemy) in wave.enemies.Index())
        {
            if (Rules.FindMonster(enemy.monsterId) is not { } monster) continue;
            var adjustment = wave.enemyParameterAdjusts.FirstOrDefault(adjust => adjust.id == enemy.enemyParameterAdjustId);
            int slot = areChallengeBosses ? row.GetFormationIndex(enemy.id) : index;
            var unit = AddCharacter(BattleSide.Enemy, row.waveNumber, row.formationId, slot, monster, enemy.level, adjustment);
            if (areChallengeBosses) unit.BecomeChallengeBoss(row.GetEnemyIdIndex(enemy.id));
        }
    }

    public BattleCharacter AddCharacter(BattleCharacter battleCharacter)
    {
        units.Add(battleCharacter);
        return battleCharacter;
    }

    /// <summary>A unit of a numbered party, which is not on the field until it is added.</summary>
    public BattleCharacter CreateCharacter(
        BattleSide battleSide, int partyNumber, UserBattleFormationModel? userFormation, int formationIndex,
        MonsterModel monster, UserBattleMonsterModel userMonster, UserStarModel? userStar) =>
        BattleCharacterFactory.CreateOwned(
            Rules, new Seat(battleSide, partyNumber, formationIndex), userFormation, monster, userMonster, userStar);

    /// <summary>Makes the units of waiting parties known, so that their skills charge too. Empty slots are left out.</summary>
    public void AddAllPartyCharacter(IEnumerable<BattleCharacter?> waiting) => allParties.AddRange(waiting.OfType<BattleCharacter>());

    public void Reset(BattleSide side = BattleSide.Enemy) => units.RemoveAll(unit => unit.BattleSide == side);

    public void ResetAllPartyCharacter() => allParties.Clear();

    /// <summary>For another battle on the same field. The damage goes too: it is reported to the server with each one.</summary>
    /// <param name="rules">Those of the present master tables, which may have changed since the last one.</param>
    public void Restart(Rulebook rules)
    {
        Rules = rules;
        StartTeamTurn(0);
        SumDamage = 0;
        MaxDamage = 0;
        DamageDic.Clear();
    }

    public void StartTeamTurn(int teamTurn) => TeamTurn = teamTurn;

    public IReadOnlyList<BattleCharacter> GetCharacters() => units;

    [UnusedByGame] public IReadOnlyList<BattleCharacter> GetAllCharacters() => allParties;

    public IEnumerable<BattleCharacter> GetFriendCharacters(BattleSide battleSide) => units.Where(unit => unit.BattleSide == battleSide);

    public IEnumerable<BattleCharacter> GetOpponentCharacters(BattleSide battleSide) => units.Where(unit => unit.BattleSide != battleSide);

    public BattleCharacter? GetCharacter(int battleId)
    {
        foreach (var unit in units)
            if (unit.BattleId == battleId) return unit;
        return null;
    }

    /// <summary>The unit that acts next; null when it has left the field or the order has run out.</summary>
    public BattleCharacter? GetOrderCharacter() => IsEndTeamTurn() ? null : GetCharacter(order[orderIndex]);

    public bool HasSurvivor(BattleSide side)
    {
        foreach (var unit in units)
            if (unit.BattleSide == side && !unit.IsDead) return true;
        return false;
    }

    public int GetPlayerTotalBP() => (allParties.Count > 0 ? allParties : units)
        .Where(unit => unit.BattleSide == BattleSide.Player)
        .Sum(unit => unit.OriginalParameter.Bp);

    public int GetTurnSkillId(int waveId, int turn, int enemyIdIndex) =>
        TurnSkills.FirstOrDefault(row => row.questWaveId == waveId && row.turn == turn && row.enemyId == enemyIdIndex)?.skillId ?? 0;

    /// <summary>Fixes the order for a whole team turn: who falls keeps the place, who is revived waits for the next one.</summary>
    public void CalcurateOrder()
    {
        var standing = Lists.Candidates.Clear();
        foreach (var unit in units)
            if (!unit.IsDead) standing.Add(unit);
        standing.SortBy(static unit => unit.BattleId).SortBy(static unit => -unit.OrderSpeed);

        order.Clear();
        foreach (var unit in standing) order.Add(unit.BattleId);
        orderIndex = 0;
    }

    public void NextOrder() => orderIndex++;

    /// <summary>Whether nobody has acted yet in this team turn, whichever it is.</summary>
    public bool IsFirstTeamTurn() => orderIndex == 0;

    public bool IsEndTeamTurn() => orderIndex >= order.Count;

    /// <summary>Counts once for each pass, though both the end of the order and the end of a battle ask for it.</summary>
    public void NextTeamTurn()
    {
        if (IsTeamTurnAdvanced) return;
        TeamTurn++;
        CalcurateOrder();
        IsTeamTurnAdvanced = true;
    }

    public void ResetIsTeamTurnAdvanced() => IsTeamTurnAdvanced = false;

    /// <summary>Forgets what the units of a leaving party did and is not yet shown.</summary>
    public void RemoveResultQueue(IReadOnlyCollection<int> removeBattleIds)
    {
        for (int left = ResultQueue.Count; left > 0; left--)
        {
            var result = ResultQueue.Dequeue();
            bool stays = result switch
            {
                SkillResult skill => !removeBattleIds.Contains(skill.OwnerBattleId),
                PassiveResult passive => !removeBattleIds.Contains(passive.OwnerBattleId),
                _ => result is PartySkillResult or PartyChangeResult,
            };
            if (stays) ResultQueue.Enqueue(result);
        }
    }

    internal void ReserveEnter(PassiveEffectBase effect, bool isAddEffect = false) =>
        PassiveEffectReserveQueue.Enqueue(new(PassiveEffectReserve.ReserveType.Enter, effect, isAddEffect));

    internal void ReserveExit(PassiveEffectBase effect) =>
        PassiveEffectReserveQueue.Enqueue(new(PassiveEffectReserve.ReserveType.Exit, effect));

    /// <summary>Records that a passive effect of the unit took a hand, without any hit of its own.</summary>
    internal void Announce(BattleCharacter unit, PassiveEffectType type, bool isEventBonus = false) =>
        ResultQueue.Enqueue(new PassiveResult(unit.BattleId, type, PassiveResultTiming.Execute, [], IsEventBonus: isEventBonus));
}
