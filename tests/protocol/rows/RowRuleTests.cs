/*
 * Pins the small rules that row models carry: merging, date windows, level caps, experience,
 * ticket costs, filters, stats and party saves. Tests fill only the fields that a rule reads and
 * compare the outcome with worked numbers, without a server or files. Dates are given as wire text
 * and judged against one fixed UTC time. Where many fields have similar names, the tests reach
 * them by reflection, so that a mixed-up or forgotten field shows.
 */
namespace Quillmoor.Server.Tests;

public class RowRuleTests
{
    /// <summary>
    /// Present is Now to the second, which tests the edges of a window. Future lies an hour and a
    /// half ahead, so that rounding of hours becomes visible.
    /// </summary>
    const string Past = "2030-01-01 07:00:00";
    const string Present = "2030-01-01 08:00:00";
    const string Future = "2030-01-01 09:30:00";

    static readonly DateTime Now = new(2030, 1, 1, 8, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void Update_copies_inherited_fields_and_leaves_kept_ones()
    {
        var held = new GachaContentModel { gachaContentGroupId = 1 };

        // The incoming group id 2 must not replace the held 1, while the other two fields are
        // taken over.
        held.Update(new GachaContentModel { gachaContentGroupId = 2, gameObjectId = 7, iconAssetName = "koeda" });

        Assert.Equal((1, 7, "koeda"), (held.gachaContentGroupId, held.gameObjectId, held.iconAssetName));
    }

    /// <summary>
    /// A window includes its start and excludes its end, as the first two rows show for all three
    /// models. An unset date leaves just its own side open for an evolution, opens a quest
    /// altogether even if the other date speaks against it, and closes a login bonus.
    /// </summary>
    [Theory]
    [InlineData(Present, Future, true, true, true)]
    [InlineData(Past, Present, false, false, false)]
    [InlineData("", "", true, true, false)]
    [InlineData("", Past, false, true, false)]
    [InlineData(Future, "", false, true, false)]
    public void Rows_differ_in_what_an_unset_date_means(string start, string end, bool evolution, bool quest, bool loginBonus)
    {
        Assert.Equal(evolution, new EvolutionModel { startAt = start, endAt = end }.IsInDuration(Now));
        Assert.Equal(quest, new QuestModel { startAt = start, endAt = end }.IsDuration(Now));
        Assert.Equal(loginBonus, new LoginBonusModel { startAt = start, endAt = end }.IsDuration(Now));
    }

    /// <summary>
    /// The remark is cut with its brackets, be they ASCII or full-width, and with the space before
    /// them. A name without brackets stays whole.
    /// </summary>
    [Theory]
    [InlineData("Sky's End (Very Hard)", "Sky's End")]
    [InlineData("空の果て（高難度）", "空の果て")]
    [InlineData("Cloud Stair", "Cloud Stair")]
    public void A_place_goes_by_its_name_without_the_remark_of_the_list(string listed, string place)
    {
        var dungeon = new DungeonModel { nameJP = listed, nameEN = listed };
        Assert.Equal((place, place), (dungeon.PlaceJP, dungeon.PlaceEN));
    }

    [Theory]
    [InlineData(Future, true, 2)]
    [InlineData(Past, false, -1)]
    [InlineData("", false, 0)]
    public void A_trade_lock_counts_begun_hours(string until, bool isLimited, int hours)
    {
        // Hours are rounded up: 90 minutes ahead give 2. A lock that ended an hour ago gives -1
        // and not 0, so callers must ask IsLimited whether the lock still holds; an unset one
        // gives 0.
        var monster = new UserMonsterModel { tradeLockedUntil = until };

        Assert.Equal((isLimited, hours), (monster.IsLimited(Now), monster.GetRemainingLimitedAt(Now)));
    }

    /// <summary>
    /// The way from maxLevel 10 to 30 is shared out over maxMonsterCount / needMonsterCount steps.
    /// With 4 / 1 a step is worth 5, so three monsters give 10 + 3 * 5 = 25. With 4 / 2 a step is
    /// worth 10, and three monsters make only one whole step, hence 20. No monsters per step means
    /// no rise and no division by zero, and defaultMax 1 gives 30 at once.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 10, 15)]
    [InlineData(3, 1, 0, 25, 30)]
    [InlineData(4, 1, 0, 30, 30)]
    [InlineData(3, 2, 0, 20, 30)]
    [InlineData(3, 0, 0, 10, 10)]
    [InlineData(0, 1, 1, 30, 30)]
    public void A_stars_cap_rises_evenly_to_thirty(int count, int perStep, int defaultMax, int cap, int nextCap)
    {
        var star = new StarModel { maxLevel = 10 };
        var rule = new LimitOverModel { maxMonsterCount = 4, needMonsterCount = perStep, defaultMax = defaultMax };

        Assert.Equal((cap, nextCap), (star.GetMaxLevel(rule, count), star.GetNextMaxLevel(rule, count)));
    }

    /// <summary>
    /// Only whole steps count, at perRiseLevel each: 3 / 2 is one step, so 40 + 5 = 45. A count of
    /// 9 is first cut to maxMonsterCount 4, which makes two steps and 50. Zero per step leaves the
    /// cap at 40.
    /// </summary>
    [Theory]
    [InlineData(3, 2, 45)]
    [InlineData(9, 2, 50)]
    [InlineData(9, 0, 40)]
    public void A_monsters_cap_rises_with_whole_steps_up_to_the_last(int count, int perStep, int cap)
    {
        var rule = new LimitOverModel { maxMonsterCount = 4, needMonsterCount = perStep, perRiseLevel = 5 };

        Assert.Equal(cap, new MonsterGrowInfoModel { maxLevel = 40 }.GetMaxLevel(rule, count));
    }

    /// <summary>
    /// The gauge of a level is the needExp of the next one, and it must be exceeded, not just
    /// filled. From level 1 with 5 points, 15 more make 20 of 20 and the level stays; 16 more make
    /// 21, which is level 2 with 1 left. With 47 the sum is 52, and 52 - 20 - 30 leaves 2 at level
    /// 3. Points left over at the cap are dropped.
    /// </summary>
    [Theory]
    [InlineData(15, 9, 1, 20)]
    [InlineData(16, 9, 2, 1)]
    [InlineData(47, 9, 3, 2)]
    [InlineData(47, 3, 3, 0)]
    [InlineData(int.MaxValue, 9, 4, 0)]
    public void A_level_takes_one_point_more_than_a_full_gauge(int gained, int cap, int level, int exp)
    {
        // The table ends at level 4, and the null after it must stop the rise even though the cap
        // is 9. The last row also adds int.MaxValue to the 5 points held, which would overflow an
        // int.
        static ILevelModel? Row(int level) => level <= 4 ? new MonsterLevelModel { level = level, needExp = level * 10 } : null;

        Assert.Equal(new LevelProgress(level, exp), new LevelProgress(1, 5).Gain(gained, cap, Row));
    }

    [Theory]
    [InlineData(ElementType.Fire, 950)]
    [InlineData(ElementType.Water, 900)]
    public void Food_of_the_same_element_gives_more(ElementType material, int exp) =>
        Assert.Equal(exp, Feeding.GetExp(ElementType.Fire, material, 1000, new MonsterGrowInfoModel { addExp = 100 }));

    /// <summary>
    /// The sub target 3 is the highest rarity allowed: 3 itself suits and 4 does not.
    /// </summary>
    [Theory]
    [InlineData(ItemEffectTarget.SkillLevel, 3, true)]
    [InlineData(ItemEffectTarget.LimitOver, 4, false)]
    public void An_item_for_a_rarity_suits_that_and_all_below(ItemEffectTarget target, int rarity, bool suits) => Assert.Equal(
        suits, new ItemEffectModel { effectTarget = target, effectSubTarget = 3 }.Suits(new ItemModel(), new MonsterModel { rarity = rarity }));

    /// <summary>
    /// A ticket is worth executeCount draws, so ten draws cost 10 / 5 = 2 tickets at five draws
    /// each. Zero means that tickets cannot pay: three draws a ticket do not divide ten, a ticket
    /// of five is too big for one draw, and a count of zero must not be divided by.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 10)]
    [InlineData(5, 0, 2)]
    [InlineData(10, 0, 1)]
    [InlineData(3, 0, 0)]
    [InlineData(0, 0, 0)]
    public void Tickets_pay_only_for_draws_that_come_out_even(int drawsPerTicket, int forOne, int forTen)
    {
        var gacha = new GachaModel { userGachaTicketItemList = [new() { executeCount = drawsPerTicket }] };

        Assert.Equal((forOne, forTen), (gacha.GetTicketUsagePerOneRoll(), gacha.GetTicketUsagePerTenRoll()));
    }

    /// <summary>
    /// Rarities are bits: 5 and 6 are 16 | 32 = 48, which is the result when nothing was chosen. A
    /// choice keeps only its allowed bits and gains 256, so that choosing 1 leaves 256 alone and
    /// not 0, which would read as no choice. An event without a list leaves the choice as it is.
    /// </summary>
    [Theory]
    [InlineData("5,6", 0, 48)]
    [InlineData("5,6", 32, 32 | 256)]
    [InlineData("5,6", 1, 256)]
    [InlineData("", 3, 3)]
    public void An_event_narrows_the_filters_rarities(string allowed, int choice, int narrowed) =>
        Assert.Equal(narrowed, new EventArenaEventModel { rarity = allowed }.NarrowRarities(choice));

    [Theory]
    [InlineData(0, "hp")]
    [InlineData(1, "attack")]
    [InlineData(2, "defense")]
    [InlineData(3, "magicAttack")]
    [InlineData(4, "magicDefense")]
    [InlineData(5, "speed")]
    public void No_stat_passes_for_another(int place, string stat)
    {
        // Gives a new row with 100 in the one named field. A field that is renamed or missing
        // makes GetField return null, and the test fails there instead of passing on an empty row.
        T Only<T>(string name) where T : new()
        {
            var row = new T();
            typeof(T).GetField(name)!.SetValue(row, 100);
            return row;
        }

        string capital = char.ToUpperInvariant(stat[0]) + stat[1..];
        // What level 100 yields with no stat set. It is subtracted from the other readings at that
        // level, so that only the effect of the one field remains.
        var plain = StatSet.At(100, new UserMonsterModel(), new MonsterModel(), null);
        var raising = MonsterNatureModel.Neutral();
        typeof(MonsterNatureModel).GetField(stat)!.SetValue(raising, 2f);
        // Every entry takes another way from a row to a StatSet. A new way to build one belongs in
        // this list, or its order of stats goes unchecked.
        StatSet[] readings =
        [
            StatSet.Of(Only<UserMonsterModel>(stat)),
            StatSet.Of(Only<MonsterModel>(stat)),
            StatSet.Of(Only<UserStarModel>($"{stat}Buff")),
            StatSet.Of(Only<StarModel>($"max{capital}Buff"), StarModel.MAX_LEVEL),
            StatSet.TalentsOf(Only<UserMonsterModel>($"{stat}Unique")),
            StatSet.BondOf(Only<UserMonsterModel>($"{stat}CorrectionByKizuna")),
            StatSet.At(100, new UserMonsterModel(), Only<MonsterModel>(stat), null) - plain,
            StatSet.At(100, Only<UserMonsterModel>($"{stat}Unique"), new MonsterModel(), null) - plain,
            StatSet.At(100, new UserMonsterModel(), new MonsterModel(), raising) - plain,
        ];
        Assert.Equal(2f, raising.GetFactors()[place]);
        Assert.All(readings, reading =>
        {
            // Only the expected place may be above zero. As the other stats add nothing, the sum,
            // the BP and the highest value must then all equal that one stat.
            Assert.Equal([place], Enumerable.Range(0, StatSet.Count).Where(index => reading[index] > 0));
            Assert.Equal((reading[place], reading[place], reading[place]), (reading.Sum, reading.BP, reading.Highest));
        });
        Assert.Equal(100, Only<UserStarModel>($"{stat}Buff").bp);
        Assert.Equal(100, Only<StarModel>($"max{capital}Buff").GetBpByLevel(StarModel.MAX_LEVEL));
    }

    /// <summary>
    /// 5 of 20 points fill a quarter. At the last rank nothing is required any more, and the zero
    /// must give a full gauge instead of a division by it.
    /// </summary>
    [Theory]
    [InlineData(5, 20, 0.25f)]
    [InlineData(5, 0, 1)]
    public void The_gauge_of_a_rank_fills_up_to_the_next_and_is_full_at_the_last(int exp, int toNext, float filled) =>
        Assert.Equal(filled, new PlayerRankModel { requiredExpToNext = toNext }.RateOf(exp));

    [Fact]
    public void A_copy_of_another_type_keeps_all_that_both_have()
    {
        // Numbers the value fields from 1, so that two swapped fields differ after the copy; enums
        // all get 1, and strings and arrays keep their defaults. Convert.ChangeType cannot make a
        // nullable type, so a row with such a field would throw here.
        static T Filled<T>() where T : new()
        {
            var row = new T();
            foreach (var (index, field) in typeof(T).GetFields().Where(field => !field.IsStatic && field.FieldType.IsValueType).Index())
            {
                var type = field.FieldType;
                field.SetValue(row, type.IsEnum ? Enum.ToObject(type, 1) : Convert.ChangeType(index + 1, type));
            }
            return row;
        }

        var (monster, ticket, party) = (Filled<UserMonsterModel>(), Filled<GachaTicketContentModel>(), Filled<UserMonsterPartyModel>());
        var save = new MonsterPartySaveRequest();
        save.Fill(party);
        (object Row, object Copy)[] copies =
            [(monster, monster.ToUserBattleMonsterModel()), (ticket, ticket.ToGachaContentModel()), (party, save)];
        // Fields are paired by name, and those that only the copy has are passed over. A new field
        // that both types share is therefore covered without a change here.
        Assert.All(copies, pair =>
            Assert.All(pair.Copy.GetType().GetFields(), copied =>
            {
                if (pair.Row.GetType().GetField(copied.Name) is { } field)
                    Assert.Equal(field.GetValue(pair.Row), copied.GetValue(pair.Copy));
            }));
        Assert.Equal(party.equippedUserStarEvolutionMonsterIds, save.equippedUserStarEvolutionMonsterIds);

        // Reading the slots as a list and writing the list back must keep each id in its slot.
        var placed = new UserMonsterPartyModel();
        placed.PlaceMonsters(party.userMonsterIds);
        placed.EquipStars(party.equippedUserStarEvolutionMonsterIds);
        Assert.Equal(party.userMonsterIds, placed.userMonsterIds);
        Assert.Equal(party.equippedUserStarEvolutionMonsterIds, placed.equippedUserStarEvolutionMonsterIds);
    }

    [Fact]
    public void A_nature_names_its_raises_first()
    {
        var nature = MonsterNatureModel.Neutral();
        Assert.Equal("補正無し", nature.GetDispName());

        (nature.attack, nature.speed) = (0.9f, 1.1f);
        // Attack stands before speed in the order of stats, yet the raised speed is named first
        // and the lowered attack after it. Factors of 1 are left out.
        Assert.Equal("SPD x1.1 ATK x0.9", nature.GetDispName());
    }

    [Fact]
    public void A_formation_side_may_have_several_bonuses_or_none()
    {
        // Commas part the bonuses, and an underscore parts the parameter's number from its amount:
        // "1_10" is attack by 10.
        var level = new FormationLevelModel { vanguardEffect = "1_10,2_5" };

        Assert.Equal([(ParameterType.Attack, 10), (ParameterType.Defense, 5)], level.GetFormationSideEffecs(FormationSideType.Vanguard));
        Assert.Empty(level.GetFormationSideEffecs(FormationSideType.Rearguard));
    }

    [Fact]
    public void A_saved_star_stays_only_beside_its_monster()
    {
        var saved = new UserMonsterPartyModel { userMonsterId1 = 1, userMonsterId2 = 2 };
        (saved.equippedUserStarEvolutionMonsterId1, saved.equippedUserStarEvolutionMonsterId2) = (11, 12);
        // The first slot keeps its monster but sends no star, and the second sends star 12 beside
        // a new monster.
        var request = new MonsterPartySaveRequest { userMonsterId1 = 1, userMonsterId2 = 3, equippedUserStarEvolutionMonsterId2 = 12 };

        // Check corrects the request in place. The first slot gets the saved star 11 back because
        // its monster is unchanged; the second loses star 12, which was saved beside monster 2 and
        // not 3.
        request.Check(saved);

        Assert.Equal((11ul, 0ul), (request.equippedUserStarEvolutionMonsterId1, request.equippedUserStarEvolutionMonsterId2));
    }
}
