/*
 * Stores sample records of earlier schema versions in SQLite files, opens these through Database,
 * and compares what comes back with the types that read it now. The first test works in both
 * directions: each upgraded record must survive a round trip through its type, and each serialized
 * field of a type must have a value in some upgraded record. Types and records meet by kind, which
 * TypesByKind takes from an opened player and Upgraded from the database rows. The second test
 * stands apart and checks that rows pointing at an unknown id are not reported as still present.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;
using Microsoft.Data.Sqlite;

namespace Quillmoor.Server.Tests;

/// <summary>
/// Saved games hold records under the names of their fields. stored-fields.txt lists them all, and this says what a change of them needs.
/// </summary>
public sealed class StoredFieldsTests : ServerTest
{
    /// <summary>
    /// Not a kind in holdings: it marks records kept in unclaimed_tokens. It contains a space, so a
    /// line's kind cannot be found by splitting on spaces.
    /// </summary>
    const string UnclaimedToken = "unclaimed token";

    sealed record Line(int Version, string Kind, string Json);

    /// <summary>
    /// The kind is all that lies between the version and the space before the first brace: '3
    /// unclaimed token {"a":1}' gives 3, 'unclaimed token' and the JSON. A blank line would fail in
    /// int.Parse.
    /// </summary>
    static readonly Line[] list =
    [
        .. from line in File.ReadLines(Path.Combine(AppContext.BaseDirectory, "storage", "stored-fields.txt"))
           where !line.StartsWith('#')
           let version = line.Split(' ')[0]
           let json = line.IndexOf('{')
           select new Line(int.Parse(version, CultureInfo.InvariantCulture), line[(version.Length + 1)..(json - 1)], line[json..]),
    ];

    [Fact]
    public void A_build_reads_all_that_saved_games_hold_and_lists_what_it_adds()
    {
        var types = TypesByKind();
        var saved = Upgraded();
        foreach (var (kind, record) in saved)
        {
            if (!types.TryGetValue(kind, out var type)) Assert.Fail($"Saved games hold records of the kind '{kind}', and nobody reads them.");
            if (FindLost(record, type) is not { } lost) continue;
            // Many kinds share holdings, so its suggested UPDATE has to filter by kind, while
            // unclaimed_tokens needs no such filter.
            var (table, column, which) =
                kind == UnclaimedToken ? ("unclaimed_tokens", "monster", "") : ("holdings", "json", $"kind = '{kind}' AND ");
            // Replaces only the last name of the path: '$.a.b' becomes '$.a.NEW'.
            string renamed = lost[..(lost.LastIndexOf('.') + 1)] + "NEW";
            Assert.Fail($"""
                Saved games hold {lost} in each '{kind}', and no field of {type.Name} takes it: every player would lose it.
                If it has another name now, or another meaning, add a step to Schema that carries it over, such as
                    UPDATE {table} SET {column} = json_remove(json_set({column}, '{renamed}', {column} -> '{lost}'), '{lost}')
                        WHERE {which}json_valid({column}) AND {column} -> '{lost}' IS NOT NULL;
                In a list, such as [0], every item needs that: rebuild the list from json_each({table}.{column}, …).
                If nobody needs it any more, add one that removes it.
                """);
        }

        // A lookup gives an empty sequence for a kind without records, so a new kind gets its
        // fields reported below instead of a missing key error.
        var records = saved.ToLookup(entry => entry.Kind, entry => (JsonNode?)entry.Record);
        foreach (var (kind, type) in types)
        {
            string added = string.Join(", ", Unlisted(type, [.. records[kind]], ""));
            if (added == "") continue;
            Assert.Fail($"""
                New in '{kind}': {added}. Add a line to stored-fields.txt with a {type.Name} that has values in these, and nothing else:
                    {Schema.Version} {kind} …
                """);
        }
    }

    [Fact]
    public void Whatever_names_a_thing_that_has_left_the_tables_is_passed_over()
    {
        const int Gone = 99_999;
        string[] names = ["monsterId", "starEvolutionMonsterId", "itemId", "evolutionItemId"];
        // One fresh row for each pair of type and field, so that a row has only this one reference
        // set to the missing id.
        var rows =
            from type in TypesByKind().Values
            from field in type.GetFields()
            where names.Contains(field.Name)
            select (Row: Activator.CreateInstance(type)!, field);
        Assert.All(rows, each =>
        {
            each.field.SetValue(each.Row, Gone);
            Assert.False(Server.Content.StillHas(each.Row));
        });

        // In these rows the id means something only together with its type, so each type is tried
        // separately.
        GameObjectType[] things =
        [
            GameObjectType.Monster, GameObjectType.Star, GameObjectType.Item, GameObjectType.EvolutionItem,
            GameObjectType.GachaTicket, GameObjectType.GachaTicketItem,
        ];
        Assert.All(things, thing =>
        {
            Assert.False(Server.Content.StillHas(new UserPresentModel { gameObjectType = thing, gameObjectId = Gone }));
            Assert.False(Server.Content.StillHas(new LaidEgg { kind = thing, contentId = Gone }));
        });
    }

    Dictionary<string, Type> TypesByKind() => Player.Ask(player =>
    {
        // The values are dropped: the getters run for their effect on Opened, which must be read
        // after them. ToDictionary throws if two entries share a kind.
        foreach (var property in typeof(Player).GetProperties()) property.GetValue(player);
        return player.Opened.Select(rows => KeyValuePair.Create(rows.Kind, rows.RowType))
            .Append(new(UnclaimedToken, typeof(UserMonsterModel))).ToDictionary();
    });

    /// <summary>The list's records as this build finds them in a saved game of their version.</summary>
    List<(string Kind, JsonObject Record)> Upgraded() => [.. list.GroupBy(line => line.Version).SelectMany(lines =>
    {
        string file = Path.Combine(Folder.Path, $"{lines.Key}.db");
        // The writing connection is disposed at the end of this block, before Database opens the
        // same file.
        using (var saved = Database.Connect(file))
        {
            Schema.Build(saved, lines.Key);
            using var insert = new SqliteCommand("INSERT OR IGNORE INTO players VALUES (1)", saved);
            insert.ExecuteNonQuery();
            // The index serves as key, so several lines of one kind and version can stand side by
            // side.
            foreach (var (key, line) in lines.Index())
            {
                insert.CommandText = line.Kind == UnclaimedToken
                    ? "INSERT INTO unclaimed_tokens VALUES (@key, 'a wallet', @json)"
                    : "INSERT INTO holdings VALUES (1, @kind, @key, @json)";
                insert.Parameters.Clear();
                insert.Parameters.AddRange([new("@kind", line.Kind), new("@key", key), new SqliteParameter("@json", WithTwoInLists(line.Json))]);
                insert.ExecuteNonQuery();
            }
        }
        using var upgraded = new Database(file);
        return upgraded.Rows(
            row => (row.GetString(0), JsonNode.Parse(row.GetString(1))!.AsObject()),
            $"SELECT kind, json FROM holdings UNION ALL SELECT '{UnclaimedToken}', monster FROM unclaimed_tokens");
    })];

    /// <summary>A step that carries over only the first item of a list must not pass.</summary>
    static string WithTwoInLists(string json)
    {
        var record = JsonNode.Parse(json)!;
        Repeat(record);
        return record.ToJsonString();

        static void Repeat(JsonNode? node)
        {
            if (node is JsonObject fields) foreach (var field in fields) Repeat(field.Value);
            if (node is not JsonArray items) return;
            // The first item is doubled inside before it is copied, so [[1]] becomes
            // [[1,1],[1,1]]. An empty list throws here, so a listed record needs an item in each
            // list this reaches.
            Repeat(items[0]);
            // A node can have only one parent, hence the clone.
            items.Add(items[0]?.DeepClone());
        }
    }

    static string? FindLost(JsonObject record, Type type)
    {
        try
        {
            object? read = JsonSerializer.Deserialize(record, type, WireJson.Options);
            // Only the record's own fields are walked, so fields the type adds do not count as
            // lost. With {"a":{"b":1,"c":2}} read by a type that lacks c, the result is '$.a.c'.
            // Lists of different length are reported whole.
            return Lost(record, JsonSerializer.SerializeToNode(read, type, WireJson.Options), "$").FirstOrDefault();
        }
        catch (JsonException otherType)
        {
            // A value that its field cannot take counts as lost too, and the exception gives its
            // path in the same notation.
            return otherType.Path;
        }
    }

    /// <summary>Where the record says something that is not in what was kept of it.</summary>
    static IEnumerable<string> Lost(JsonNode? record, JsonNode? kept, string path) => (record, kept) switch
    {
        (JsonObject fields, JsonObject) => fields.SelectMany(field => Lost(field.Value, kept[field.Key], $"{path}.{field.Key}")),
        (JsonArray items, JsonArray others) when items.Count == others.Count =>
            items.Index().SelectMany(entry => Lost(entry.Item, others[entry.Index], $"{path}[{entry.Index}]")),
        _ => JsonNode.DeepEquals(record, kept) ? [] : [path],
    };

    /// <summary>The fields that none of these records of the type has.</summary>
    static IEnumerable<string> Unlisted(Type type, JsonNode?[] records, string path) =>
        WireJson.Options.GetTypeInfo(type) switch
        {
            { Kind: JsonTypeInfoKind.Object } row => row.Properties.SelectMany(field =>
            {
                // A null value counts as absent, so a field that is null in all records is still
                // reported.
                JsonNode?[] values = [.. records.Select(record => record?[field.Name]).Where(value => value is not null)];
                // A field without values is named itself and not descended into, which also ends
                // the recursion for a type that contains itself. If records hold a.b but never
                // a.c, the result is 'a.c'.
                return values.Length == 0 ? [$"{path}{field.Name}"] : Unlisted(field.PropertyType, values, $"{path}{field.Name}.");
            }),
            { Kind: JsonTypeInfoKind.Enumerable, ElementType: { } element } =>
                Unlisted(element, [.. records.SelectMany(list => list!.AsArray())], path),
            _ => [],
        };
}
