/*
 * Tests whole families of cache methods by reflection, so that new ones are covered without a test
 * of their own. The first test pairs each search by numbers with the method that fills its table,
 * and FindSecond checks that exactly the matching row comes back. The second pairs each setter
 * with its getter by name and type, writes distinct values through all of them and only then
 * reads, which shows up two that share a field. Both rely on naming: a method without a partner is
 * passed over.
 */
using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Quillmoor.Tests;

public sealed class LookupTests : CacheTest
{
    /// <summary>Where a row has another name for the number that it is asked for by.</summary>
    static readonly Dictionary<string, string> otherNames = new()
    {
        ["GetEvolutions.monsterId"] = "beforeMonsterId",
        ["GetFunctionArticle.screen"] = "functionId",
        ["GetStarEvolutions.starId"] = "starEvolutionMonsterId",
        ["GetStars.monsterId"] = "beforeMonsterId",
        ["GetMatchingUserMonsterParty.number"] = "partyNumber",
        ["GetUserEvolutionItem.id"] = "evolutionItemId",
        ["GetUserFormationByFormationId.id"] = "formationId",
        ["GetUserMonsterPartyByType.type"] = "partyType",
        ["GetUserMonsterPartyByTypeAndPartyNumber.type"] = "partyType",
        ["GetUserPvpBattleSeasonBySeasonId.id"] = "pvpBattleSeasonId",
        ["GetUserQuestByQuestId.id"] = "questId",
    };

    [Fact]
    public void Each_search_finds_the_rows_that_bear_the_numbers_and_no_others()
    {
        // A search is a public Get method with at least one parameter, all of value types. Its row
        // is the type it returns, or the first type argument of a generic one, and the table is
        // filled by the first method that takes just an array of that row.
        var searches =
            from cache in new object[] { Caches.Master, Caches.User, Caches.Quest, Caches.Pvp }
            from search in cache.GetType().GetMethods()
            where search.Name.StartsWith("Get", StringComparison.Ordinal) && search.Name != nameof(MasterDataCache.GetLimitOverOfMonster)
                && search.GetParameters() is [_, ..] numbers && numbers.All(number => number.ParameterType.IsValueType)
            let row = search.ReturnType.IsGenericType ? search.ReturnType.GetGenericArguments()[0] : search.ReturnType
            let fill = cache.GetType().GetMethods().FirstOrDefault(method =>
                method.GetParameters() is [var rows] && rows.ParameterType == row.MakeArrayType())
            where fill is not null
            select (search.Name, Found: FindSecond(cache, row, fill, search));
        Assert.All(searches, search => Assert.Equal([2], search.Found));
    }

    [Fact]
    public void Each_choice_that_is_noted_is_read_again_and_leaves_the_others_alone()
    {
        // SetFoo or UpdateFoo pairs with GetFoo, IsFoo or a property Foo, provided the types
        // agree. A property's own setter, set_Foo, keeps its prefix and so finds no partner.
        var notes = (
            from cache in new object[] { Caches.Pvp, Caches.Quest, Caches.MonsterBox }
            from write in cache.GetType().GetMethods()
            where write.GetParameters() is [var noted] && (noted.ParameterType.IsValueType || noted.ParameterType == typeof(string))
            let name = Regex.Replace(write.Name, "^(Set|Update)", "")
            let read = cache.GetType().GetMethods().FirstOrDefault(method =>
                method.GetParameters().Length == 0 && method.ReturnType == write.GetParameters()[0].ParameterType
                && Regex.Replace(method.Name, "^(Get|get_|Is)", "") == name)
            where read is not null
            select (cache, write, read, Type: read.ReturnType)).ToList();
        // If a change of naming stopped the pairing, the loop below would check nothing and still
        // pass; this makes it fail.
        Assert.True(notes.Count > 30);

        // Each time another switch is the only one that is on.
        for (int turn = 0; turn < notes.Count; turn++)
        {
            // Everything is written before anything is read, so a write that lands in another's
            // place is noticed. Numbers differ between notes, and a flag is true only at 0: with
            // 40 notes, turn 1 gives 0 to the one at index 39.
            foreach (var (index, note) in notes.Index())
                note.write.Invoke(note.cache, [Value(note.Type, (index + turn) % notes.Count)]);
            Assert.All(notes.Index(), each => Assert.Equal(
                Value(each.Item.Type, (each.Index + turn) % notes.Count), each.Item.read.Invoke(each.Item.cache, null)));
        }
    }

    /// <summary>Fills a table with three rows, no number of which is like another, asks for the second, and tells which came.</summary>
    static IEnumerable<int> FindSecond(object cache, Type type, MethodInfo fill, MethodInfo search)
    {
        // Flags are left out because two values cannot tell three rows apart. The other fields
        // must be enums or types to which an int converts.
        FieldInfo[] numbers =
            [.. type.GetFields().Where(field => !field.IsStatic && field.FieldType.IsValueType && field.FieldType != typeof(bool))];
        var rows = Array.CreateInstance(type, 3);
        for (int place = 0; place < rows.Length; place++)
        {
            object row = Activator.CreateInstance(type)!;
            // The hundreds give the row and the rest gives the field: the third number of the
            // second row is 202. This holds for up to 100 number fields.
            foreach (var (index, field) in numbers.Index()) field.SetValue(row, As(field.FieldType, 100 * (place + 1) + index));
            rows.SetValue(row, place);
        }
        fill.Invoke(cache, [rows]);

        // A search that finds nothing gives null or an empty list; both end as an empty result,
        // which fails against the expected 2.
        object found = search.Invoke(cache, Array.ConvertAll(search.GetParameters(), parameter =>
        {
            string name = otherNames.GetValueOrDefault($"{search.Name}.{parameter.Name}", parameter.Name!);
            // If no field bears the name, the index is -1 and the search asks for 199, which the
            // second row does not hold. Such a parameter needs an entry in otherNames.
            return As(parameter.ParameterType, 200 + Array.FindIndex(numbers, field => field.Name == name));
        })) ?? Array.Empty<object>();
        // A single row is wrapped so that it reads like a list. The first number field holds 100,
        // 200 or 300, so dividing by 100 gives the row's place counted from 1.
        return (found as IEnumerable ?? new[] { found }).Cast<object>().Select(row => Convert.ToInt32(numbers[0].GetValue(row)) / 100);
    }

    static object Value(Type type, int number) =>
        type == typeof(bool) ? number == 0
        : type == typeof(string) ? $"{number}"
        : type == typeof(DateTime) ? DateTime.UnixEpoch.AddDays(number)
        : As(type, number);

    /// <summary>
    /// Convert.ChangeType cannot turn an int into an enum, while Enum.ToObject does so even for
    /// numbers without a member.
    /// </summary>
    static object As(Type type, int number) => type.IsEnum ? Enum.ToObject(type, number) : Convert.ChangeType(number, type);
}
