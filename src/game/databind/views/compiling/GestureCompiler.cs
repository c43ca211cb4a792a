namespace Quillmoor.DataBind;

/// <summary>The events <c>tap hold repeat drag drop enter leave</c>.</summary>
static class GestureCompiler
{
    static readonly Gesture[] Gestures =
    [
        new("tap", (path, count) => new ButtonClickContextEventCommand { Path = path, ArgumentLimit = count }, IsPress: true),
        new("hold", (path, count) => new ButtonLongPressContextEventCommand
        {
            LongPressPath = path, LongPressProgressPath = "HoldProgress", ArgumentLimit = count,
        }, IsPress: true),
        new("repeat", (path, count) => new ButtonLongPressContinuousClickContextEventCommand { Path = path, ArgumentLimit = count },
            IsPress: true),
        new("drag", (path, count) => new DragEventContextCommand { Path = path, ArgumentLimit = count }),
        new("drop", (path, count) => new DropEventContextCommand { Path = path, ArgumentLimit = count }, Arguments: 2),
        new("enter", (path, count) => new PointerEnterEventContextCommand { Path = path, ArgumentLimit = count }),
        new("leave", (path, count) => new PointerExitEventContextCommand { Path = path, ArgumentLimit = count }),
    ];

    public static void Compile(ElementDraft element)
    {
        foreach (var gesture in Gestures)
            element.Read(gesture.Name, attribute =>
            {
                var (path, count) = Event(element, attribute, gesture.Arguments);
                if (gesture.IsPress) element.OnBuild(MakePressable);
                element.OnBuild(built => built.Add(gesture.Make(path, count)));
            });
    }

    /// <summary>The event that an attribute names, and how many of the arguments on offer its handler takes.</summary>
    /// <param name="offered">The first is the view model that the element shows, the second the element that was dragged.</param>
    public static (string Path, int Count) Event(ElementDraft element, WrittenAttribute attribute, int offered)
    {
        if (attribute.Text.Contains('{')) throw new FormatException($"An event is named without braces: {attribute.Name}=\"SelectBack\".");
        var (path, handler) = element.Member(attribute, ModelMember.Event);
        Type[] arguments = [element.Shown?.Type ?? typeof(Context), typeof(SceneObject)];
        if (handler.Types.Count > offered || handler.Types.Where((parameter, i) => !arguments[i].IsAssignableTo(parameter)).Any())
            throw new FormatException(
                $"'{path.Name}' takes {Spelling.Listed(handler.Types)}, "
                + $"and '{attribute.Name}' gives {Spelling.Listed(arguments[..offered])}.");
        return (path.ToString(), handler.Types.Count);
    }

    /// <summary>A button sounds as its style says; anything else that is tapped has the plain sound, unless it names one.</summary>
    static void MakePressable(SceneObject element)
    {
        var button = element.GetOrAdd<Button>();
        if (element.Get<StyledGraphic>()?.Kind is null or StyleKind.Box or StyleKind.Text) button.Sound ??= nameof(SEType.Tap);
    }

    sealed record Gesture(string Name, Func<string, int, Command> Make, bool IsPress = false, int Arguments = 1);
}
