using System.Text.RegularExpressions;

namespace Quillmoor.Server.Tests;

public sealed class ContentCheckTests
{
    static readonly DateTimeOffset Now = new(2030, 1, 1, 8, 0, 0, TimeSpan.Zero);

    [Fact]
    public void The_games_tables_are_sound() =>
        Assert.Equal("", string.Join('\n', ContentCheck.Run(Path.Combine(AppContext.BaseDirectory, "content"), Now)));

    [Theory]
    [InlineData("Lottery.csv", "first,5,20,", "first,5,25,", "add up to 105")]
    [InlineData("Lottery.csv", "137 | 138", "137 | 10", "Monster:10 1 is of rarity 1, not 5")]
    [InlineData("Lottery.csv", "world_tree,1,27,,10", "world_tree,1,27,,Gold 500", "no place for Gold 500")]
    [InlineData("Lottery.csv", "137 | 138", "137 *x | 138", "'137 *x' is not like '12'")]
    [InlineData("TokenSupply.csv", "118,100,64", "118,100,", "token monster 118 needs an ordinary monster")]
    [InlineData("Gacha.csv", "moor_ceiling", "moor_roof", "there is no lottery 'moor_roof'")]
    [InlineData("Gacha.csv", "Gem 100,first", "Gem 101,first", "the tour needs")]
    [InlineData("Gacha.csv", "Gem 100,wish,", "Gem 100,wish,moor_tenth", "can't tell of wishes")]
    [InlineData("LoginBonus.csv", "Item:9 1", "Item:99 1", "there is no item 99")]
    [InlineData("LoginBonus.csv", "year.closes", "tomorrow", "'tomorrow' is no date")]
    [InlineData("LoginBonus.csv", "year.closes", "yaer.closes", "the calendar has no event 'yaer'")]
    [InlineData("Exchange.csv", "festival.ends", "festival.ends+1d", "lies outside its run")]
    [InlineData("Exchange.csv", "Item:7 1,Item:6 10", "Item:7 1,Item:6/7 10", "a choice is among monsters")]
    [InlineData("Exchange.csv", "Item:7 1,Item:6 10", "Item:7 1,Item:6 1/2", "'Item:6 1/2' is not like 'Gold 120'")]
    [InlineData("Exchange.csv", "Item:4 1,Gold 3000,3", "Item:2 1,Gold 3000,0", "of its stamina, most of it through Gold")]
    [InlineData("Item.csv", "Stamina Drop,1", "Stamina Drop,99", "there is no item effect 99")]
    [InlineData("Lottery.csv", "feather,2,30,,Item:6 5", "feather,2,30,,Item:2 1", "of its stamina")]
    [InlineData("Calendar.csv", "7d,,7d", "6h,,12h", "once a day at most")]
    [InlineData("Calendar.csv", "13d12h,12h", "13d12h,13h", "a run must have ended when the next opens")]
    [InlineData("Calendar.csv", "picnic,2026-01-17 15:00", "picnic,2026-01-17 15:30", "on the full hour")]
    [InlineData("Exchange.csv", "festival.ends", "festival.ends-30m", "is no full hour")]
    [InlineData("PlayerRank.csv", "\n100,0,", "\n100,7055,", "the last rank takes 0 experience")]
    [InlineData("Mission.csv", "Gem 3000", "Jewel 3000", "is not like 'Gold 120'")]
    [InlineData("Mission.csv", "120,Gem 3000", "9999,Gem 3000", "requireCount")]
    [InlineData("Mission.csv", "MissionActionType.MakeStar", "MissionActionType.Evolve", "no mission leads to MakeStar")]
    [InlineData("Quest.csv", "Monster:1383 1", "Monster:1 1", "no player can obtain it")]
    [InlineData("Quest.csv", "majotake.png,2,4,870", "majotake.png,1,4,870", "quest 7 is marked easier than the one before it")]
    [InlineData("Dungeon.csv", "dunes.png,91", "dunes.png,100", "dungeon 9 stands before 1")]
    [InlineData("Evolution.csv", "Asanagi,10,11", "Asanagi,10,12", "no player can obtain it")]
    [InlineData("Gacha.csv", "Gem:99 100", "Gem:98 100", "no player can pay Gem:98 100")]
    [InlineData("Gacha.csv", "moor_ceiling", "moor_tenth", "nothing draws from it")]
    [InlineData("Item.csv", "Stamina Drop,1", ",1", "nameEN is missing")]
    [InlineData("ItemEffect.csv", "PvpEnergy,3,ItemEffectSubTarget.FreeBattle", "PvpEnergy,3,", "effectSubTarget 0 doesn't go with PvpEnergy")]
    [InlineData("ItemEffect.csv", "ItemEffectTarget.MonsterExp,200,", "ItemEffectTarget.Egg,1,", "and no more")]
    [InlineData("Mission.csv", "Gem 3000", "Gem:3000", "An amount stands behind a space")]
    [InlineData("Mission.csv", ",questId_1,", ",1,", "a condition names quests")]
    [InlineData("Lottery.csv", "Gold 500", "Gem 500", "can show Gem 500")]
    [InlineData("Monster.csv", "ElementType.Grass,8,1", "ElementType.Grass,8,", "commonAttackType: the cell is empty")]
    [InlineData("Monster.csv", "ElementType.Grass,8,1", "\"ElementType.Water,Fire\",8,1", "'ElementType.Water,Fire' is none of")]
    [InlineData("Quest.csv", ",1580,10,2", ",1580,,2", "limitTurnCount is 0")]
    [InlineData("Quest.csv", "summit_front,Gold 300 |", "summit_front,Gem 5 |", "a quest's result has no place for Gem 5")]
    [InlineData("QuestWaveTurnSkill.csv", "121,1,1,2,", "121,1,1,0,", "turn is 0")]
    [InlineData("Calendar.csv", "picnic,2026-01-17 15:00", "picnic,01/02/2026 15:00", "is not like '2030-01-31 15:00'")]
    [InlineData("Dungeon.csv", ",2,1.5,", ",2,150,", "a campaign, which multiplies, is 150")]
    [InlineData("Mission.csv", "Evolve a monster,", "Evolve a monster,171", "it waits for itself")]
    [InlineData("QuestWave.csv", "16@2 | 143@2", "16@0 | 143@2", "level must be 1 or more")]
    [InlineData("MatchReward.csv", "Monster:76 1 @20%", "Monster:76 1 @200%", "at most 100%")]
    [InlineData("Dungeon.csv", "picnic.closes,picnic.ends", "picnic.closes,picnic.opens", "can't come before closeAt")]
    [InlineData("Effect.csv", "5,5,1000,0.12,VFXCure", "5,5,1000,0.2,VFXCure", "a description says 12")]
    [InlineData("EvolutionMaterial.csv", "\n1,1,3,4", "", "it has no price")]
    [InlineData("Exchange.csv", "Item:12 60,1", "Item:12 60,-1", "limitCount is negative")]
    [InlineData("Gacha.csv", "moor_tenth,50,", "moor_tenth,60,", "doesn't say 60")]
    [InlineData("ItemEffect.csv", "QuestEnergy,10,", "QuestEnergy,15,", "doesn't say 15")]
    [InlineData("Lottery.csv", "137 | 138", "137 | 137 | 138", "Monster:137 1 stands in it twice")]
    [InlineData("Mission.csv", "den.closes,竜の寝床で5回勝つ", "den.closes,竜の寝床で3回勝つ", "doesn't say 5")]
    [InlineData("Mission.csv", "den.closes,竜の寝床で5回勝つ,Win 5", "den.closes,竜の寝床で5回勝つ,竜の寝床で5", "there is Japanese in nameEN")]
    [InlineData("Monster.csv", "\n2,2,", "\n2,1,", "another monster has it")]
    [InlineData("MonsterGrowInfo.csv", "20,30", "20,2147483647", "lacks some of the levels 1 to")]
    [InlineData("MonsterNature.csv", "Hasty,1,1,0.9", "Hasty,1,0,0.9", "each stat needs a factor")]
    [InlineData("MonsterNature.csv", "1,1,1,4", "1,1,1,-4", "appearRate is negative")]
    [InlineData("MonsterGroup.csv", "\n62,154", "", "has its two forms in no group together")]
    [InlineData("Quest.csv", ",1,970,picnic", ",1,971,picnic", "another quest of its dungeon has its displayPriority")]
    [InlineData("Quest.csv", ",1,970,picnic.opens,picnic.closes", ",1,970,festival.opens,festival.closes", "within those of its dungeon")]
    [InlineData("QuestSpecialDrop.csv", "picnic.opens,picnic.closes", "festival.opens,festival.closes", "within those of its quest")]
    [InlineData("Mission.csv", "5,Gem 100,den.opens,den.closes", "5,Gem 100,picnic.opens,picnic.closes", "within those of one of its quests")]
    [InlineData("Skill.csv", ",2490_2491_", ",2490 | 2491_", "it must join numbers by _")]
    [InlineData("EvolutionItem.csv", "\n16,", "\n17,a,a,1,1,a.png,a,a\n16,", "it has no use")]
    [InlineData("OperationConfig.csv", "\"1,10,30\"", "\"1,10,999\"", "there is no quest 999")]
    [InlineData("OperationConfig.csv", "\"54,1383\"", "\"54,138e\"", "'138e' is no number of a monster")]
    [InlineData("OperationConfig.csv", "24,1,2020", "25,1,2020", "no setting quest_clear_tutorial_assets_id25_v1")]
    public void A_mistake_is_found(string table, string before, string after, string finding)
    {
        using var folder = new TemporaryFolder();
        folder.CopyTablesWith(table, before, after);
        Assert.Contains(ContentCheck.Run(Path.Combine(folder.Path, "content"), Now), mistake => mistake.Contains(finding));
    }

