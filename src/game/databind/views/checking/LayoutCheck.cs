namespace Quillmoor.DataBind;

/// <summary>
/// Lays a view out with a sample view model, and finds fixed texts that are cut or broken inside a word, rows that overflow,
/// and what is too small to touch, can't answer the pointer or lacks its key.
/// </summary>
sealed class LayoutCheck(LanguageType language)
{
    const float LeastTouch = 64, Tolerance = 0.6f;

    readonly Dictionary<SceneObject, (ViewInstance View, Origin Origin)> written = [];
    readonly List<ViewMistake> mistakes = [];

    public static List<ViewMistake> Run(CompiledView template, Compilation compilation, LanguageType language)
    {
        Preferences.SetInt(PlayerLanguage.PreferenceKey, (int)language);
        var check = new LayoutCheck(language);
        var stand = new SceneObject("Check");
        try
        {
            var root = template.Build(stand);
            if (new SampleModels(compilation).Make(template.Model) is { } model) root.Get<ContextBehaviour>()?.Bind(model);
            check.Inspect(root);
            if (root.GetInChildren<Dim>() is null || new SampleModels(compilation) { Invent = SayYes }.Make(template.Model) is not { } other)
                return check.mistakes;

            root.Get<ContextBehaviour>()?.Bind(other);
            check.InspectDialogs(root);
        }
        catch (Exception thrown) when (thrown is not OutOfMemoryException)
        {
            // A component that fails with a view model that is still empty would fail in the game too.
            check.mistakes.Add(new ViewMistake(template.Plans[0].Origin, $"Building it throws {thrown}"));
        }
        finally
        {
            stand.Destroy();
        }
        return check.mistakes;

        static object? SayYes(PublishedMember member) => member.Type == typeof(bool) ? true : null;
    }

    /// <summary>Shows a hidden element only while it is inspected, as many of them never show together.</summary>
    void Inspect(SceneObject element)
    {
        if (element.Get<ViewInstance>() is { } instance)
            foreach (var plan in instance.Template.Plans) written[instance.Elements[plan.Index]] = (instance, plan.Origin);

        bool wasShown = element.ActiveSelf;
        element.SetActive(true);
        Canvas.Current.LayOut();
        if (written.TryGetValue(element, out var place) && Complaint(element, place.View) is { } complaint)
            mistakes.Add(new ViewMistake(place.Origin, complaint));
        foreach (var child in element.Children.ToArray()) Inspect(child);
        element.SetActive(wasShown);
    }

    void InspectDialogs(SceneObject root)
    {
        foreach (var dialog in root.AllInChildren<Dim>())
            if (HabitCheck.ComplaintAbout(dialog.Object) is var (button, complaint) && written.TryGetValue(button, out var place))
                mistakes.Add(new ViewMistake(place.Origin, complaint));
    }

    string? Complaint(SceneObject element, ViewInstance view)
    {
        var size = element.Size;
        if (element.Get<IReadable>() is { } words && (words.IsCut || words.BreaksWord) && size.X > 0 && HasFixedWords(element, view))
            return words.IsCut
                ? $"\"{words.PlainText}\" does not fit {size.X:0} units in {language}: give it room or 'lines', or shorten it."
                : $"\"{words.PlainText}\" breaks inside a word at {size.X:0} units in {language}: give it room, or shorten it.";
        if (element.Layout is RowLayout && Overflow(element) is > Tolerance and var over)
            return $"In {language} this row's children need {over:0} units more than the {size.X:0} that it has.";
        if (element.Layout is ColumnLayout && Protrusion(element) is > Tolerance and var more)
            return $"In {language} this column's widest child needs {more:0} units more than the {size.X:0} that it has.";
        if (element.Get<Button>() is not { } button) return null;
        if (IsSmall(element, part => part.Width, size.X) || IsSmall(element, part => part.Height, size.Y))
            return $"{size.X:0} × {size.Y:0} is too small to touch: at least {LeastTouch} × {LeastTouch}.";
        return HabitCheck.Complaint(button);
    }

    /// <summary>From the text table: directly, or through values that are named like its keys.</summary>
    static bool HasFixedWords(SceneObject element, ViewInstance view) =>
        view.BoundOn(element).SelectMany(bound => bound.Value.SelfAndParts()).OfType<ModelValue>()
            .All(value => value.Type == typeof(bool) || TextStringManager.Instance.Has(value.Path.Name));

    static float Overflow(SceneObject row)
    {
        var places = PlacesIn(row);
        if (places.Count == 0 || row.Size.X == 0 || row.Parent?.Layout is ScrollLayout) return 0;
        return places.Max(place => place.Right) - places.Min(place => place.Left) + (row.Padding?.Horizontal ?? 0) - row.Size.X;
    }

    static float Protrusion(SceneObject column) => column.Size.X == 0
        ? 0
        : PlacesIn(column).Select(place => place.Width).DefaultIfEmpty().Max() + (column.Padding?.Horizontal ?? 0) - column.Size.X;

    static List<Rect> PlacesIn(SceneObject parent) =>
        [.. parent.Children.Where(child => child is { ActiveSelf: true, Floats: false }).Select(child => child.Rect)];

    /// <summary>A size that follows content can't be judged with a sample's, and a point has none.</summary>
    static bool IsSmall(SceneObject element, Func<SceneObject, Length> axis, float units)
    {
        var deciding = element;
        while (axis(deciding).IsRest && deciding.Parent is { } parent) deciding = parent;
        return units < LeastTouch - Tolerance && axis(deciding).Kind == LengthKind.Units;
    }
}
