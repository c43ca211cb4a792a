using System.Text.RegularExpressions;

namespace Quillmoor.DataBind;

/// <summary>An element while it is being read: the compilers take attributes from its node and add steps to its plan.</summary>
sealed partial class ElementDraft(Compilation compilation, Node node, ElementPlan plan, ElementDraft? outer)
{
    readonly List<string> understood = [];
    readonly HashSet<string> taken = [];

    public Compilation Compilation => compilation;
    public Node Node => node;
    public ElementPlan Plan => plan;
    public ElementDraft? Outer => outer;

    /// <summary>The view model of the nearest holder.</summary>
    public ModelScope? Shown => node.Holder ?? outer?.Shown;

    /// <summary>The motions that stand in it.</summary>
    public Dictionary<string, MotionPlan> Motions { get; } = [];

    /// <summary>The attributes that it could have had.</summary>
    public IEnumerable<string> Understood => understood;

    public WrittenAttribute? Take(string name)
    {
        understood.Add(name);
        var attribute = node.Take(name);
        if (attribute is not null) taken.Add(name);
        return attribute;
    }

    public bool HasTaken(string name) => taken.Contains(name);

    /// <summary>Takes an attribute, if it is there, and notes any mistake in reading it at its line.</summary>
    public void Read(string name, Action<WrittenAttribute> read)
    {
        if (Take(name) is { } attribute) compilation.Attempt(attribute.Origin, () => read(attribute));
    }

    public void OnBuild(Action<SceneObject> step) => plan.Steps.Add((element, _) => step(element));

    public void OnBuild(BuildStep step) => plan.Steps.Add(step);

    public (ModelPath Path, PublishedMember Member) Member(WrittenAttribute attribute, ModelMember kind) =>
        compilation.Member(attribute, kind, node.Depth);

    /// <summary>The path that leads from the built element to a member of a view model at or above it.</summary>
    public string PathTo(ModelScope model, string member) => new ModelPath(node.Depth - model.Depth, member).ToString();

    /// <summary>Makes an attribute a setting of the element: applied once if it is constant, else at each change.</summary>
    public void Bind(WrittenAttribute attribute, ValueKind kind, Action<SceneObject, object?> set)
    {
        var setting = new AttributePlan(Express(attribute, kind), attribute.Origin, (element, value) => set((SceneObject)element, value));
        OnBuild((element, view) => view.Apply(setting, element, element));
    }

    public Expression Parse(WrittenAttribute attribute) => new ExpressionParser(path =>
    {
        var (seen, member) = compilation.Member(path, attribute.Site, ModelMember.Value, node.Depth);
        return new ModelValue(seen, member.Type);
    }).Parse(attribute.Text);

    public Expression Express(WrittenAttribute attribute, ValueKind kind)
    {
        var expression = Parse(attribute);
        if (kind == ValueKinds.Wording) RefuseLetters(expression);
        if (kind.IsPicture) NotePictures(expression, attribute.Origin);
        var keys = expression.SelfAndParts().OfType<TableText>().SelectMany(text => text.Key.Variants ?? []);
        compilation.References.AddRange(keys.Select(key => new ContentReference(false, key, attribute.Origin)));
        return kind.Fit(expression);
    }

    /// <summary>The built element of that name. It is looked up when the whole view has been read.</summary>
    public Func<ViewInstance, SceneObject?> Named(string name, WrittenAttribute naming)
    {
        ElementPlan? named = null;
        compilation.Later(naming.Origin, () => named = naming.Site.Names.Find(name));
        return view => named is null ? null : view.Elements[named.Index];
    }

    void NotePictures(Expression expression, Origin origin)
    {
        string? value = (expression as Joined)?.Tail is ModelValue tail ? tail.Path.Name : null;
        compilation.References.AddRange(
            PictureNames(expression).Select(name => new ContentReference(true, name, origin) { CompletedBy = value }));
    }

    static IEnumerable<string> PictureNames(Expression expression) => expression switch
    {
        Choice choice => PictureNames(choice.Yes).Concat(PictureNames(choice.No)),
        { Variants: { } all } => all.Where(name => name is not ("" or [.., '/'])),
        Joined { Head.Variants: { } heads } => heads.Where(head => head.Contains('/')).Select(head => head[..(head.LastIndexOf('/') + 1)]),
        Joined joined => PictureNames(joined.Head),
        _ => [],
    };

    /// <summary>Words that are written into a view would be the same in both languages.</summary>
    static void RefuseLetters(Expression expression)
    {
        if (expression is Constant { Value: string text } && Tag().Replace(text, "").Any(char.IsLetter))
            throw new FormatException($"'{text.Trim()}': words come from the text table, as {{#KEY}}, and values stand in braces.");
        Expression[] parts =
            expression switch { Choice choice => [choice.Yes, choice.No], Joined joined => [joined.Head, joined.Tail], _ => [] };
        foreach (var part in parts) RefuseLetters(part);
    }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();
}
