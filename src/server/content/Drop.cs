using System.Globalization;

namespace Quillmoor.Server;

/// <summary>What a battle may bring, with its chance in parts per million: "Item:6 2 @25%". Without a chance it is sure.</summary>
public sealed record Drop(Reward Reward, int Ppm)
{
    public const int Sure = 1_000_000;
    public const int PpmPerPercent = Sure / 100;

    /// <summary>Evolution items are listed apart from all else, with their chances.</summary>
    public bool IsSpecial => Reward.Kind == GameObjectType.EvolutionItem;

    /// <summary>The chance in parts per billion, as some answers have it.</summary>
    public int Ppb => Ppm * 1000;

    public static Drop Parse(string text) => text.Split('@') switch
    {
        [var reward] => new Drop(Reward.Parse(reward), Sure),
        [var reward, [.. var percent, '%']] when decimal.TryParse(percent, CultureInfo.InvariantCulture, out decimal chance) =>
            new Drop(Reward.Parse(reward), (int)(chance * PpmPerPercent)),
        _ => throw new FormatException($"'{text}' is not like 'Item:6 2 @25%'."),
    };

    public Drop Likelier(double factor) => this with { Ppm = (int)Math.Min(Sure, Math.Round(Ppm * factor)) };

    public bool Falls(Random chance) => chance.Next(Sure) < Ppm;
}
