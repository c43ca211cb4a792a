namespace Quillmoor.DataBind;

/// <summary>Publishes a partial property to views, under its own name unless another is given.</summary>
/// <remarks>
/// A <see cref="Collection{T}"/> is a list. Any other property without a setter is filled by the view, with <c>ref</c>.
/// Inside the class, <c>GoldProperty</c> is the <see cref="Property{T}"/> behind <c>Gold</c>.
/// </remarks>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PropertyNameAttribute(string? name = null) : Attribute
{
    public string? Name => name;

    /// <summary>
    /// Some members of an enumeration, of which the property holds any number. In its place, one yes or no is published for each, with
    /// the member's name where the given name has a star. "1=One" publishes One as 1.
    /// </summary>
    public string? Each { get; set; }
}

/// <summary>Publishes an event that views can raise, under the member's name unless another is given.</summary>
/// <remarks>
/// On a method, the view model handles the event itself. On an <see cref="Action"/> field, it is handed to whoever has set that.
/// A handler is inherited unless the subclass declares one for the same event.
/// </remarks>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Field)]
public sealed class EventMethodAttribute(string? name = null) : Attribute
{
    public string? Name => name;

    /// <summary>
    /// Some members of an enumeration, written as in <see cref="PropertyNameAttribute.Each"/>. For each an event is published, which
    /// calls the method with it.
    /// </summary>
    public string? Each { get; set; }

    /// <summary>The view model waits for this event: a view that never raises it is a mistake.</summary>
    public bool Owed { get; set; }
}

/// <summary>Makes a partial method raise an event that the view must play. A last parameter of type Action is its completion.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ViewEventAttribute(string? name = null) : Attribute
{
    public string? Name => name;
}
