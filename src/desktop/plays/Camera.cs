using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>Takes a play's pictures. Without a folder it takes none, but the same time passes.</summary>
sealed class Camera(TestGame game, string language)
{
    /// <summary>Long enough for a window to open and its pictures to arrive.</summary>
    static readonly TimeSpan Settling = TimeSpan.FromSeconds(0.6);

    const int StripColumns = 6, StripsOnASheet = 9;
    const float StripScale = 0.4f;

    public string? Folder { get; set; }

    public void Settle() => game.Wait(Settling);

    public void Take(string name)
    {
        Settle();
        if (Folder is not null) Save(Folder, name, Renderer.Current.CaptureScreen());
    }

    /// <summary>Small pictures of a motion, side by side.</summary>
    public void TakeStrip(string name, int count, int framesApart)
    {
        List<Sprite> frames = [];
        for (int i = 0; i < count; i++)
        {
            if (Folder is not null) frames.Add(Renderer.Current.CaptureScreen());
            game.Steps(framesApart);
        }

        if (Folder is not null && count > 0) Save(Folder, name, Sprite.Tile(frames, StripColumns, StripScale));
    }

    /// <summary>A row of pictures for each of several things that move at once, on as many sheets as that takes.</summary>
    public void TakeStrips(string name, IReadOnlyList<SceneObject> things, int count, int framesApart)
    {
        if (things.Count == 0) throw new PlayFailure("There is nothing of that name to take strips of.");
        var rows = things.Select(thing => (Thing: thing, Frames: new List<Sprite>())).ToList();
        for (int i = 0; i < count; i++)
        {
            if (Folder is not null) rows.ForEach(row => row.Frames.Add(Renderer.Current.Capture(row.Thing)));
            game.Steps(framesApart);
        }

        if (Folder is null || count == 0) return;
        foreach (var (index, sheet) in rows.Chunk(StripsOnASheet).Index())
            Save(Folder, $"{name}-{index + 1}", Sprite.Tile([.. sheet.SelectMany(row => row.Frames)], count, scale: 1));
    }

    public string Save(string folder, string name, Sprite picture)
    {
        string path = Path.Combine(Directory.CreateDirectory(folder).FullName, $"{name}-{language}.png");
        File.WriteAllBytes(path, picture.ToPng());
        return path;
    }
}
