/*
 * Fills the static master and user caches with a few rows that refer to each other by id: monsters
 * to species, species to skills, skills to effects. xUnit runs the constructor before every test,
 * so changes to the rows start from the same box again. Derived tests alter monsters through
 * Monster and add new ones through Own. Their expected orders and ids follow from these values, so
 * a change here can break many of them.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>A small box. Species 1 and 2 are one group; monsters 1 to 5 are of their own number's species, 6 is of species 1.</summary>
public abstract class BoxTest : CacheTest
{
    protected BoxTest()
    {
        // Some rows differ in one value so that a filter can tell them apart: stun with a range of
        // 5 or 4, speed with 0.2 or 0.1.
        Master.SetEffects(
        [
            new() { id = 1, type = EffectType.RegisterPoison, maxRange = 5 },
            new() { id = 2, type = EffectType.RegisterStun, maxRange = 5 },
            new() { id = 3, type = EffectType.RegisterStun, maxRange = 4 },
            new() { id = 4, type = EffectType.SpeedUp, maxRange = 2, option = "1_1_0.2" },
            new() { id = 5, type = EffectType.SpeedUp, maxRange = 2, option = "1_1_0.1" },
            new() { id = 6, type = EffectType.Guts, maxRange = 1 },
        ]);
        // Effect 99 has no row on purpose: a skill with an unknown effect must still be read.
        Master.SetSkills(
        [
            new() { id = 1, castTime = 4, categoryType = SkillModel.ActiveCategory },
            new() { id = 2, castTime = 7, categoryType = SkillModel.ActiveCategory },
            new() { id = 11, effectIds = "1_2_4" },
            new() { id = 12, effectIds = "1_3_5_6_99" },
        ]);
        // The Japanese names write their numbers in different ways, 10, 2, 三 and Ⅳ, to test
        // sorting by value. A skill id of 0 means that there is none.
        Master.SetMonsters(
        [
            Species(1, "コガリ10", "Kogari", rarity: 1, ElementType.Fire, attack: 1, active: 1, passive: 11),
            Species(2, "コガリ2", "Homura", rarity: 3, ElementType.Fire, attack: 1, active: 2, passive: 12),
            Species(3, "ウミポ", "umipo", rarity: 4, ElementType.Water, attack: 2, active: 2, passive: 0),
            Species(4, "コガリ 三", "Koeda", rarity: 2, ElementType.Grass, attack: 2, active: 0, passive: 0),
            Species(5, "コガリⅣ", "Yami", rarity: 2, ElementType.Dark, attack: 0, active: 1, passive: 0),
        ]);
        Master.SetMonsterGroup([new() { groupId = 1, monsterId = 1 }, new() { groupId = 1, monsterId = 2 }]);
        Master.SetMonsterNatures([new() { id = 1, attack = 1.1f }]);
        // Monsters 1, 3 and 6 share a BP of 50, so that an order by BP needs its tie breaks.
        User.SetUserMonsters([Own(1, 1, bp: 50), Own(2, 2, 90), Own(3, 3, 50), Own(4, 4, 70), Own(5, 5, 10), Own(6, 1, 50)]);
    }

    /// <summary>
    /// Throws on an unknown id, so a slip in a test fails here and not at some later null.
    /// </summary>
    protected static UserMonsterModel Monster(int id) =>
        User.GetUserMonster((ulong)id) ?? throw new ArgumentOutOfRangeException(nameof(id));

    /// <summary>
    /// Puts the monster in the box, since lists leave out those that are not.
    /// </summary>
    protected static UserMonsterModel Own(int id, int species, int bp = 0) =>
        new() { id = (ulong)id, monsterId = species, bp = bp, level = 1, skillLevel = 1, isInMonsterBox = true };

    static MonsterModel Species(int id, string ja, string en, int rarity, ElementType element, int attack, int active, int passive) =>
        new()
        {
            id = id,
            name = ja,
            nameEN = en,
            rarity = rarity,
            elementType = element,
            isToken = rarity > 3,
            commonAttackType = (CommonAttackType)attack,
            activeSkillId1 = active,
            activeSkillId2 = 2,
            passiveSkillId = passive,
        };
}
