/*
 * Checks how the master data cache takes in tables and what it derives from them: monster groups,
 * skill magnitudes, mission groups, typed settings, tip versions and withheld content. Each test
 * fills the tables it needs through the cache's setters or a received answer and then asks the
 * cache. Several fill a table twice, because derived results must follow the new rows.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public class MasterDataTests : CacheTest
{
    [Fact]
    public void A_download_refills_held_lists_and_leaves_the_tables_it_lacks()
    {
        Receive<GetCommonTableApi>("{'commonTables':{'Items':[{'id':1}],'Skills':[{'id':1}]}}");
        // Held across the second download to show that the same list object is refilled, so
        // whoever keeps a reference sees the new rows.
        var skills = Master.Skills;

        // The empty Items list leaves item 1 in place, while Skills is replaced as a whole and
        // skill 1 goes. Of the two rows with id 2 the later wins, hence a hate of 5.
        Receive<GetCommonTableByNamesApi>("{'commonTables':{'Items':[],'Skills':[{'id':2,'hate':1},{'id':2,'hate':5}]}}");

        Assert.NotNull(Master.GetItem(1));
        Assert.Null(Master.GetSkill(1));
        Assert.Same(Master.GetSkill(2), Assert.Single(skills));
        Assert.Equal(5, skills[0].hate);
    }

    [Theory]
    [InlineData(3, new[] { 3, 1, 2, 4 })]
    [InlineData(4, new[] { 4, 3 })]
    [InlineData(9, new[] { 9 })]
    public void A_monsters_group_starts_with_itself(int monsterId, int[] expected)
    {
        (int Group, int Monster)[] members = [(1, 1), (1, 2), (1, 3), (2, 3), (2, 4)];
        // Monster 3 is in both groups: it comes first, then 1 and 2 from group 1 and 4 from group
        // 2, without repeating itself. Monster 9 is in none and stands alone.
        Master.SetMonsterGroup([.. members.Select(member => new MonsterGroupModel { groupId = member.Group, monsterId = member.Monster })]);

        Assert.Equal(expected, Master.GetMonsterGroup(monsterId));
    }

    [Fact]
    public void Magnitudes_round_to_even_and_follow_both_tables()
    {
        // The x and the 99, which has no effect row, are passed over. Skill 2 has no category and
        // does not count, so the 0.9 of effect 5 is missing from the result.
        Master.SetSkills([new() { id = 1, categoryType = 1, effectIds = "0_1_2_3_4_x_99" }, new() { id = 2, effectIds = "5" }]);
        // The third part times 100 is the magnitude: 0.125 gives 12.5 and rounds to the even 12.
        // Both spellings of 0.1 give a single 10, and the option with two parts gives none.
        SetEffects("0_0_0.2", "0_0_0.1", "0_0_0.10", "0_0_0.125", "0_0", "0_0_0.9");
        Assert.Equal([10, 12, 20], Master.GetPassiveSkillEffectMagnitudes(EffectType.Death));

        SetEffects("0_0_0.5");
        Assert.Equal([50], Master.GetPassiveSkillEffectMagnitudes(EffectType.Death));

        Master.SetSkills([]);
        Assert.Empty(Master.GetPassiveSkillEffectMagnitudes(EffectType.Death));

        // An effect's id is its place among the arguments, which is what the skills' effectIds
        // refer to.
        static void SetEffects(params string[] options) =>
            Master.SetEffects([.. options.Select((option, id) => new EffectModel { id = id, type = EffectType.Death, option = option })]);
    }

    [Fact]
    public void Missions_are_grouped_by_what_they_ask_and_found_by_their_quests()
    {
        Master.UpdateMissions([new() { id = 1, actionType = MissionActionType.Quest, condition = "questId_7" }]);

        // This replaces the earlier missions, so quest 7 is no longer a key below. Mission 9 comes
        // twice and the later row wins: with a count of 5 it stands before mission 4 with 10,
        // where 99 would put it last.
        Master.UpdateMissions([Mission(4, 10), Mission(9, 99), Mission(2, 5), Mission(9, 5)]);

        // The key ends with the period and the condition. The required count is not part of it, so
        // missions that differ only in that share a group.
        const string Group = "1-5-2-questId_101,questId_102";
        Assert.Equal([2, 4, 9], Master.GetMissionList().Select(mission => mission.id));
        Assert.Equal([2, 9, 4], Master.GetMissionIdListByMissionGroupId(Group));
        Assert.Equal([101, 102], Master.QuestMissionDic.Keys);
        Assert.Equal([Group], Master.QuestMissionDic[102]);

        static MissionModel Mission(int id, int count) => new()
        {
            id = id,
            type = MissionType.Main,
            actionType = MissionActionType.Quest,
            periodType = 2,
            condition = "questId_101,questId_102",
            requireCount = count,
        };
    }

    [Theory]
    [InlineData(" 42 ", 42, 42, false)]
    [InlineData("1", 1, 1, false)]
    [InlineData("4.2", 0, 4.2f, false)]
    [InlineData("1,500.5", 0, 1500.5f, false)]
    [InlineData("99999999999", 0, 99999999999f, false)]
    [InlineData(" TRUE ", 0, 0, true)]
    public void A_setting_of_another_type_reads_as_nothing(string value, int integer, float number, bool flag)
    {
        // The key comes twice and the first row wins, so the 7 never shows. Blanks round a value
        // are ignored and a float may have thousands separators, but a value that is no int, or
        // too large for one, reads as 0. Only the word true, in any case, is a true flag.
        Master.SetOperationConfigs([new() { key = "it", value = value }, new() { key = "it", value = "7" }]);

        Assert.Equal(integer, Master.GetOperationConfigIntValue("it"));
        Assert.Equal(number, Master.GetOperationConfigFloatValue("it"));
        Assert.Equal(flag, Master.GetOperationConfigBoolValue("it"));
    }

    /// <summary>
    /// The setting alternates versions and start dates, and the clock stands at 2030-01-01 08:00.
    /// Version 4 starts a day later, so 3 is current; a start at exactly 08:00 has begun. The x and
    /// the 5 without a date each cost an error, and an empty setting gives 1.
    /// </summary>
    [Theory]
    [InlineData("", 1, 0)]
    [InlineData("3,2029-12-31,2,2029-01-01,4,2030-01-02", 3, 0)]
    [InlineData("x,2029-01-01,2,2030/01/01 08:00,5", 2, 2)]
    public void The_highest_tips_that_have_started_are_current(string setting, int version, int errors)
    {
        Master.SetOperationConfigs([new() { key = "tips", value = setting }]);

        Assert.Equal((version, errors), (TipVersions.GetCurrent("tips"), Game.Errors.Count()));
    }

    [Theory]
    [InlineData(true, 42, true)]
    [InlineData(true, 43, false)]
    [InlineData(false, 42, false)]
    public void Content_is_withheld_only_abroad(bool isInternational, int id, bool isWithheld)
    {
        Stage.Provide(new GameSettings { IsInternational = isInternational });
        // Type and id must both match: 43 is listed only as an exchange, so the gacha 43 is not
        // withheld. Outside the international setting the list has no effect.
        Master.SetStreamControls(
        [
            new() { type = StreamControlType.Gacha, targetId = "42" },
            new() { type = StreamControlType.Exchange, targetId = "43" },
        ]);

        Assert.Equal(isWithheld, Master.CheckStreamControl(StreamControlType.Gacha, id));
    }
}
