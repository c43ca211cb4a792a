namespace Quillmoor.DataBind;

/// <summary>The kinds of things that a view model publishes.</summary>
public enum ModelMember { Value, List, Event, ViewEvent }

/// <summary>Says that a component's text property names a member of the view model, so that views are checked for it.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class PathToAttribute(ModelMember member) : Attribute
{
    public ModelMember Member => member;
}

/// <summary>Names the view events that a component plays and the events that it raises in its own code: debts that it settles.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SettlesAttribute(params string[] names) : Attribute
{
    public IReadOnlyList<string> Names => names;
}
