namespace Quillmoor.Battle;

/// <summary>A replay as bytes, and as the text that is uploaded: Base64 of gzip.</summary>
/// <remarks>The bytes have no version and no field names: <see cref="ReplayEncoder"/> and <see cref="ReplayDecoder"/> must agree.</remarks>
public static class ReplayFormat
{
    // A hundred times the longest battle. A few bytes of forged gzip could otherwise fill the memory.
    const int MostBytes = 16 << 20;

    public static byte[] ToBytes(ReplayData replay)
    {
        using var bytes = new MemoryStream();
        new ReplayEncoder(new BinaryWriter(bytes)).Write(replay);
        return bytes.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are cut short, or are no replay.</exception>
    public static ReplayData FromBytes(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        try
        {
            var replay = new ReplayDecoder(reader).FromStream();
            return reader.BaseStream.Position == bytes.Length
                ? replay
                : throw new InvalidDataException("The replay goes on after its end.");
        }
        catch (Exception damage) when (damage is IOException or FormatException)
        {
            throw new InvalidDataException("The replay is cut short or damaged.", damage);
        }
    }

    public static string Encode(ReplayData replay) => Convert.ToBase64String(GzipManager.Compress(ToBytes(replay)));

    /// <exception cref="InvalidDataException">The text is cut short, or is no replay.</exception>
    public static ReplayData Decode(string encodeString)
    {
        byte[] packed = new byte[encodeString.Length];
        return Convert.TryFromBase64String(encodeString, packed, out int length)
            ? FromBytes(GzipManager.DecompressUntrusted(packed[..length], MostBytes))
            : throw new InvalidDataException("The replay is not Base64.");
    }
}
