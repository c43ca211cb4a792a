namespace Quillmoor.Protocol;

/// <summary>A row that takes over the values of a newer copy, so that everybody who holds it sees them.</summary>
public interface IUpdatable<in TRow>
{
    void Update(TRow other);
}

/// <summary>Has the generator write the row's <see cref="IUpdatable{TRow}.Update"/>, over its own and its inherited fields.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class UpdatableAttribute : Attribute;

/// <summary>Marks a field that <see cref="IUpdatable{TRow}.Update"/> leaves as it is.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeepAttribute : Attribute;
