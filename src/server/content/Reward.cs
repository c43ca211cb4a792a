using System.Globalization;

namespace Quillmoor.Server;

/// <summary>So many of one thing, given or asked for. Tables write it as "Gold 120", "Item:6 2" or "Monster:12".</summary>
public sealed record Reward(GameObjectType Kind, int Id, int Amount)
{
    public static Reward Parse(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        string[] thing = words.Length is 1 or 2 ? words[0].Split(':') : [];
        if (thing.Length is 1 or 2
            && thing[0].All(char.IsAsciiLetter) && Enum.TryParse(thing[0], out GameObjectType kind)
            && IsNumber(thing.ElementAtOrDefault(1) ?? "0", out int id)
            && IsNumber(words.ElementAtOrDefault(1) ?? "1", out int amount))
            return new Reward(kind, id, amount);
        throw new FormatException(
            $"'{text}' is not like 'Gold 120' or 'Item:6 2'. The kinds are: {string.Join(", ", Enum.GetNames<GameObjectType>())}");
    }

    public static Reward Of(CommonGameObjectParam row) => new(row.gameObjectType, row.gameObjectId, row.gameObjectAmount);

    /// <summary>Writes this reward into a row of an answer.</summary>
    public TRow Into<TRow>(TRow row) where TRow : CommonGameObjectParam
    {
        row.gameObjectType = Kind;
        row.gameObjectId = Id;
        row.gameObjectAmount = Amount;
        return row;
    }

    public Reward Times(int count) => this with { Amount = Amount * count };

    public override string ToString() => Id == 0 ? $"{Kind} {Amount}" : $"{Kind}:{Id} {Amount}";

    static bool IsNumber(string digits, out int number) =>
        int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out number);
}
