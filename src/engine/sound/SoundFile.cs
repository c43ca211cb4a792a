namespace Quillmoor.Engine;

/// <summary>The bytes of a sound file, wherever they are.</summary>
interface ISoundFile
{
    int Length { get; }

    /// <summary>A few of them, which are good until the next call.</summary>
    ReadOnlySpan<byte> Read(int at, int count);
}

sealed class LoadedSoundFile(ReadOnlyMemory<byte> bytes) : ISoundFile
{
    public int Length => bytes.Length;

    public ReadOnlySpan<byte> Read(int at, int count) => bytes.Span.Slice(at, count);
}

/// <summary>Stays on the disk, and is read piece by piece on the thread that plays it.</summary>
sealed class StreamedSoundFile(string path) : ISoundFile
{
    const int PieceBytes = 64 << 10;

    // Two, because the end of a loop sounds together with its start.
    Piece latest = new(), other = new();

    public int Length { get; } = (int)new FileInfo(path).Length;

    public ReadOnlySpan<byte> Read(int at, int count)
    {
        if (!latest.Has(at, count)) (latest, other) = (other, latest);
        if (!latest.Has(at, count)) Fill(latest, at);
        return latest.Bytes.AsSpan(at - latest.Start, count);
    }

    void Fill(Piece piece, int at)
    {
        piece.Start = at;
        Array.Clear(piece.Bytes);
        try
        {
            using var file = File.OpenHandle(path);
            RandomAccess.Read(file, piece.Bytes, at);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // This piece stays silent. An exception on the sound card's thread would end the program.
        }
    }

    sealed class Piece
    {
        public byte[] Bytes { get; } = new byte[PieceBytes];
        public int Start { get; set; } = -PieceBytes;

        public bool Has(int at, int count) => at >= Start && at + count <= Start + PieceBytes;
    }
}
