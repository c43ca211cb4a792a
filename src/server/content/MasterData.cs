using System.Reflection;
using System.Security.Cryptography;

namespace Quillmoor.Server;

/// <summary>The common master tables as clients download them. A table's version rises whenever its rows differ.</summary>
sealed class MasterData
{
    const int MostKeptAnswers = 8;

    static readonly FieldInfo[] Tables = typeof(CommonTableVersions).GetFields();

    readonly CommonTableDatas all;

    // When some tables have changed, everybody asks for the same ones. Emptied by Renumber.
    readonly Dictionary<string, WrittenAnswer> answers = [];

    public MasterData(World world)
    {
        all = Gather(world);
        Renumber(world.Database);
    }

    public CommonTableVersions Versions { get; } = new();

    public int LatestVersion { get; private set; }

    /// <summary>For when the calendar has given some rows new dates.</summary>
    public int Renumber(Database database)
    {
        answers.Clear();
        foreach (var table in Tables)
        {
            int version = VersionOf(table.Name, database);
            table.SetValue(Versions, version);
            LatestVersion = Math.Max(LatestVersion, version);
        }
        return LatestVersion;
    }

    public WrittenAnswer SendAll() => Send(Tables.Select(table => table.Name));

    public WrittenAnswer Send(IEnumerable<string> names)
    {
        string[] tables = [.. names.Distinct()];
        string key = string.Join(',', tables);
        if (answers.TryGetValue(key, out var written)) return written;

        var answer = new GetCommonTableResponse { commonTables = Only(tables), commonTableVersions = Versions };
        if (answers.Count == MostKeptAnswers) answers.Clear();
        return answers[key] = new WrittenAnswer(WireJson.Write(answer));
    }

    CommonTableDatas Only(IEnumerable<string> names)
    {
        var tables = new CommonTableDatas();
        foreach (var rows in names.Select(RowsField)) rows.SetValue(tables, rows.GetValue(all));
        return tables;
    }

    static FieldInfo RowsField(string table) =>
        typeof(CommonTableDatas).GetField(table + "s") ?? throw Refusal.Invalid("There is no such table.");

    int VersionOf(string table, Database database)
    {
        string digest = Convert.ToHexString(SHA256.HashData(WireJson.WriteBytes(Only([table]))));
        if (database.Number("SELECT version FROM table_versions WHERE name = ?1 AND digest = ?2", table, digest) is { } known)
            return (int)known;

        int version = database.Next("master version");
        database.Write("INSERT OR REPLACE INTO table_versions VALUES (?1, ?2, ?3)", table, digest, version);
        return version;
    }

    static CommonTableDatas Gather(World world)
    {
        var (content, monsters) = (world.Content, world.Content.Monsters);
        return new CommonTableDatas
        {
            DungeonWarnings = [.. content.Quests.Warnings],
            Effects = [.. monsters.Effects],
            Evolutions = [.. monsters.Evolutions],
            EvolutionItems = [.. content.Items.EvolutionItems.Select(item => WithQuest(item, content.Quests))],
            EvolutionMaterials = [.. monsters.EvolutionMaterials],
            Formations = [.. monsters.Formations],
            FormationLevels = [.. monsters.FormationLevels],
            GachaTickets = [.. content.Gachas.Tickets.Select(ticket => ticket.row)],
            GachaTicketItems = [.. content.Gachas.TicketItems],
            Items = [.. content.Items.Items],
            ItemEffects = [.. content.Items.Effects],
            LimitOvers = [.. monsters.LimitOvers],
            Monsters = [.. monsters.Species],
            MonsterElementTypes = [.. monsters.Elements],
            MonsterGroups = [.. monsters.Groups],
            MonsterGrowInfos = [.. monsters.GrowInfos],
            MonsterKizunaLevels = [.. monsters.BondLevels],
            MonsterLevels = [.. monsters.Levels],
            MonsterNatures = [.. monsters.Natures],
            OperationConfigs = OperationConfig(world),
            Skills = [.. monsters.Skills],
            SkillLevels = [.. monsters.SkillLevels],
            StreamControls = [.. content.StreamControls],
            Eggs = [.. content.Items.EggsByRarity],
            RewardItems = world.RewardItems.All,
            StarEvolutionMonsters = [.. monsters.Stars],
            StarEvolutionMaterials = [.. monsters.StarMaterials],
            StarLevels = [.. monsters.StarLevels],
            StarEvolutions = [.. monsters.StarEvolutions],
        };
    }

    static EvolutionItemModel WithQuest(EvolutionItemModel item, QuestTables quests)
    {
        var told = new EvolutionItemModel();
        told.Update(item);
        var first = quests.MainRoad.FirstOrDefault(quest => quest.clearRewards.Any(drop => drop.IsSpecial && drop.Reward.Id == item.id));
        if (first is not null) (told.questJP, told.questEN) = quests.PlaceOf(first);
        return told;
    }

    static OperationConfigModel[] OperationConfig(World world)
    {
        string appVersion = "v" + typeof(MasterData).Assembly.GetName().Version?.ToString(3).Replace('.', '_');
        (string Key, string Value)[] settings =
        [
            .. world.Content.OperationConfig.Select(row => (row.key.Replace("{version}", appVersion), world.FillAddresses(row.value))),
            ("encrypt_public_key", world.Keys.Log.PublicPem),
            ("api_param_encrypt_public_key", world.Keys.Parameters.PublicPem),
            ("CLIENT_KEY", world.Keys.ClientKey),
        ];
        return [.. settings.Select((row, index) => new OperationConfigModel { id = index + 1, key = row.Key, value = row.Value })];
    }
}
