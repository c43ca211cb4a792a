/*
 * Checks the content behind the home screen and the start of the game: items and their effects,
 * ranks, login bonuses, news, help, articles, missions and starting kits. Run passes each table to
 * findings, with a lambda for a short rule and a Check method for a longer one. It ends with
 * CheckTour, which looks across tables, because the tour depends on how the first quest, the first
 * ranks, one mission and one gacha fit together. Rows are judged on their own or against other
 * rows, and nothing is changed.
 */
namespace Quillmoor.Server;

/// <summary>Items, missions, login bonuses, what there is to read, the starting kits, and what the first-play tour counts on.</summary>
sealed class HomeCheck(Findings findings)
{
    GameContent Content => findings.Content;

    HomeTables Tables => Content.Home;

    public void Run()
    {
        findings.Each(Tables.Missions, CheckMission);
        findings.Each(Content.StartingKits, CheckKit);
        findings.Each(Content.Items.Items, (row, check) =>
        {
            check.Names(Content.Items.Effects, row.itemEffectId, "item effect");
            check.Names(Content.Items.EggsByRarity, row.rarity, "rarity");
        });
        findings.Each(Content.Items.EvolutionItems, (row, check) => check.Names(Content.Items.EggsByRarity, row.rarity, "rarity"));
        findings.Each(Content.Items.Effects, CheckItemEffect);
        // No single row is at fault when two items act on eggs, so the finding goes to the table.
        // An item whose effect is unknown doesn't match the pattern and isn't counted.
        findings.Whole(Content.Items.Items.Table).That(
            Content.Items.Items.Count(item => Content.Items.Effects.Find(item.itemEffectId) is { effectTarget: ItemEffectTarget.Egg }) <= 1,
            "the home has a button for one item that acts on eggs, and no more.");
        findings.Each(Content.Ranks, (row, check) =>
        {
            // Rank 1 is let off, and each other rank needs the one below it, which rules out gaps.
            check.That(row.rank == 1 || Content.Ranks.Has(row.rank - 1), "the rank below it is missing.");
            // The comparison with 0 is made before the equality. With ranks 1 to 50, rank 49 must
            // take more than 0 experience, and rank 50 must not, since there is no rank 51.
            check.That(
                row.requiredExpToNext > 0 == Content.Ranks.Has(row.rank + 1), "the last rank takes 0 experience, and each other some.");
        });
        findings.Each(Tables.LoginBonuses, (bonus, check) =>
        {
            check.Dates(bonus.row.startAt, bonus.row.endAt);
            check.That(
                bonus.row.startAt != "" && bonus.row.endAt != "" && bonus.rewards.Length > 0,
                "a login bonus needs both dates, and rewards.");
            check.That(
                bonus.row.type != LoginBonusType.Comeback || bonus.row.comebackAssetName != "",
                "a comeback series needs its second picture.");
            foreach (var reward in bonus.rewards) check.Gives(reward);
        });
        findings.Each(Tables.News, (item, check) =>
        {
            check.Dates(item.publishAt, item.withdrawAt);
            // The item counts itself, so 1 means that no other news shares the number.
            check.That(Tables.News.Count(other => other.newsContentId == item.newsContentId) == 1, "other news have its newsContentId.");
        });
        findings.Each(Tables.HelpPages, (page, check) => check.Names(Tables.HelpChapters, page.categoryId, "help category"));
        findings.Each(Tables.Articles, CheckArticle);
        findings.Each(Content.StreamControls, (row, check) =>
            check.That(row.type == StreamControlType.MonsterBook, "the game withholds nothing but pages of the monster book."));
        CheckTour();
    }

    void CheckItemEffect(ItemEffectModel row, RowCheck check)
    {
        // Without a target, neither the sub-target nor the value is looked at.
        if (row.effectTarget == ItemEffectTarget.None) return;
        // What effectSubTarget must hold depends on the target: one fixed member for PvpEnergy, a
        // rarity listed in EggsByRarity for SkillLevel and LimitOver, a NatureItemScope for
        // ChangeNature. Other targets must leave it at 0. A new target that uses the column needs
        // an arm of its own, or its rows fail.
        bool isSound = row.effectTarget switch
        {
            ItemEffectTarget.PvpEnergy => row.effectSubTarget == (int)ItemEffectSubTarget.FreeBattle,
            ItemEffectTarget.SkillLevel or ItemEffectTarget.LimitOver => Content.Items.EggsByRarity.Has(row.effectSubTarget),
            ItemEffectTarget.ChangeNature => Enum.IsDefined((NatureItemScope)row.effectSubTarget),
            _ => row.effectSubTarget == 0,
        };
        check.That(isSound, $"effectSubTarget {row.effectSubTarget} doesn't go with {row.effectTarget}: see docs/content.md.");

        // Energy leaves here, before the rule on effectType, so it may be restored by a share as
        // well as by an amount. Its value has no upper limit here.
        if (row.effectTarget is ItemEffectTarget.QuestEnergy or ItemEffectTarget.PvpEnergy)
        {
            check.That(row.value > 0, "it restores nothing.");
            return;
        }
        // These three targets take a value of exactly 1, while the others that get this far take
        // any positive number.
        bool countsItems = row.effectTarget is ItemEffectTarget.SkillLevel or ItemEffectTarget.Egg or ItemEffectTarget.ChangeNature;
        check.That(row.effectType == ItemEffectType.Add, "only energy is restored by a share.");
        check.Within(row.value, 1, countsItems ? 1 : int.MaxValue, $"for {row.effectTarget}, the value");
    }

