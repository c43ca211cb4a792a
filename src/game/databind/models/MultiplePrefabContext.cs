namespace Quillmoor.DataBind;

/// <summary>An item of a list that holds several kinds of items, each with a template of its own.</summary>
public interface IMultiplePrefabContext : IContext
{
    string ContextName { get; }
}

/// <summary>A view model that is known to its list by the name of its class.</summary>
public class MultiplePrefabContext : Context, IMultiplePrefabContext
{
    [UnusedByGame] public string ContextName => GetType().Name;
}
