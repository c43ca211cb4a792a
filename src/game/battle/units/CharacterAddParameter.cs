namespace Quillmoor.Battle;

/// <summary>What passive effects add to a unit's rates, before their magnifications.</summary>
public sealed class CharacterAddParameter
{
    public float HitRateOffset { get; private set; }
    public float CriticalRateOffset { get; private set; }
    public float BlockingRateOffset { get; private set; }

    public void Shift(BattleStat rate, float offset)
    {
        switch (rate)
        {
            case BattleStat.HitRate: HitRateOffset += offset; break;
            case BattleStat.CriticalRate: CriticalRateOffset += offset; break;
            case BattleStat.BlockingRate: BlockingRateOffset += offset; break;
            default: throw new ArgumentException($"{rate} is no rate; only its magnification can be moved.");
        }
    }
}
