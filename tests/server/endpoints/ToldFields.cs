using System.Reflection;

namespace Quillmoor.Server.Tests;

/// <summary>
/// All that answers have told, held against itself. A field that always says the same as its neighbour has been filled from the wrong one,
/// and as long as nothing is stored, nobody is told two things of the same row.
/// </summary>
sealed class ToldFields
{
    /// <summary>Rows whose id only counts them within one answer.</summary>
    static readonly Type[] counted = [typeof(QuestSpecialDropModel), typeof(EventArenaSpecialDropModel)];

    readonly Dictionary<FieldInfo, int> histories = [];
    readonly Dictionary<(Type, object), object> latest = [];
    long writesBefore;

    /// <summary>Such as "UserModel.gold is 100 and 90".</summary>
    public SortedSet<string> Contradictions { get; } = [];

    /// <summary>Fields of one row that had the same value in every answer, such as "StatModel: attack defense".</summary>
    public IEnumerable<string> Twins(IEnumerable<FieldInfo> fields) =>
        from field in fields
        where histories.ContainsKey(field) && field.Name != "id"
        group field.Name by (field.ReflectedType, field.FieldType, histories[field]) into names
        where names.Count() > 1
        select $"{names.Key.ReflectedType?.Name}: {string.Join(' ', names)}";

    /// <param name="writes">How much has been stored until now.</param>
    public void Hear(object row, long writes)
    {
        var fields = row.GetType().GetFields().Where(field => !field.IsStatic).ToList();
        foreach (var field in fields.Where(field => field.FieldType == typeof(string) || field.FieldType.IsPrimitive))
            histories[field] = HashCode.Combine(histories.GetValueOrDefault(field), field.GetValue(row));

        if (writes != writesBefore) latest.Clear();
        writesBefore = writes;
        if (fields.Find(field => field.Name == "id")?.GetValue(row) is not { } id || AnswerTests.IsEmpty(id) || counted.Contains(row.GetType())) return;
        if (latest.TryGetValue((row.GetType(), id), out object? before))
        {
            foreach (var field in fields)
                if ((Write(field.GetValue(before)), Write(field.GetValue(row))) is var (then, now) && then != "" && now != "" && then != now)
                    Contradictions.Add($"{row.GetType().Name}.{field.Name} is {then} and {now}");
        }
        latest[(row.GetType(), id)] = row;
    }

    static string Write(object? value) => AnswerTests.IsEmpty(value) ? "" : WireJson.Write(value!); // null is empty
}
