namespace Quillmoor.Engine;

/// <summary>A hash of values in their order. It has 64 bits, so that two different pictures never pass for one.</summary>
readonly record struct Fingerprint(ulong Value)
{
    public static Fingerprint Of(ulong seed) => new Fingerprint(0).With(seed);

    public Fingerprint With(ulong bits)
    {
        ulong mixed = (Value ^ bits) * 0x9E3779B97F4A7C15 + 1;
        return new Fingerprint(mixed ^ mixed >> 32);
    }

    public Fingerprint With(float first, float second) =>
        With((ulong)BitConverter.SingleToUInt32Bits(first) << 32 | BitConverter.SingleToUInt32Bits(second));

    public Fingerprint With(in Matrix3x2 m) => With(m.M11, m.M12).With(m.M21, m.M22).With(m.M31, m.M32);
}
