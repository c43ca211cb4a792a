namespace Quillmoor.Art;

/// <summary>What a monster's face says at the moment.</summary>
enum Mood
{
    Everyday,

    /// <summary>Lids down: it blinks, dozes or has lost.</summary>
    EyesClosed,

    Joy,

    /// <summary>It is struck.</summary>
    Pain,

    /// <summary>It gathers all its strength for its skill.</summary>
    Fierce,
}

/// <summary>What every part of one monster is drawn from: the pen, the recipe and the colours that follow from it.</summary>
sealed class Look
{
    public Look(Pen pen, Recipe recipe, ElementLook element, RarityLook rarity, int stage)
    {
        Pen = pen;
        Recipe = recipe;
        Element = element;
        Rarity = rarity;
        Stage = stage;
        var coat = recipe.OrPlain("coat");
        Coat = CoatOf(recipe, element);
        Dye = coat.Colour("dye") ?? element.Main;
        SecondDye = coat.Colour("second") ?? Dye;
        Body = coat.Colour("body") ?? Coat;
        Belly = Coat.Mix(element.Element is ElementType.Dark or ElementType.Water ? 0xFBF8FF : 0xFFF8E6, .84);
    }

    public Pen Pen { get; }

    public Recipe Recipe { get; }

    public ElementLook Element { get; }

    public RarityLook Rarity { get; }

    public int Stage { get; }

    public Mood Mood { get; init; }

    /// <summary>Where eyes and mouth have been drawn.</summary>
    public List<Shape> Features { get; init; } = [];

    public Colour Coat { get; }

    /// <summary>The trunk, which mostly has the colour of the coat.</summary>
    public Colour Body { get; }

    public Colour Belly { get; }

    /// <summary>The element's colour, which soaks into ears and paws.</summary>
    public Colour Dye { get; }

    /// <summary>What soaks into wings and tail: the dye again, except in the rarest monsters.</summary>
    public Colour SecondDye { get; }

    public static Colour CoatOf(Recipe recipe, ElementLook element) => recipe.OrPlain("coat").KindAsColour(element.Main);

    public Dip Dipped(Knot from, Knot to) => new(Dye, from, to);

    public Dip Tipped(Knot from, Knot to) => new(SecondDye, from, to);

    /// <summary>If the recipe has this ingredient, draws its kind in the given place, at the size that it asks for.</summary>
    public void Attach(string name, IReadOnlyDictionary<string, Part> kinds, Knot place, double size = 1)
    {
        if (Recipe[name] is not { } part) return;
        using (Pen.At(place, size * part.Size)) part.Pick(kinds)(this, part);
    }
}

/// <summary>Draws one kind of tail, hat or the like, around the point where it joins the body.</summary>
delegate void Part(Look look, Ingredient wish);
