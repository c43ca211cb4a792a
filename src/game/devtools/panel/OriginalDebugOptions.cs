/*
 * Searches the master data and writes the result as text on the panel's second tab. Searches by
 * name go through Search, which filters a table and joins the descriptions of the hits; searches
 * by id look up a single row and show a message if there is none. The Describe overloads serve
 * both ways for monsters and skills. The options carry SearchCategory, by which the panel
 * separates them from those of the first tab.
 */
using static Quillmoor.Api.Caches;
using static Quillmoor.Screens.DebugPanelContext;

namespace Quillmoor.Screens;

/// <summary>The debug panel's second tab: looks monsters, skills and items up by name or id.</summary>
public sealed class OriginalDebugOptions : OptionContainer
{
    /// <summary>
    /// Puts a line holding one space between results, since a monster or a skill can take several
    /// lines. Items take one line each and are joined by a plain line break instead.
    /// </summary>
    const string BetweenBlocks = "\n \n";

    [UnusedByGame] public static OriginalDebugOptions Current => Stage.Get<OriginalDebugOptions>();

    /// <summary>
    /// The sort numbers keep the groups apart: monsters from 0, skills from 11, items from 91 and
    /// the account from 101. A new option needs a number within its group's range to stand beside
    /// it.
    /// </summary>
    [Option(SearchCategory, "検索モンスター名", 0)] public string SearchMonsterName { get; set; } = "";

    [Option(SearchCategory, "モンスター検索", 1)]
    public void SearchMonster() => Search(SearchMonsterName, Master.Monsters, monster => monster.GetName(), Describe);

    [Option(SearchCategory, "検索モンスターID", 2)] public int SearchMonsterId { get; set; }

    [Option(SearchCategory, "モンスターID検索", 3)]
    public void SearchMonsterById() => ShowText(Master.GetMonster(SearchMonsterId) is { } found ? Describe(found) : "モンスターがみつかりません");

    [Option(SearchCategory, "検索スキル名", 11)] public string SearchSkillName { get; set; } = "";

    [Option(SearchCategory, "スキル検索", 12)]
    public void SearchSkill() => Search(SearchSkillName, Master.Skills, skill => skill.GetName(), Describe);

    [Option(SearchCategory, "検索スキルID", 13)] public int SearchSkillId { get; set; }

    [Option(SearchCategory, "スキルID検索", 14)]
    public void SearchSkillById() => ShowText(Master.GetSkill(SearchSkillId) is { } found ? Describe(found) : "スキルがみつかりません");

    [Option(SearchCategory, "検索アイテム名", 91)] public string SearchItemName { get; set; } = "";

    [Option(SearchCategory, "アイテム検索", 92)]
    public void SearchItem() =>
        Search(SearchItemName, Master.GetItems(), item => item.GetName(), item => $"{item.GetName()} : {item.id}", between: "\n");

    [Option(SearchCategory, "検索アイテムID", 93)] public int SearchItemId { get; set; }

    [Option(SearchCategory, "アイテムID検索", 94)]
    public void SearchItemById() =>
        ShowText(Master.GetItem(SearchItemId) is { } found ? Heading(found.GetName(), found.id) : "アイテムがみつかりません");

    /// <summary>
    /// An id of 0 is taken to mean that the user has not been loaded, and the message asks to try
    /// again after reaching the home screen.
    /// </summary>
    [Option(SearchCategory, "UserID表示", 101)]
    public void ShowUserId() =>
        ShowText(User.User.id == 0 ? "取得に失敗しました。ホーム画面に着地してから再度実行してください。" : $"UserID = {User.User.id}");

    [Option(SearchCategory, "割った卵数表示", 102)]
    public void ShowTotalHatchedEggCount() => ShowText($"割った卵の合計 = {User.User.totalHatchedEggCount}");

    public static void OnStartup() => DebugPanelContext.Current.AddOptionContainer(Stage.Provide(new OriginalDebugOptions()));

    /// <summary>
    /// Replaces the earlier result rather than adding to it.
    /// </summary>
    public static void ShowText(string text) => DebugPanelContext.Current.SearchText = text;

    static void Search<TRow>(
        string name, IEnumerable<TRow> rows, Func<TRow, string> nameOf, Func<TRow, string> describe, string between = BetweenBlocks)
    {
        // An empty name would match every row, so the search stops and the text shown before
        // stays. A name without hits, by contrast, joins nothing and clears the text.
        if (name == "") return;
        ShowText(string.Join(between, rows.Where(row => nameOf(row).Contains(name, StringComparison.Ordinal)).Select(describe)));
    }

    static string Heading(string name, int id) => $"{name} : ID = {id}";

    static string Describe(MonsterModel monster) =>
        Heading(monster.GetName(), monster.id)
        + SkillLine("スキル1", monster.activeSkillId1)
        + SkillLine("スキル2", monster.activeSkillId2)
        + SkillLine("パッシブ", monster.passiveSkillId);

    /// <summary>
    /// The line break comes first, within the slot's own text, so a slot whose skill isn't found
    /// adds nothing and leaves no blank line.
    /// </summary>
    static string SkillLine(string slot, int id) => Master.GetSkill(id) is { } skill ? $"\n({slot}) {Heading(skill.GetName(), id)}" : "";

    /// <summary>
    /// Skills hold no list of their users here, so the whole monster table is scanned for the id. A
    /// monster with the skill in two slots is still listed once, as the three tests are joined by
    /// "or".
    /// </summary>
    static string Describe(SkillModel skill)
    {
        string users = string.Join(", ",
            from monster in Master.Monsters
            where monster.activeSkillId1 == skill.id || monster.activeSkillId2 == skill.id || monster.passiveSkillId == skill.id
            select $"{monster.GetName()}({monster.id})");
        string userLine = users == "" ? "使用モンスター：なし" : $"使用モンスター(ID)：{users}";
        return $"{Heading(skill.GetName(), skill.id)}\neffect = {skill.effectIds}\n{userLine}";
    }
}
