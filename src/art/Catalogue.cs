namespace Quillmoor.Art;

/// <summary>Every picture of the game.</summary>
sealed class Catalogue
{
    readonly Album album = new();

    public Catalogue(string contentFolder)
    {
        var book = new RecipeBook(contentFolder);
        var glyphs = new Glyphs(book);
        Lettering = new Lettering(contentFolder);

        album.Add([.. LandPictures.Pictures, .. Toys.Pictures, .. glyphs.Pictures, .. Effects.Pictures, Eggs.Nest, .. Fractures.Cracks]);
        album.Add([.. new Badges(glyphs, Lettering).Pictures, .. new Marks(glyphs, Lettering).Pictures, .. new Logo(Lettering).Pictures]);
        album.Add(Pavilion.Pictures);
        book.Each("statuses", (StatusIcons.Row row) => album.Add(StatusIcons.Of(row, glyphs)));
        book.Each("skills", (SkillIcons.Row row) => album.Add(SkillIcons.Of(row, glyphs)));
        book.Each("items", (Items.Row row) => album.Add(Items.Of(row)));
        book.Each("mascots", (Mascots.Row row) => album.Add(Mascots.Of(row)));
        Roster.Each(
            book,
            monster =>
            {
                album.Add(monster.Pictures);
                Studies.AddRange([monster.Silhouette, .. monster.Moods]);
            },
            star => album.Add(star.StarPictures));

        // These are put together of the pictures above.
        book.Each("cast", (Cast.Row row) => album.Add(Cast.Of(row, album)));
        book.Each("banners", (Banners.Row row) => album.Add(new Banners(album, Lettering).Of(row)));
        book.Each("scenes", (Scenes.Row row) => album.Add(new Scenes(album).Of(row)));
        book.Each("prizes", (PrizeTables.Row row) => album.Add(new PrizeTables(book, album, Lettering).Of(row)));
    }

    public Lettering Lettering { get; }

    public IEnumerable<Picture> Pictures => album.Pictures;

    /// <summary>Pictures for the contact sheets alone.</summary>
    public List<Picture> Studies { get; } = [];
}
