/*
 * Turns a written element into a Node in which the views it uses are worked out. Unfold gives a
 * new Node to AddLayer, which adds what one element says; where the tag is a view, UseView calls
 * AddLayer again with that view's own element. The layers so run from the use inwards and share
 * one Node, whose Offer keeps the first word on each attribute. Model, parameters and slot travel
 * in the UseSite, which is copied for a change. Children are only flattened here: the caller
 * unfolds each in turn.
 */
using System.Collections.Immutable;

namespace Quillmoor.DataBind;

/// <summary>Settles everything in brackets: uses of views with their parameters and slots, and <c>For</c>.</summary>
sealed class Unfolder(Compilation compilation)
{
    /// <summary>The given elements, with each <c>For</c> and <c>Slot</c> replaced by what it stands for.</summary>
    public IEnumerable<WrittenElement> Flatten(IEnumerable<WrittenElement> elements) => elements.SelectMany(element => element.Tag switch
    {
        "For" => Flatten(compilation.Attempt(element.Origin, () => Repeat(element)) ?? []),
        "Slot" => element.Site.Slot,
        _ => [element],
    });

    /// <param name="item">The view model that the element shows as a template, if it is one.</param>
    public Node Unfold(WrittenElement element, int outerDepth, ModelScope? item = null)
    {
        // The item is the holder before any layer is added, so a 'model' further in is checked
        // against it instead of starting a second holder.
        var node = new Node(element.Origin, outerDepth) { Holder = item };
        // A view on its own starts at its own element and does not pass through UseView, which
        // notes the view otherwise.
        if (element.Tag == ViewDefinition.Tag) node.View = element.Site.View;
        AddLayer(node, item is null ? element : element with { Site = element.Site with { Model = item } });
        return node;
    }

    /// <summary>A view on its own, as code or a component builds it.</summary>
    public WrittenElement Alone(ViewDefinition view, ModelScope? around, Origin? usedAt)
    {
        // With nothing given, each parameter needs a fallback, or WithParameters throws.
        var site = new UseSite(view, ImmutableDictionary<string, string>.Empty, around, new NameScope(), [], usedAt);
        return new WrittenElement(view.Xml, WithParameters(site, []));
    }

    /// <summary>The class that an element names with <c>model</c>, or that the views it is made of do.</summary>
    public Type? ModelOf(WrittenElement element)
    {
        // The count ends the search where views use one another in a circle; the answer is then
        // null.
        for (int nesting = 0; nesting < Compilation.DeepestNesting; nesting++)
        {
            if (element.Xml.Attribute("model") is { } model) return compilation.Types.Model(element.Site.Fill(model.Value));
            if (compilation.FindView(TagOf(element), element.Site.View) is not { } view) break;
            element = new WrittenElement(view.Xml, element.Site with { View = view });
        }
        return null;
    }

    /// <summary>
    /// An attribute for which Attempt gives no text is dropped, and the others still count.
    /// </summary>
    public List<WrittenAttribute> AttributesOf(WrittenElement element) =>
    [
        .. from attribute in element.Xml.Attributes()
           let name = attribute.Name.LocalName
           where element.Tag != ViewDefinition.Tag || !ViewDefinition.OwnAttributes.Contains(name)
           let origin = element.Site.OriginOf(attribute)
           let text = compilation.Attempt(origin, () => element.Site.Fill(attribute.Value))
           where text is not null
           select new WrittenAttribute(name, text, element.Site, origin),
    ];

    /// <summary>
    /// A parameter may choose what a view's own element becomes, since 'as' is filled first.
    /// </summary>
    static string TagOf(WrittenElement element) =>
        element.Tag == ViewDefinition.Tag ? element.Site.Fill((string?)element.Xml.Attribute("as") ?? ElementKinds.Box.Name) : element.Tag;

