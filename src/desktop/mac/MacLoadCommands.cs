/*
 * Finds load commands in the bytes of a 64-bit Mac program and reads or changes the numbers that
 * its signature depends on. Setting SignatureLength writes into the caller's own array, so
 * MacSignature must do that before it hashes the code.
 */
using System.Buffers.Binary;
using System.Text;

namespace Quillmoor.Desktop;

/// <summary>What stands at the head of a Mac's program about its parts, as far as its signature touches it.</summary>
sealed class MacLoadCommands(byte[] program)
{
    /// <summary>
    /// The commands begin after the 32 bytes of the file's header.
    /// </summary>
    const int FirstCommand = 32, Segment = 0x19, Signature = 0x1D, Alignment = 0x4000;

    // Where a command keeps what.
    const int SignatureStart = 8, SignatureSize = 12, SegmentName = 8, SegmentMemory = 32, SegmentStart = 40, SegmentSize = 48;

    readonly int signature = Find(program, Signature, "");
    readonly int lastSegment = Find(program, Segment, "__LINKEDIT");

    /// <summary>
    /// The code to be signed ends where the signature starts.
    /// </summary>
    public int CodeLength => BinaryPrimitives.ReadInt32LittleEndian(program.AsSpan(signature + SignatureStart));

    public long TextLength => ReadLong(Find(program, Segment, "__TEXT") + SegmentSize);

    public int SignatureLength
    {
        set
        {
            BinaryPrimitives.WriteInt32LittleEndian(program.AsSpan(signature + SignatureSize), value);
            // The last segment reaches to the end of the signature, so its size is that end less
            // its own start.
            long size = CodeLength + value - ReadLong(lastSegment + SegmentStart);
            WriteLong(lastSegment + SegmentSize, size);
            // Memory is rounded up to whole pages: 0x4001 becomes 0x8000, while 0x4000 stays.
            WriteLong(lastSegment + SegmentMemory, (size + Alignment - 1) / Alignment * Alignment);
        }
    }

    long ReadLong(int at) => BinaryPrimitives.ReadInt64LittleEndian(program.AsSpan(at));

    void WriteLong(int at, long value) => BinaryPrimitives.WriteInt64LittleEndian(program.AsSpan(at), value);

    /// <summary>
    /// Steps from command to command by the length that each keeps after its kind. The command
    /// sought must be there.
    /// </summary>
    static int Find(byte[] program, int kind, string name)
    {
        int at = FirstCommand;
        while (BinaryPrimitives.ReadInt32LittleEndian(program.AsSpan(at)) != kind
            || !program.AsSpan(at + SegmentName).StartsWith(Encoding.ASCII.GetBytes(name)))
            at += BinaryPrimitives.ReadInt32LittleEndian(program.AsSpan(at + sizeof(int)));
        return at;
    }
}
