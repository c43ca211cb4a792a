namespace Turnkey;

/// <summary>The curve P-256, as SEC 2 gives it.</summary>
public static class CryptoConstants
{
    public const string CURVE_NAME = "secp256r1";
    public const int COMPRESSED_PUBLIC_KEY_SIZE = 33;

    /// <summary>The field's prime, in decimal.</summary>
    public const string P256_P = "115792089210356248762697446949407573530086143415290314195533631308867097853951";

    /// <summary>The coefficient b, in hexadecimal.</summary>
    public const string P256_B = "5ac635d8aa3a93e7b3ebbd55769886bc651d06b0cc53b0f63bce3c3e27d2604b";

    /// <summary>The coefficient a is the prime less this.</summary>
    public const string P256_A_OFFSET = "3";
}
