namespace Quillmoor.DataBind;

/// <summary>The kinds of things that a view model publishes.</summary>
public enum ModelMember { Value, List, Event, ViewEvent }

/// <summary>Says that a component's text property names a member of the view model, so that views are checked for it.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class PathToAttribute(ModelMember member) : Attribute
{
    public ModelMember Member => member;
}

/// <summary>Names view events that a component plays, and events that it raises, in its own code, where <c>check</c> can't see them.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SettlesAttribute(params string[] names) : Attribute
{
    public IReadOnlyList<string> Names => names;
}
