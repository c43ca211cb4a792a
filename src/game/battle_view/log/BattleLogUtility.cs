namespace Quillmoor.Screens;

/// <summary>Makes the rows of the battle log, in the player's language.</summary>
public static class BattleLogUtility
{
    /// <summary>Each battle scene calls this first: the rows of the last battle are handed out again.</summary>
    public static void Init() => Stage.Service<RowPool>().Rewind();

    public static LogContentActionContext GetBlockLogContext() => GetLogContext(LogRowLayout.Block);

    public static LogContentActionContext GetEmptyLogContext() => GetLogContext(LogRowLayout.Player);

    public static LogContentSystemContext GetLogContentSystemContext(string text) => new() { Text = text };

    public static LogContentSystemContext GetLogContentSystemMarginedContext(string text) =>
        new() { Text = text, Index = (int)LogRowLayout.SystemWithMargin };

    /// <summary>The row of a result that <see cref="PassiveTotals"/> has not taken.</summary>
    public static LogContentActionContext GetLogContentActionContext(BattleContext battleContext, IResult result)
    {
        var shown = TextsOf(battleContext).Row(result) is { } row ? Show(row) : GetEmptyLogContext();
        if (result is SkillResult skill)
            shown.OwnerIcon = battleContext.GetCharacter(skill.OwnerBattleId)?.MonsterModel.iconAssetName ?? "";
        return shown;
    }

    /// <summary>Has the row of the first tell of them all.</summary>
    public static void ShareRow(BattleContext battleContext, LogContentActionContext shown, IReadOnlyList<PassiveResult> sharing) =>
        shown.Text = TextsOf(battleContext).Row(sharing)?.Text ?? "";

    public static LogContentActionContext GetPassiveTotalLogContentActionContext(BattleContext battleContext, PassiveTotal total) =>
        Show(TextsOf(battleContext).Row(total), isTotal: true);

    static BattleLogTexts TextsOf(BattleContext battle) => new(battle, PlayerLanguage.Current, key => Texts.Get(key));

    static LogContentActionContext Show(BattleLogRow row, bool isTotal = false)
    {
        var shown = GetLogContext(row.Side == BattleSide.Enemy ? LogRowLayout.Enemy : LogRowLayout.Player);
        shown.Text = row.Text;
        shown.ResultText = row.ResultText;
        shown.IsSkill = row.SkillIcon is not null;
        shown.IsTotal = isTotal;
        shown.IsAside = !isTotal && !shown.IsSkill;
        shown.SkillIcon = row.SkillIcon ?? "";
        shown.ElementType = row.ElementType;
        return shown;
    }

    static LogContentActionContext GetLogContext(LogRowLayout layout)
    {
        var row = Stage.Service<RowPool>().Next();
        row.Init();
        row.Index = (int)layout;
        return row;
    }

    /// <summary>Grows to the length of the longest battle, so that hours of auto-play make no new rows.</summary>
    sealed class RowPool
    {
        readonly List<LogContentActionContext> rows = [];
        int next;

        public void Rewind() => next = 0;

        public LogContentActionContext Next()
        {
            if (next == rows.Count) rows.Add(new LogContentActionContext());
            return rows[next++];
        }
    }
}
