namespace Quillmoor.Art;

/// <summary>A folder in which several checkouts share what any of them has made, by fingerprint.</summary>
sealed class DraftCache(string folder)
{
    public byte[] FetchOrMake(IDraft draft)
    {
        string file = Path.Combine(folder, draft.Fingerprint);
        if (File.Exists(file)) return File.ReadAllBytes(file);

        byte[] made = draft.Make();
        // Another build may be looking for the same file.
        WholeFile.Write(file, made);
        return made;
    }
}