    /// <summary>
    /// Adds what one written element says. If that is a use of a view, the view's own element is the next layer, and so on down to an
    /// element that the engine knows.
    /// </summary>
    void AddLayer(Node node, WrittenElement layer)
    {
        // Beside a 'context', 'model' speaks about that value's class, and EnterContext reads it.
        if (layer.Xml.Attribute("model") is not null && layer.Xml.Attribute("context") is null) layer = EnterNamedModel(node, layer);
        var attributes = AttributesOf(layer);
        attributes.RemoveAll(attribute => attribute.Name == "model");

        string tag = TagOf(layer);
        var view = ElementKinds.IsReserved(tag) ? null : compilation.FindView(tag, layer.Site.View);
        var given = attributes.FindAll(attribute => view?.Parameters.Any(parameter => parameter.Name == attribute.Name) == true);
        var inside = layer.Site;
        // If a layer further out has given a 'context', Offer refuses this one and no model is
        // entered. The attributes keep the layer's old site and speak to the model around; the
        // children and the used view speak to the new one.
        foreach (var attribute in attributes.Except(given))
            if (node.Offer(attribute) && attribute.Name == "context") inside = inside with { Model = EnterContext(node, layer, attribute) };

        // Must come before UseView, because these children become the slot of the used view.
        var children = ChildrenOf(node, layer with { Site = inside });
        if (view is not null)
        {
            // The caller's parameters and names end here, while its model goes on into the view.
            UseView(node, new UseSite(view, inside.Parameters.Clear(), inside.Model, new NameScope(), children, layer.Origin), given);
            return;
        }
        node.Kind = ElementKinds.Find(tag) ?? throw Spelling.Unknown("There is no element", tag, compilation.Tags(layer.Site));
        node.Children.AddRange(children);
    }

    void UseView(Node node, UseSite site, List<WrittenAttribute> given)
    {
        var view = site.View;
        compilation.NoteUse(view, site.UsedAt);
        // A path in such a text would be looked up in the view's own model, not in the one it was
        // written for. '{#TITLE}' is cut to 'TITLE}' and passes; '{Title}' and '{#A_{Kind}}' still
        // hold an opening brace and are refused.
        if (view.ModelName is not null && given.Find(parameter => parameter.Text.Replace("{#", "").Contains('{')) is { } bound)
            throw new FormatException($"'{view.Name}' has a model of its own, so '{bound.Name}' takes plain words only.");
        node.View ??= view;
        AddLayer(node, new WrittenElement(view.Xml, WithParameters(site, given)));
    }

    /// <summary>Motions and components work on the element itself, whereas its other children may go into a slot.</summary>
    List<WrittenElement> ChildrenOf(Node node, WrittenElement layer)
    {
        // Flattening comes first, so a Motion inside a For is found too.
        var all = Flatten(layer.Children).ToLookup(child => child.Tag == "Motion" || compilation.FindComponent(child) is not null);
        // Layers arrive from the outside in, so inserting at the front puts a view's own
        // attachments before those of its use.
        node.Attachments.InsertRange(0, all[true]);
        // A view without a slot would otherwise lose the children that its use gives it.
        bool slotGoesOnTop = layer.Tag == ViewDefinition.Tag && !layer.Site.View.HasSlot;
        return slotGoesOnTop ? [.. all[false], .. layer.Site.Slot] : [.. all[false]];
    }

    UseSite WithParameters(UseSite site, List<WrittenAttribute> given)
    {
        foreach (var (name, fallback) in site.View.Parameters)
        {
            // A given text counts even when it is empty; the fallback stands in for a missing one
            // only.
            string value = given.Find(attribute => attribute.Name == name)?.Text
                ?? (fallback is not null ? site.Fill(fallback) : Missing(name));
            // Stored at once, so the fallback of a later parameter can use this value.
            site = site with { Parameters = site.Parameters.SetItem(name, value) };
        }
        return site;

        string Missing(string name)
        {
            string message = $"'{site.View.Name}' takes '{name}', which is not given.";
            // UsedAt is null when code builds the view by itself, and the separate exception type
            // sets that case apart from a mistake in a use.
            throw site.UsedAt is null ? new NoSurroundingsException(message) : new FormatException(message);
        }
    }