    void CheckArticle(Article article, RowCheck check)
    {
        // Looking at lower ids alone puts the finding on the later article of a clashing pair, not
        // on both. One shared screen, gacha or monster is enough for a clash.
        check.That(
            !Tables.Articles.Any(other => other.id < article.id
                && (other.screens.Intersect(article.screens).Any()
                    || other.gachas.Intersect(article.gachas).Any()
                    || other.monsters.Intersect(article.monsters).Any())),
            "an article before it stands in the same place, which has room for one.");
        foreach (int gacha in article.gachas) check.Names(Content.Gachas.Gachas, gacha, "gacha");
        foreach (int monster in article.monsters) check.Names(Content.Monsters.Species, monster, "monster");
    }

    void CheckMission(Mission mission, RowCheck check)
    {
        check.Dates(mission.startAt, mission.endAt);
        check.Gives(mission.reward);
        check.That(mission.row.requireCount > 0, "requireCount must be 1 or more.");
        check.MayName(Tables.Missions, mission.after, "mission");
        check.That(!WaitsForItself(mission), "it waits for itself.");
        int[] quests = [.. mission.row.GetQuestIds()];
        foreach (int quest in quests) check.Names(Content.Quests.Quests, quest, "quest");
        // Quests that aren't found come back as null, and OfType drops them. They were looked up
        // by name in the loop above, so here the dates of the known ones are compared.
        check.DatesWithin(
            Period.Of(mission.startAt, mission.endAt), "one of its quests",
            [.. quests.Select(Content.Quests.Quests.Find).OfType<Quest>().Select(quest => quest.Dates)]);
        // For OpenUrl the condition must not be empty. For other actions it may be, or else each
        // part between commas must yield one quest: questId_1,questId_2 has two parts and needs
        // two ids, so a part that gives no id breaks the match.
        check.That(
            mission.Action == MissionActionType.OpenUrl
                ? mission.row.condition != ""
                : mission.row.condition == "" || mission.row.condition.Split(',').Length == quests.Length,
            "a condition names quests, as in questId_1,questId_2, or the page to open.");
    }

    /// <summary>Only those in the ring, not whoever waits for one of them.</summary>
    bool WaitsForItself(Mission mission)
    {
        var before = Tables.Missions.Find(mission.after);
        // The walk ends when the chain runs out, comes back to the mission, or has taken as many
        // steps as there are missions. The limit matters for a ring that the mission merely leads
        // into: if A waits for B, B for C and C for B, the walk from A would circle without end.
        // It gives false for A and true for B and C.
        for (int steps = 0; before is not null && before != mission && steps < Tables.Missions.Count(); steps++)
            before = Tables.Missions.Find(before.after);
        return before == mission;
    }

    void CheckKit(StartingKit kit, RowCheck check)
    {
        foreach (var monster in kit.monsters) check.Names(Content.Monsters.Species, monster.MonsterId, "monster");
        // Belongings are checked with UserExp as a further kind, and the presents below without
        // it.
        foreach (var reward in kit.belongings) check.Gives(reward, GameObjectType.UserExp);
        foreach (var reward in kit.presents) check.Gives(reward);
        // The pattern fails for a missing egg or one of another kind, so Gives and the comparison
        // with the kit's monsters run for a monster alone.
        check.That(
            kit.firstEgg is { Kind: GameObjectType.Monster } egg
                && check.Gives(egg)
                && kit.monsters.All(monster => monster.MonsterId != egg.Id),
            "the first egg must hold a monster that the player does not have.");
    }

    void CheckTour()
    {
        var firstDungeon = Content.Quests.DungeonsOf(DungeonType.Main).FirstOrDefault();
        // Without a main dungeon or a quest in it the id falls back to 0 instead of throwing, and
        // the rules below go on with that.
        int firstQuest = Content.Quests.QuestsOf(firstDungeon?.row.id ?? 0).FirstOrDefault()?.row.id ?? 0;
        // Rare waves are left out of the count, so a quest with one plain and one rare wave fails.
        findings.Whole(Content.Quests.Waves).That(
            Content.Quests.WavesOf(firstQuest).Count(wave => !wave.IsRare) >= 2, "the tour needs two waves in the first quest.");
        // A missing rank gives null, which fails both comparisons, so ranks 1 and 2 must exist as
        // well.
        findings.Whole(Content.Ranks.Table).That(
            Content.Ranks.Find(1)?.requiredExpToNext is >= 3 and <= 10 && Content.Ranks.Find(2)?.requiredExpToNext > 4,
            "the tour needs rank 1 to take 3 to 10 experience, and rank 2 more than 4.");
        // The reward is given the amount of the price before the two are compared, so they must
        // agree in all else, and the amounts are compared apart. For a price of 5 gems, a reward
        // of 50 gems passes and one of 50 gold fails.
        findings.Whole(Tables.Missions.Table).That(
            Tables.Missions.Find(TourGoals.MissionId) is { row.requireCount: 1 } mission && mission.CountsQuest(firstQuest)
                && Content.Gachas.Gachas.Find(TourGoals.GachaId)?.price is { } price
                && mission.reward with { Amount = price.Amount } == price
                && mission.reward.Amount >= price.Amount,
            $"the tour needs the first quest to achieve mission {TourGoals.MissionId}, "
                + $"and its reward to pay a draw of gacha {TourGoals.GachaId}.");
    }
}
