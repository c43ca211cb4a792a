using System.Security.Cryptography;

namespace Quillmoor.Server;

/// <summary>
/// Chance that gives nothing away. Whoever has seen enough of a seeded one, say in friend codes, can reckon what it will draw next.
/// </summary>
sealed class SecretChance : Random
{
    // The base class makes all other numbers from these, and would otherwise draw some of them from a seed of its own.
    protected override double Sample() => RandomNumberGenerator.GetInt32(int.MaxValue) / (double)int.MaxValue;

    public override int Next() => Next(int.MaxValue);

    public override int Next(int minValue, int maxValue) =>
        minValue == maxValue ? minValue : RandomNumberGenerator.GetInt32(minValue, maxValue);

    public override void NextBytes(byte[] buffer) => RandomNumberGenerator.Fill(buffer);

    public override void NextBytes(Span<byte> buffer) => RandomNumberGenerator.Fill(buffer);
}
