using System.Collections.Immutable;

namespace Quillmoor.DataBind;

/// <summary><c>&lt;Motion&gt;</c> with its steps, and the attribute <c>motion</c> that starts one.</summary>
static class MotionCompiler
{
    /// <summary>The motions that stand in an element: its animator knows them, and an event of the same name plays each.</summary>
    public static void CompileMotions(ElementDraft element)
    {
        WrittenElement[] motions = [.. element.Node.Attachments.Where(attachment => attachment.Tag == "Motion")];
        List<string> triggers = [];
        foreach (var written in motions)
            element.Compilation.Attempt(written.Origin, () =>
            {
                var motion = Read(element, written);
                element.Motions[motion.Outline.Name] = motion;
                if (written.Site.Model is not { } model) return;
                element.Compilation.Settle(model, motion.Outline.Name, ModelMember.ViewEvent);
                triggers.Add(element.PathTo(model, motion.Outline.Name));
            });

        // A use may replace a motion of its view. Played twice, the first playing would be cut short and report its end at once.
        foreach (string path in triggers.Distinct()) element.OnBuild(built => built.Add(new MotionTrigger { Path = path }));
        foreach (var motion in element.Motions.Values.ToArray())
            element.Compilation.Attempt(motion.Origin, () => Borrow(element, motion.Outline.Then));
        if (motions.Length > 0) element.OnBuild(built => built.GetOrAdd<Animator>());
    }

    /// <summary>Comes after the window's steps: one that starts hidden has not appeared yet.</summary>
    public static void CompileStart(ElementDraft element)
    {
        var start = element.Take("motion");
        var name = start is null ? null : element.Compilation.Attempt(start.Origin, () => BorrowNamed(element, start));
        if (element.Motions.Count == 0) return;

        var (motions, depth) = (element.Motions.Values.ToArray(), element.Node.Depth);
        element.OnBuild((built, view) => Install(built.GetOrAdd<Animator>(), view, motions, depth));
        if (name is Constant { Value: string fixedName }) element.OnBuild(built => built.Add(new MotionOnAppear(fixedName)));
        else if (start is not null && name is not null) element.Bind(start, ValueKinds.Plain, Follow);
    }

    /// <summary>A motion of the theme, which speaks to no view model and names no element.</summary>
    public static MotionPlan? OfTheme(ElementDraft element, string name)
    {
        var theme = Theme.Current;
        if (theme.Motions.FirstOrDefault(motion => (string?)motion.Attribute("name") == name) is not { } xml) return null;
        var site = new UseSite(
            new ViewDefinition(name, xml, theme.File, null), ImmutableDictionary<string, string>.Empty, null, new NameScope(), [], null);
        return Read(element, new WrittenElement(xml, site));
    }

    static Expression BorrowNamed(ElementDraft element, WrittenAttribute start)
    {
        var name = element.Parse(start);
        foreach (string variant in name.Variants ?? Known(element)) Borrow(element, variant);
        return name;
    }

    /// <summary>Makes a motion of an element around this one, or of the theme, this element's own; with those that follow it.</summary>
    static void Borrow(ElementDraft element, string? name)
    {
        if (name is null or "" || element.Motions.ContainsKey(name)) return;
        var motion = Around(element).Select(outer => outer.Motions.GetValueOrDefault(name)).FirstOrDefault(found => found is not null)
            ?? OfTheme(element, name)
            ?? throw Spelling.Unknown("There is no motion", name, Known(element));
        element.Motions[name] = motion;
        Borrow(element, motion.Outline.Then);
    }

    /// <summary>The element and those around it, as far as they are built together.</summary>
    static IEnumerable<ElementDraft> Around(ElementDraft element)
    {
        for (var outer = element; outer is not null; outer = outer.Plan.Parent is null ? null : outer.Outer) yield return outer;
    }

    static string[] Known(ElementDraft element) =>
    [
        .. Around(element).SelectMany(outer => outer.Motions.Keys),
        .. Theme.Current.Motions.Select(motion => (string?)motion.Attribute("name") ?? ""),
    ];

    static MotionPlan Read(ElementDraft element, WrittenElement written)
    {
        var unfolder = new Unfolder(element.Compilation);
        var attributes = unfolder.AttributesOf(written).ToDictionary(attribute => attribute.Name);
        string[] known = ["name", "loop", "then", "done"];
        if (attributes.Keys.Except(known).FirstOrDefault() is { } unknown)
            throw Spelling.Unknown("Motion has no attribute", unknown, known);

        var outline = new Motion(attributes.GetValueOrDefault("name")?.Text ?? throw new FormatException("A motion needs a name."), [])
        {
            Loops = ValueKinds.Flag.Parse(attributes.GetValueOrDefault("loop")?.Text ?? "no") is true,
            Then = attributes.GetValueOrDefault("then")?.Text,
        };
        var done = attributes.GetValueOrDefault("done") is { Text: not "" } named ? named : null;
        List<StepPlan> steps = [];
        var motion = new MotionPlan(outline, written.Origin, steps)
        {
            Done = done is null ? null : ModelPath.Parse(GestureCompiler.Event(element, done, offered: 0).Path),
            Depth = element.Node.Depth,
        };
        foreach (var step in unfolder.Flatten(written.Children))
            element.Compilation.Attempt(step.Origin, () => steps.Add(step.Tag == "Step"
                ? new StepPlan([.. unfolder.AttributesOf(step).Select(attribute => ReadStep(element, motion, attribute))])
                : throw new FormatException($"A motion holds steps, not a {step.Tag}.")));
        return motion;
    }

    static StepAttribute ReadStep(ElementDraft element, MotionPlan motion, WrittenAttribute attribute)
    {
        if (attribute.Name == "of")
        {
            // Two views that meet in one element may use the same name for different things.
            string key = $"{attribute.Text} in {attribute.Site.View.Name}";
            motion.Targets[key] = element.Named(attribute.Text, attribute);
            return new StepAttribute(attribute.Name, new Constant(key));
        }

        var value = attribute.Name == "sound" ? element.Express(attribute, ValueKinds.Sound) : element.Parse(attribute);
        foreach (string variant in value.Variants ?? []) new MotionStep().With(attribute.Name, variant);
        return new StepAttribute(attribute.Name, value);
    }

    static void Install(Animator animator, ViewInstance view, MotionPlan[] motions, int depth)
    {
        animator.Finder = key =>
            motions.Select(motion => motion.Targets.GetValueOrDefault(key)?.Invoke(view)).FirstOrDefault(found => found is not null);
        foreach (var motion in motions)
        {
            ContextBehaviour? Nearest() => new ModelPath(depth - motion.Depth, "").HolderFrom(animator.Object);
            animator.Add(motion.Outline.Name, () => motion.Make(Nearest()));
            if (motion.Done is not { } done) continue;
            animator.Finished += finished =>
            {
                if (finished.Name == motion.Outline.Name) done.HolderFrom(Nearest())?.Invoke(done.Name);
            };
        }
    }

    /// <summary>A bound name: none stops what plays, and one that the element doesn't know is meant for others.</summary>
    static void Follow(SceneObject element, object? name)
    {
        var animator = element.GetOrAdd<Animator>();
        if (name is not string { Length: > 0 } wanted) animator.Stop();
        else if (animator is not { IsPlaying: true, Current: { Loops: true } loop } || loop.Name != wanted) animator.SetTrigger(wanted);
    }
}
