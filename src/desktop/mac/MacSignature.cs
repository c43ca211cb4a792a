using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Quillmoor.Desktop;

/// <summary>
/// Signs a Mac's program anew. Without a certificate that names nobody, but it holds the program, its description and its files together:
/// a Mac takes a download whose parts don't match for damaged.
/// </summary>
static class MacSignature
{
    const uint Whole = 0xFADE0CC0, CodeDirectory = 0xFADE0C02, Requirements = 0xFADE0C01, Certificate = 0xFADE0B01;
    const uint CodeDirectorySlot = 0, RequirementsSlot = 2, CertificateSlot = 0x10000;
    const uint Version = 0x20400, HasNoCertificate = 2, IsMainProgram = 1;
    const int HeadBytes = 8, CodeDirectoryBytes = 88, HashBytes = 32, PageBits = 12;
    const byte Sha256 = 2;

    public static void Sign(string path, string identifier, byte[] description, byte[] seals)
    {
        byte[] program = File.ReadAllBytes(path);
        var commands = new MacLoadCommands(program);
        byte[] requirements = Blob(Requirements, Number(0));
        // In this order, the last first.
        byte[][] besideCode = [SHA256.HashData(seals), SHA256.HashData(requirements), SHA256.HashData(description)];

        // The code says how long its signature is, so that has to stand there before the code is signed.
        commands.SignatureLength = Signature().Length;
        File.WriteAllBytes(path, [.. program[..commands.CodeLength], .. Signature()]);

        byte[] Signature()
        {
            byte[] name = [.. Encoding.ASCII.GetBytes(identifier), 0];
            byte[][] pages = [.. program.Take(commands.CodeLength).Chunk(1 << PageBits).Select(SHA256.HashData)];
            int hashesStart = CodeDirectoryBytes + name.Length + besideCode.Length * HashBytes;
            byte[] directory = Blob(CodeDirectory,
            [
                Number(Version), Number(HasNoCertificate), Number(hashesStart), Number(CodeDirectoryBytes),
                Number(besideCode.Length), Number(pages.Length), Number(commands.CodeLength), [HashBytes, Sha256, 0, PageBits],
                new byte[6 * sizeof(uint)], LongNumber(0), LongNumber(commands.TextLength), LongNumber(IsMainProgram),
                name, .. besideCode, .. pages,
            ]);
            return Join((CodeDirectorySlot, directory), (RequirementsSlot, requirements), (CertificateSlot, Blob(Certificate)));
        }
    }

    static byte[] Join(params (uint Slot, byte[] Blob)[] parts)
    {
        int start = HeadBytes + sizeof(uint) + parts.Length * 2 * sizeof(uint);
        List<byte[]> index = [Number(parts.Length)];
        foreach (var (slot, blob) in parts)
        {
            index.AddRange(Number(slot), Number(start));
            start += blob.Length;
        }
        return Blob(Whole, [.. index, .. parts.Select(part => part.Blob)]);
    }

    static byte[] Blob(uint kind, params byte[][] content) =>
        [.. Number(kind), .. Number(HeadBytes + content.Sum(part => part.Length)), .. content.SelectMany(part => part)];

    static byte[] Number(long value)
    {
        byte[] bytes = new byte[sizeof(uint)];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, (uint)value);
        return bytes;
    }

    static byte[] LongNumber(long value) => [.. Number(value >> 32), .. Number(value & uint.MaxValue)];
}
