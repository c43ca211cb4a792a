namespace Quillmoor.Generator;

/// <summary>A view model class as the writer needs it: in the words of its code, not in the compiler's symbols.</summary>
/// <param name="Declarations">The class's own declaration, after those of the classes around it.</param>
sealed record ViewModel(
    string? Namespace, string FullName, string[] Declarations,
    BoundMember[] Members, Handler[] Handlers, RaisedEvent[] Raised, ChoiceProperty[] Choices, ChoiceEvent[] ChoiceEvents);

/// <summary>A property marked [PropertyName].</summary>
/// <param name="Setter">The setter's keyword with its modifiers; null for a property that has no setter.</param>
sealed record BoundMember(string BindingName, string Name, string Type, string Modifiers, string? Setter, bool IsList, bool HasInitializer);

/// <summary>A method or a hook marked [EventMethod].</summary>
/// <param name="Callee">What stands between the view model's dot and the arguments.</param>
sealed record Handler(string EventName, string Callee, string[] ParameterTypes);

/// <summary>A property marked [PropertyName] with <c>Each</c>. Whoever sets it sets the yes or no of each choice.</summary>
/// <param name="IsCollection">It is a list of choices, and not a [Flags] enumeration.</param>
/// <param name="Flags">The names of these, each with its choice.</param>
sealed record ChoiceProperty(string Name, string Type, string Modifiers, bool IsCollection, (string Name, string Choice)[] Flags);

/// <summary>One event of a method marked [EventMethod] with <c>Each</c>.</summary>
sealed record ChoiceEvent(string Name, string Call);

/// <summary>A method marked [ViewEvent].</summary>
sealed record RaisedEvent(
    string EventName, string Name, string Modifiers, (string Type, string Name)[] Parameters, bool EndsWithCompletion);
