/*
 * Builds random but repeatable material for battles. The constructor fills the tables with skills,
 * star rows and monsters from one seed; Start then draws two sides from them with a second seed
 * and returns a context ready to fight. Tables and Rules are shared by all battles of an instance,
 * so only the context is new each time.
 */
namespace Quillmoor.Tests;

/// <summary>Parties and skills that no designer would make: every effect type, with any target, range and amount.</summary>
sealed class RandomBattle
{
    const int SkillCount = 600;

    public RandomBattle(int seed)
    {
        var chance = new Chance(seed);
        for (int i = 0; i < SkillCount; i++)
        {
            // A skill gets one to three effects, since the upper end of Range is not drawn.
            var skill = Masters.AddSkill([.. Enumerable.Range(0, chance.Range(1, 4)).Select(_ => Effect(chance))]);
            (skill.castTime, skill.categoryType) = (chance.Range(0, 4), chance.Range(1, 3));
            Masters.Stars.Add(new() { beforeMonsterId = 1, skillId = skill.id, iconAssetName = "star" });
            // The monster may name skills that later rounds have yet to add, so the tables are
            // complete only after the loop.
            Outfit(Masters.AddMonster(), chance);
        }
        // Random rows can be faulty, so reported problems are dropped here instead of failing a
        // test.
        Rules = new Rulebook(Masters, _ => { });
    }

    public TestMasters Masters { get; } = new();
    public Rulebook Rules { get; }

    public static int AnySkill(IBattleChance chance) => chance.Range(5, SkillCount);

    /// <summary>
    /// The same source of chance draws the sides and then serves the fight, so one more draw
    /// anywhere changes the battle of a given seed. Seeds divisible by 3 use the recast by turn.
    /// </summary>
    public BattleContext Start(int seed)
    {
        var chance = new SeededChance(seed);
        var context = new BattleContext(Rules, chance) { LimitTeamTurn = chance.Range(1, 25), IsSkillRecastByTurn = seed % 3 == 0 };
        // Counting down from 0 to 4 fills one to five slots without a gap, and slot 0 is always
        // taken.
        for (int slot = chance.Range(0, 5); slot >= 0; slot--)
        {
            var owned = new UserBattleMonsterModel
            {
                hp = chance.Range(1, 400),
                attack = chance.Range(0, 200),
                defense = 90,
                magicAttack = 120,
                speed = chance.Range(0, 200),
                skillLevel = chance.Range(1, 4),
            };
            var star = new UserStarModel { starEvolutionMonsterId = chance.Range(0, SkillCount) };
            context.AddCharacter(BattleSide.Player, new() { formationId = 1 }, slot, AnyMonster(chance), owned, star);
        }
        for (int slot = chance.Range(0, 5); slot >= 0; slot--)
            context.AddCharacter(BattleSide.Enemy, 1, 1, slot, AnyMonster(chance), chance.Range(1, 100), null);
        // Must follow both loops, because it enters the characters present at this moment.
        context.AddAllPartyCharacter(context.GetCharacters());
        return context;
    }

    MonsterModel AnyMonster(IBattleChance chance) => Masters.Monsters[chance.Range(0, SkillCount)];

    static EffectModel Effect(Chance chance)
    {
        var type = Enum.GetValues<EffectType>().RandamElement(chance);
        int turns = chance.Range(0, 4);
        string amount = new[] { "0", "0.1", "0.5", "1", "2.5" }.RandamElement(chance);
        // These types read a bare amount, the others turns before it: 2, 1 more and 0.5 give
        // 2_3_0.5. Zero turns can occur as well.
        bool startsWithAmount =
            type.ToString().EndsWith("Attack") || type is EffectType.CommonHeal or EffectType.OverHeal or EffectType.CommonRevive;
        // Targets 1 and 2 stand twice in the list, so each is drawn two times in eight and the
        // rarer ones once.
        int target = new[] { 1, 1, 2, 2, 3, 4, 10102, 40101 }.RandamElement(chance);

        var effect = Effects.Of(type, startsWithAmount ? amount : $"{turns}_{turns + chance.Range(0, 3)}_{amount}", target);
        effect.maxRange = chance.Range(1, 6);
        effect.count = chance.Range(1, 4);
        // Goes from 50 to 129, so some effects may miss and others exceed a hundred.
        effect.hitRate = chance.Range(50, 130);
        effect.attackType = chance.Range(1, 3);
        return effect;
    }

    /// <summary>
    /// Fixed base stats keep the fights comparable; chance picks speed, element, attack type and
    /// skills. The moderate rates let critical hits, blocks and weak points occur without ruling
    /// every blow.
    /// </summary>
    static void Outfit(MonsterModel monster, Chance chance)
    {
        monster.hp = 200;
        monster.attack = 100;
        monster.defense = 70;
        monster.magicAttack = 100;
        monster.speed = chance.Range(1, 150);
        monster.elementType = (ElementType)chance.Range(0, 6);
        monster.commonAttackType = (CommonAttackType)chance.Range(1, 3);
        monster.criticalRate = 20;
        monster.blockRate = 20;
        monster.weakPointAttackRate = 30;
        monster.passiveSkillId = chance.Range(5, SkillCount);
        monster.activeSkillId1 = chance.Range(5, SkillCount);
        monster.activeSkillId2 = chance.Range(5, SkillCount);
    }
}
