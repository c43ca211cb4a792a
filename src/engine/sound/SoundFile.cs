namespace Quillmoor.Engine;

/// <summary>The bytes of a sound file, wherever they are.</summary>
interface ISoundFile
{
    public const int LongestRead = 2048;

    int Length { get; }

    /// <summary>Whether a read may wait for the disk. If not, what isn't in memory yet is silent.</summary>
    bool MayWait { set; }

    /// <summary>At most <see cref="LongestRead"/> of them, which are good until the next call.</summary>
    ReadOnlySpan<byte> Read(int at, int count);
}

sealed class LoadedSoundFile(ReadOnlyMemory<byte> bytes) : ISoundFile
{
    public int Length => bytes.Length;

    public bool MayWait { set { } }

    public ReadOnlySpan<byte> Read(int at, int count) => bytes.Span.Slice(at, count);
}

/// <summary>
/// Stays on the disk. What sounds next is read ahead on another thread, because a disk that sleeps takes seconds to answer.
/// </summary>
sealed class StreamedSoundFile : ISoundFile
{
    const int PieceBytes = 64 << 10;

    /// <summary>Each piece reaches so far into the next one that a read never needs both.</summary>
    const int Stride = PieceBytes - ISoundFile.LongestRead;

    /// <summary>In pieces, of which music takes two a second. The end of a loop sounds together with its start.</summary>
    const int MostAhead = 32, MostBehind = 8;

    static readonly byte[] Silence = new byte[PieceBytes];

    readonly Func<Stream> open;
    readonly byte[]?[] pieces; // filled by another thread
    readonly Stack<byte[]> spares = []; // that thread's: new ones would keep the garbage collector busy
    volatile bool isReadingAhead;
    int lastReadFrom = -1;

    /// <param name="open">Is called again and again, so that the file can be replaced while it plays.</param>
    public StreamedSoundFile(Func<Stream> open)
    {
        this.open = open;
        using var file = open();
        Length = (int)file.Length;
        pieces = new byte[Length / Stride + 1][];
    }

    public int Length { get; }

    public bool MayWait { get; set; } = true;

    public ReadOnlySpan<byte> Read(int at, int count)
    {
        int number = at / Stride;
        if (!MayWait) ReadAhead(number);
        byte[] piece = Volatile.Read(ref pieces[number]) ?? (MayWait ? pieces[number] = LoadAlone(number) : null) ?? Silence;
        return piece.AsSpan(at - number * Stride, count);
    }

    /// <summary>
    /// Sees to it once half of what was read ahead has sounded. After the end comes the start. What can't be read is tried again, but only
    /// once for each piece that sounds.
    /// </summary>
    void ReadAhead(int number)
    {
        int halfway = (number + Math.Min(MostAhead / 2, pieces.Length - 1)) % pieces.Length;
        if (isReadingAhead || number == lastReadFrom || (pieces[number] is not null && pieces[halfway] is not null)) return;
        isReadingAhead = true;
        lastReadFrom = number;
        // Without a closure, which each call would make: the speaker's thread must leave no garbage, or it has to collect some.
        ThreadPool.UnsafeQueueUserWorkItem(LoadFrom, number, preferLocal: false);
    }

    void LoadFrom(int number)
    {
        for (int way = MostAhead + 1; way < pieces.Length - MostBehind; way++)
        {
            ref byte[]? far = ref pieces[(number + way) % pieces.Length];
            if (far is not null) spares.Push(far);
            far = null;
        }
        Stream? file = null;
        for (int way = 0; way <= MostAhead && way < pieces.Length; way++)
        {
            int next = (number + way) % pieces.Length;
            if (pieces[next] is not null) continue;
            byte[] piece = spares.TryPop(out byte[]? spare) ? spare : new byte[PieceBytes];
            if (TryLoad(next, piece, ref file)) Volatile.Write(ref pieces[next], piece);
            else spares.Push(piece);
            if (file is null) break; // It can't be opened, for the other pieces either.
        }
        file?.Dispose();
        isReadingAhead = false;
    }

    byte[]? LoadAlone(int number)
    {
        Stream? file = null;
        byte[] piece = new byte[PieceBytes];
        bool isLoaded = TryLoad(number, piece, ref file);
        file?.Dispose();
        return isLoaded ? piece : null;
    }

    /// <param name="file">Is opened for the first piece that needs it.</param>
    /// <returns>False if it can't be read. It is silent then: music is not worth the end of the game.</returns>
    bool TryLoad(int number, byte[] piece, ref Stream? file)
    {
        try
        {
            file ??= open();
            file.Position = (long)number * Stride;
            int count = file.ReadAtLeast(piece, PieceBytes, throwOnEndOfStream: false);
            piece.AsSpan(count).Clear();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
