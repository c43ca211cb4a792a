namespace Quillmoor.Server;

/// <summary>What using an item does. One that would change nothing is refused, and kept.</summary>
sealed class ItemUse(Player player, ItemModel item, ItemConsumeRequest request)
{
    readonly ItemEffectModel effect = player.Content.Items.Effects[item.itemEffectId];
    readonly ItemConsumeResponse answer = new();

    MonsterTables Tables => player.Content.Monsters;

    int Strength => (int)Math.Min(int.MaxValue / 2, (double)effect.value * request.amount);

    public ItemConsumeResponse Apply()
    {
        switch (effect.effectTarget)
        {
            case ItemEffectTarget.QuestEnergy: RestoreStamina(); break;
            case ItemEffectTarget.PvpEnergy when request.targetId == (ulong)ArenaPotionType.EventArena:
                answer.userPvpBattleEvents = [RestoreEnergy(Arena.Of(player)).DescribeStanding()];
                break;
            case ItemEffectTarget.PvpEnergy when effect.effectSubTarget == (int)ItemEffectSubTarget.FreeBattle:
                answer.userPvpBattleSeason = RestoreEnergy(Season.Of(player)).DescribeStanding();
                break;
            case ItemEffectTarget.Egg: HatchAnEgg(); break;
            case ItemEffectTarget.MonsterExp: Feed(Target()); break;
            case ItemEffectTarget.SkillLevel: RaiseSkill(Target()); break;
            case ItemEffectTarget.LimitOver: LiftLimit(Target()); break;
            case ItemEffectTarget.ChangeNature: ChangeNature(Target()); break;
            default: throw Wasted();
        }
        return answer;
    }

    static Refusal Wasted() => Refusal.Notify(RefusalCode.ItemWouldBeWasted, "The item would change nothing.");

    UserMonsterModel Target()
    {
        var monster = player.Box.Owned(request.targetId);
        bool suitsAStar = effect.effectTarget is ItemEffectTarget.MonsterExp or ItemEffectTarget.LimitOver;
        if (monster.isStar ? !suitsAStar : !monster.isInMonsterBox) throw Refusal.Invalid("The monster is not in the box.");
        if (!effect.Suits(item, Tables.Species[monster.monsterId])) throw Refusal.Invalid("The item is not for such a monster.");
        player.Box.RequireAsShown(request, [], StarOf(monster)?.GrowthCode ?? monster.GrowthCode);
        return answer.userMonster = monster;
    }

    // A star is addressed by the monster that it was made from.
    UserStarModel? StarOf(UserMonsterModel monster) => player.Stars.FirstOrDefault(star => star.userMonsterId == monster.id);

    void RestoreStamina()
    {
        if (request is { beginsQuest: true, endsBattle: false }) new QuestRun(player).RequireNoneElsewhere();
        var stamina = player.Stamina;
        if (stamina.Current >= stamina.Limit) throw Wasted();
        RequireAsShown(stamina.Current, stamina.Maximum, Stamina.SecondsPerPoint);
        stamina.Set(stamina.Current + effect.PointsRestored(stamina.Maximum) * Math.Min(request.amount, stamina.Limit));
    }

    /// <summary>Else much of what the player agreed to use would be lost. What has come back by itself since doesn't count.</summary>
    void RequireAsShown(int points, int maximum, int secondsPerPoint)
    {
        if (WireTime.Parse(request.endRecoveryEnergyAt) is { } fullAt
            && points > StaminaCalculator.CalculateCurrentStamina(maximum, fullAt, secondsPerPoint, player.Now))
            throw Refusal.Invalid("The gauge has been filled since the player agreed.");
    }

    TLeague RestoreEnergy<TLeague>(TLeague league) where TLeague : League
    {
        // Once no more battles cost any it is of no use, and the next run starts with all of it.
        if (!league.TakesEnergy) throw league.PeriodOver();
        int maximum = league.Terms.MaxEnergy;
        if (league.Energy.Current >= maximum) throw Wasted();
        RequireAsShown(league.Energy.Current, maximum, league.Terms.SecondsPerEnergy);
        league.Energy.Add(effect.PointsRestored(maximum) * Math.Min(request.amount, maximum));
        return league;
    }

    void HatchAnEgg()
    {
        if (request.amount != 1) throw Refusal.Invalid("Eggs hatch one at a time.");
        player.Box.RequireRoom();
        var inside = player.EggField.HatchMonsterAtOnce();
        answer.monster = Tables.Species[inside.Id];
        answer.egg = player.Content.EggOf(inside);
    }

    void Feed(UserMonsterModel monster)
    {
        if (StarOf(monster) is { } star)
        {
            if (star.level >= player.Growth.CapOf(star)) throw Wasted();
            player.Growth.Gain(star, Strength);
            return;
        }
        if (monster.level >= player.Growth.CapOf(monster)) throw Wasted();
        player.Growth.Gain(monster, Strength);
        player.Missions.Count(MissionActionType.GrowMonster, request.amount);
    }

    void RaiseSkill(UserMonsterModel monster)
    {
        if (monster.skillLevel + request.amount > Tables.HighestSkillLevel(monster.monsterId)) throw Wasted();

        monster.skillLevel += request.amount;
        answer.skillLevelSuccess = [.. Enumerable.Repeat((int)SkillLevelSuccessType.Success, request.amount)];
        player.Missions.Count(MissionActionType.SkillLevel, request.amount);
    }

    void LiftLimit(UserMonsterModel monster)
    {
        var rule = Tables.LimitOverOf(monster.monsterId);
        if (monster.limitOverMonsterCount >= rule.maxMonsterCount) throw Wasted();
        int count = (int)Math.Min(rule.maxMonsterCount, monster.limitOverMonsterCount + (long)rule.needMonsterCount * Strength);
        player.Missions.CountLimitOver(rule, monster.limitOverMonsterCount, count);
        monster.limitOverMonsterCount = count;
        StarOf(monster)?.limitOverMonsterCount = monster.limitOverMonsterCount;
    }

    void ChangeNature(UserMonsterModel monster)
    {
        if (request.amount != 1) throw Refusal.Invalid("A nature changes once at a time.");
        monster.nature = player.Box.DrawNature(except: monster.nature);
        player.Growth.UpdateStats(monster);
    }
}
