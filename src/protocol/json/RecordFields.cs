using System.Collections;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Quillmoor.Protocol;

/// <summary>
/// What JSON holds of a record: its public fields, inherited ones first. A record is a class that can be made without arguments;
/// all else is written as .NET does.
/// </summary>
sealed class RecordFields : DefaultJsonTypeInfoResolver
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public;

    public override JsonTypeInfo GetTypeInfo(Type type, JsonSerializerOptions options) =>
        IsRecord(type) ? Describe(type, options) : base.GetTypeInfo(type, options);

    static bool IsRecord(Type type) =>
        type.IsClass && type != typeof(object) && !type.IsAssignableTo(typeof(IEnumerable)) && type.GetConstructor([]) is not null;

    static JsonTypeInfo Describe(Type type, JsonSerializerOptions options)
    {
        var record = JsonTypeInfo.CreateJsonTypeInfo(type, options);
        record.CreateObject = () => Activator.CreateInstance(type)!; // null is what only a Nullable would give
        for (var declaring = type; declaring is not null; declaring = declaring.BaseType)
            foreach (var (index, field) in declaring.GetFields(Own).Index()) record.Properties.Insert(index, Describe(field, record));
        return record;
    }

    static JsonPropertyInfo Describe(FieldInfo field, JsonTypeInfo record)
    {
        // For a member as such, .NET would compile thirty methods for each enumeration, at every start.
        var written = field.FieldType.IsEnum ? Enum.GetUnderlyingType(field.FieldType) : field.FieldType;
        var property = record.CreateJsonPropertyInfo(written, field.Name);
        property.Get = field.GetValue;
        property.Set = field.FieldType.IsValueType ? field.SetValue : SetWhatIsThere;
        return property;

        // Nulls are settled here, once, so that nobody who reads a row has to ask again.
        void SetWhatIsThere(object target, object? value)
        {
            if (value is object?[] list && Array.IndexOf(list, null) >= 0) throw new JsonException($"'{field.Name}' lists a null.");
            if (value is not null) field.SetValue(target, value);
        }
    }
}
