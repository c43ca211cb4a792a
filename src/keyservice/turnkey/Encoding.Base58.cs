/*
 * Writes bytes as Base58 text and reads them back, with or without a checksum of four bytes at the
 * end. The bytes are taken as one big-endian number, in which leading zeros have no weight, so
 * each of those is carried separately as a '1'. The Check methods wrap the plain ones and share
 * Checksum.
 */
using System.Numerics;
using System.Security.Cryptography;

namespace Turnkey;

public static partial class Encoding
{
    const int ChecksumLength = 4;

    public static string Base58Encode(byte[] data)
    {
        ArgumentNullException.ThrowIfNull(data);
        var digits = new Stack<char>();
        // Division yields the last digit first, and the stack turns the order round. The bytes 0,
        // 58 give "21" for the number and "1" for the zero, so "121".
        for (var rest = new BigInteger(data, isUnsigned: true, isBigEndian: true); !rest.IsZero; rest /= 58)
            digits.Push(Constants.BASE58_ALPHABET[(int)(rest % 58)]);
        return new string('1', data.TakeWhile(value => value == 0).Count()) + string.Concat(digits);
    }

    public static byte[] Base58Decode(string encoded)
    {
        ArgumentNullException.ThrowIfNull(encoded);
        var value = BigInteger.Zero;
        var weight = BigInteger.One;
        for (int i = encoded.Length - 1; i >= 0; i--)
        {
            int digit = Constants.BASE58_ALPHABET.IndexOf(encoded[i]);
            if (digit < 0) throw new ArgumentException($"Invalid character '{encoded[i]}' in base58 string");
            value += digit * weight;
            weight *= 58;
        }

        int zeros = encoded.TakeWhile(digit => digit == '1').Count();
        // BigInteger counts one byte for zero, which would add a byte to a text made only of '1's.
        byte[] bytes = new byte[zeros + (value.IsZero ? 0 : value.GetByteCount(isUnsigned: true))];
        if (!value.IsZero) value.TryWriteBytes(bytes.AsSpan(zeros), out _, isUnsigned: true, isBigEndian: true);
        return bytes;
    }

    public static string Base58CheckEncode(byte[] payload)
    {
        ArgumentNullException.ThrowIfNull(payload);
        return Base58Encode([.. payload, .. Checksum(payload)]);
    }

    public static byte[] Base58CheckDecode(string encoded)
    {
        byte[] bytes = Base58Decode(encoded);
        // Guards the slice below. Exactly four bytes mean an empty payload.
        if (bytes.Length < ChecksumLength) throw new ArgumentException("Invalid Base58Check string - too short");

        byte[] payload = bytes[..^ChecksumLength];
        return bytes.AsSpan().EndsWith(Checksum(payload)) ? payload : throw new ArgumentException("Invalid Base58Check checksum");
    }

    static byte[] Checksum(byte[] payload) => SHA256.HashData(SHA256.HashData(payload))[..ChecksumLength];
}
