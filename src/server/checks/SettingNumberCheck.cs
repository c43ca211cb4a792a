namespace Quillmoor.Server;

/// <summary>What the settings name by its number: the game passes over whatever it doesn't find, and nobody would notice.</summary>
sealed class SettingNumberCheck(Findings findings)
{
    /// <summary>A quest, the version of its pages of advice, and from when on they are shown.</summary>
    const int PiecesOfATip = 3;

    GameContent Content => findings.Content;

    public void Run() => findings.Each(Content.OperationConfig, (row, check) =>
    {
        switch (row.key)
        {
            case "AF_QUEST_CLEAR": NamesAll(check, row.value, Content.Quests.Quests, "quest"); break;
            case "collaboration_dungeon_id_info": NamesAll(check, row.value, Content.Quests.Dungeons, "dungeon"); break;
            case "BRISCA_MONSTER_IDS": NamesAll(check, row.value, Content.Monsters.Species, "monster"); break;
            case "password_tips_version_info": Tips(check, row.value, (_, version) => $"password_tips_assets_v{version}"); break;
            case "quest_clear_tutorial_version_info":
                Tips(check, row.value, (quest, version) => $"quest_clear_tutorial_assets_id{quest}_v{version}");
                break;
        }
    });

    static void NamesAll<TRow>(RowCheck check, string list, Catalog<TRow> catalog, string what) where TRow : class
    {
        foreach (string piece in list.Split(',', StringSplitOptions.RemoveEmptyEntries)) Names(check, piece, catalog, what);
    }

    static void Names<TRow>(RowCheck check, string piece, Catalog<TRow> catalog, string what) where TRow : class
    {
        if (WireNumber.Integer(piece) is { } id) check.Names(catalog, id, what);
        else check.That(false, $"'{piece}' is no number of a {what}.");
    }

    void Tips(RowCheck check, string list, Func<string, string, string> pagesOf)
    {
        foreach (string[] tip in list.Split(',').Chunk(PiecesOfATip))
        {
            if (!check.That(tip.Length == PiecesOfATip && WireTime.ParseWritten(tip[^1]) is not null, "it must list quest, version and start.")) return;
            Names(check, tip[0], Content.Quests.Quests, "quest");
            string pages = pagesOf(tip[0], tip[1]);
            check.That(Content.OperationConfig.Any(row => row.key == pages), $"there is no setting {pages} with its pages.");
        }
    }
}
