/*
 * Compares reading and indexing a large set of master tables with plainly deserializing the same
 * bytes. LargeTables invents the rows, which are written to JSON once, before the timing, so that
 * both sides start from one array.
 */
using System.Text.Json;
using Quillmoor.Api;
using Quillmoor.Engine;
using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>What taking in the master tables of a large game costs, beyond reading their JSON.</summary>
sealed class MasterDataMeasure : IMeasure
{
    const int Species = 2000;

    public string Name => "master";

    public IEnumerable<Figure> Take()
    {
        using var sandbox = new Sandbox();
        byte[] json = WireJson.WriteBytes(LargeTables());
        var bare = new JsonSerializerOptions { IncludeFields = true };

        // A new cache for each run makes Store index from nothing each time.
        double ratio = Timing.Ratio(
            () => new MasterDataCache().Store(WireJson.Read<CommonTableDatas>(json), masterVersion: 1),
            () => JsonSerializer.Deserialize<CommonTableDatas>(json, bare));
        yield return new Figure("master tables of 2,000 monsters, read and indexed, to bare JSON", ratio, AtMost: 2);
    }

    /// <summary>
    /// Skills and effects get 6,000 rows each, the other tables 2,000. Group ids use whole
    /// division, so monsters 3, 4 and 5 share group 1, while 1 and 2 fall into group 0.
    /// </summary>
    static CommonTableDatas LargeTables() => new()
    {
        Monsters = Rows(Species, id => new MonsterModel { id = id, name = $"コエダ{id}", nameEN = $"Koeda {id}", iconAssetName = "koeda" }),
        MonsterGroups = Rows(Species, id => new MonsterGroupModel { groupId = id / 3, monsterId = id }),
        Evolutions = Rows(Species, id => new EvolutionModel { id = id, beforeMonsterId = id, afterMonsterId = id + 1 }),
        Skills = Rows(3 * Species, id => new SkillModel { id = id, nameEN = $"Leaf Dance {id}", effectIds = $"{id}_{id + 1}" }),
        Effects = Rows(3 * Species, id => new EffectModel { id = id, option = "3_2_0.25" }),
    };

    static T[] Rows<T>(int count, Func<int, T> row) => [.. Enumerable.Range(1, count).Select(row)];
}