    [Theory]
    [InlineData("PlayerRank", "the tour needs rank 1")]
    [InlineData("Egg", "there is no egg of rarity 1")]
    [InlineData("Quest", "the dungeon has no quest")]
    public void So_is_a_table_without_rows(string table, string finding)
    {
        using var folder = new TemporaryFolder();
        folder.CopyTablesWith("", "", "");
        string file = Path.Combine(folder.Path, "content", "tables", table + ".csv");
        File.WriteAllText(file, File.ReadLines(file).First());
        Assert.Contains(ContentCheck.Run(Path.Combine(folder.Path, "content"), Now), mistake => mistake.Contains(finding));
    }

    // Who reads that page adds them as they stand.
    [Fact]
    public void The_examples_of_the_page_about_content_are_sound()
    {
        using var folder = new TemporaryFolder();
        folder.CopyTablesWith("", "", "");
        string page = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "docs", "content.md"));
        foreach (Match example in Regex.Matches(page, @"^    (?<table>tables/\w+\.csv) +(?<row>.+)$", RegexOptions.Multiline))
        {
            string table = Path.Combine(folder.Path, "content", example.Groups["table"].Value), row = example.Groups["row"].Value;
            // Somebody may have done so already.
            if (!File.ReadLines(table).Contains(row)) File.AppendAllText(table, row + "\n");
        }
        Assert.Equal("", string.Join('\n', ContentCheck.Run(Path.Combine(folder.Path, "content"), Now)));
    }

    // A merge keeps both versions of a changed line, and the game would show the first.
    [Fact]
    public void No_text_key_stands_twice()
    {
        var rows = File.ReadLines(Path.Combine(AppContext.BaseDirectory, "content", "texts.csv")).Where(line => line.Contains(','));
        Assert.Distinct(rows.Select(row => row.Split(',')[0]));
    }

    [Fact]
    public void Each_of_the_servers_own_error_codes_has_a_text()
    {
        string texts = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content", "texts.csv"));
        Assert.All(typeof(RefusalCode).GetFields(), code => Assert.Contains($"\nERROR_MESSAGE{code.GetValue(null)},", texts));
    }
}
