namespace Quillmoor.DataBind;

/// <summary>One element after all the views that it is made of have been unfolded.</summary>
sealed class Node(Origin origin, int outerDepth)
{
    readonly OrderedDictionary<string, WrittenAttribute> attributes = [];

    public Origin Origin => origin;
    public ElementKind Kind { get; set; } = ElementKinds.Box;

    /// <summary>The outermost view that it is a use of.</summary>
    public ViewDefinition? View { get; set; }

    /// <summary>The view model that begins at this element, if one does.</summary>
    public ModelScope? Holder { get; set; }

    /// <summary>Its view model is neither a list's item nor a value of another: code binds it.</summary>
    public bool IsBoundByCode { get; set; }

    /// <summary>How many holders stand at or above it.</summary>
    public int Depth => Holder?.Depth ?? outerDepth;

    public List<WrittenElement> Children { get; } = [];

    /// <summary>Its motions and components.</summary>
    public List<WrittenElement> Attachments { get; } = [];

    /// <summary>The attributes that nobody has taken yet.</summary>
    public IEnumerable<WrittenAttribute> Attributes => attributes.Values.Where(IsGiven);

    public bool Has(string name) => attributes.TryGetValue(name, out var attribute) && IsGiven(attribute);

    /// <summary>Uses come before the views that they use, and the first to say something wins.</summary>
    public bool Offer(WrittenAttribute attribute) => attributes.TryAdd(attribute.Name, attribute) && IsGiven(attribute);

    public WrittenAttribute? Take(string name) => attributes.Remove(name, out var attribute) && IsGiven(attribute) ? attribute : null;

    /// <summary>An attribute that is filled by an empty parameter counts as missing; but "shown" and "enabled" then mean no.</summary>
    static bool IsGiven(WrittenAttribute attribute) =>
        attribute.Text != "" && (attribute.Text != "{}" || attribute.Name is "shown" or "enabled");
}
