using System.Reflection;

namespace Quillmoor.Protocol;

/// <summary>The version of each common master table, under the table's name.</summary>
public sealed class CommonTableVersions
{
    static readonly FieldInfo[] Tables = typeof(CommonTableVersions).GetFields();

    public int DungeonWarning;
    public int Effect;
    public int Evolution;
    public int EvolutionItem;
    public int EvolutionMaterial;
    public int Formation;
    public int FormationLevel;
    public int GachaTicket;
    public int GachaTicketItem;
    public int Item;
    public int ItemEffect;
    public int LimitOver;
    public int Monster;
    public int MonsterElementType;
    public int MonsterGroup;
    public int MonsterGrowInfo;
    public int MonsterKizunaLevel;
    public int MonsterLevel;
    public int MonsterNature;
    public int OperationConfig;
    public int Skill;
    public int SkillLevel;
    public int StreamControl;
    public int Egg;
    public int RewardItem;
    public int StarEvolutionMonster;
    public int StarEvolutionMaterial;
    public int StarLevel;
    public int StarEvolution;

    /// <summary>The names of the tables of which <paramref name="other"/> knows a later version.</summary>
    public string[] GetTablesOlderThan(CommonTableVersions other) => [.. OlderThan(other).Select(table => table.Name)];

    /// <summary>Takes over the later versions; none ever goes down.</summary>
    public void Update(CommonTableVersions other)
    {
        foreach (var table in OlderThan(other)) table.SetValue(this, table.GetValue(other));
    }

    IEnumerable<FieldInfo> OlderThan(CommonTableVersions other) => Tables.Where(table => VersionOf(table) < other.VersionOf(table));

    int VersionOf(FieldInfo table) => (int)table.GetValue(this)!; // every public field is a number
}
