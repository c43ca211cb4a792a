namespace Quillmoor.Art;

/// <summary>Every picture of the game.</summary>
sealed class Catalogue
{
    readonly OrderedDictionary<string, Picture> pictures = new(StringComparer.OrdinalIgnoreCase);

    public Catalogue(string contentFolder)
    {
        var book = new RecipeBook(contentFolder);
        var glyphs = new Glyphs(book);
        Lettering = new Lettering(contentFolder);

        Add(LandPictures.Pictures);
        Add(Toys.Pictures);
        Add(glyphs.Pictures);
        Add(new Badges(glyphs, Lettering).Pictures);
        Add(new Marks(glyphs, Lettering).Pictures);
        Add(Effects.Pictures);
        Add(Mascots.Read(book));
        Add(StatusIcons.Read(book, glyphs));
        Add(SkillIcons.Read(book, glyphs));
        Add([Eggs.Nest, .. Items.Read(book)]);

        var monsters = Roster.Read(book);
        Add(monsters.SelectMany(monster => monster.Pictures));
        Studies = [.. monsters.Select(monster => monster.Silhouette)];
    }

    public Lettering Lettering { get; }

    public IEnumerable<Picture> Pictures => pictures.Values;

    /// <summary>Pictures for the contact sheets alone.</summary>
    public IReadOnlyList<Picture> Studies { get; }

    void Add(IEnumerable<Picture> more)
    {
        foreach (var picture in more)
            if (!pictures.TryAdd(picture.Name, picture)) throw new InvalidDataException($"Two pictures are named '{picture.Name}'.");
    }
}
