namespace Quillmoor.Art;

/// <summary>The monsters of cast.csv: figure and faces once more, built in and in the size in which they are shown.</summary>
static class Cast
{
    public sealed class Row
    {
        public string name = "";
        public int size = 0;
    }

    public static IEnumerable<Picture> Of(Row row, Album album) =>
        from folder in new[] { "monsters", "blinks", "joys" }
        let original = album[$"{folder}/{row.name}"] with { DrawShadow = null }
        select new Picture($"title/{original.Name}", row.size, row.size, pen => original.Place(pen, (row.size / 2.0, row.size / 2.0), row.size));
}