    /// <summary>
    /// A present model that fits is kept, so a view for a base class accepts a derived one.
    /// Otherwise a named element starts a new holder, one deeper than its surroundings.
    /// </summary>
    WrittenElement EnterNamedModel(Node node, WrittenElement layer)
    {
        var named = ModelOf(layer);
        var present = node.Holder ?? layer.Site.Model;
        if (named is null || present?.Type.IsAssignableTo(named) == true) return layer with { Site = layer.Site with { Model = present } };
        if (node.Holder is { } shown)
            throw new FormatException($"This is a view for a {named.Name}, but here it shows a {shown.Type.Name}.");
        // Outer layers have already offered their names to the node, but this layer's attributes
        // come later, so its XML is asked directly.
        if (!node.Has("name") && (layer.Tag == ViewDefinition.Tag || layer.Xml.Attribute("name") is null))
            throw new FormatException(
                $"Nothing here is a {named.Name}. Give the element a context, put it in a list, or name it for code to bind.");

        node.Holder = compilation.Enter(named, present, node.Depth + 1, layer.Origin);
        node.IsBoundByCode = true;
        return layer with { Site = layer.Site with { Model = node.Holder } };
    }

    ModelScope EnterContext(Node node, WrittenElement layer, WrittenAttribute context)
    {
        if (node.Holder is not null)
            throw new FormatException("An element shows one view model only: put a Box inside it for the context.");
        var held = compilation.Member(context, ModelMember.Value, node.Depth).Member.Type;
        var shown = ModelOf(layer) ?? held;
        if (!held.IsAssignableTo(typeof(IContext))) throw new FormatException($"{context.Text} is a {held.Name}, not a view model.");
        if (TypeCatalog.IsAnyModel(shown)) throw new FormatException($"{context.Text} may be any view model: say which with 'model'.");
        if (!held.IsAssignableTo(shown) && !shown.IsAssignableTo(held))
            throw new FormatException($"{context.Text} is a {held.Name}, not a {shown.Name}.");
        // The narrower class wins: a Base value with model Derived is entered as Derived, and a
        // Derived value with model Base stays Derived. The depth is read before Holder changes it.
        return node.Holder = compilation.Enter(held.IsAssignableTo(shown) ? held : shown, layer.Site.Model, node.Depth + 1, layer.Origin);
    }

    /// <summary>
    /// The lists advance together: n="1..2" side="Left Right" gives the children once with 1 and
    /// Left, then with 2 and Right. A backward count such as 4..2 has no words and gives no
    /// children.
    /// </summary>
    List<WrittenElement> Repeat(WrittenElement loop)
    {
        var lists = AttributesOf(loop).ConvertAll(list => (list.Name, Words: Words.Split(list.Text).SelectMany(CountUp).ToArray()));
        if (lists.Count == 0) throw new FormatException("For needs a list of words, as in n=\"1..6\" or side=\"Left Right\".");
        // Equal lengths keep the index below valid in each list.
        if (lists.Exists(list => list.Words.Length != lists[0].Words.Length))
            throw new FormatException(
                $"The lists must be equally long: {string.Join(", ", lists.Select(list => $"{list.Name} has {list.Words.Length}"))}.");

        // SetItems lets a loop's word hide an outer parameter of the same name.
        return
        [
            .. from index in Enumerable.Range(0, lists[0].Words.Length)
               let words = lists.Select(list => KeyValuePair.Create(list.Name, list.Words[index]))
               from child in (loop with { Site = loop.Site with { Parameters = loop.Site.Parameters.SetItems(words) } }).Children
               select child,
        ];
    }

    /// <summary>"2..4" is three words; any other word is itself.</summary>
    static IEnumerable<string> CountUp(string word) =>
        word.Split("..") is [var from, var to] && int.TryParse(from, out int first) && int.TryParse(to, out int last)
            ? Enumerable.Range(first, Math.Max(0, last - first + 1)).Select(number => $"{number}")
            : [word];
}
