namespace Quillmoor.Art;

/// <summary>Pictures by name, in the order in which they came. Names become files, so case does not tell two apart.</summary>
sealed class Album
{
    readonly OrderedDictionary<string, Picture> pictures = new(StringComparer.OrdinalIgnoreCase);

    public IEnumerable<Picture> Pictures => pictures.Values;

    public Picture this[string name] => pictures.GetValueOrDefault(name) ?? throw new FormatException($"there is no picture '{name}'.");

    public void Add(params IEnumerable<Picture> more)
    {
        foreach (var picture in more)
        {
            if (!picture.Name.Contains('/') || !BundleName.IsSafe(picture.Name))
                throw new FormatException($"'{picture.Name}' needs a folder and a plain name, like items/sunberry.");
            if (picture is not { Width: > 0, Height: > 0 }) throw new FormatException($"'{picture.Name}' needs a width and a height.");
            if (!pictures.TryAdd(picture.Name, picture)) throw new FormatException($"two pictures are named '{picture.Name}'.");
        }
    }
}
