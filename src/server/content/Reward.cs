using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillmoor.Server;

/// <summary>So many of one thing, given or asked for. Tables write it as "Gold 120", "Item:6 2" or "Monster:12".</summary>
public sealed partial record Reward(GameObjectType Kind, int Id, int Amount)
{
    public static Reward Parse(string text)
    {
        var match = Form().Match(text.Trim());
        if (!match.Success || !Enum.TryParse(match.Groups["kind"].Value, out GameObjectType kind))
            throw new FormatException(
                $"'{text}' is not like 'Gold 120' or 'Item:6 2'. The kinds are: {string.Join(", ", Enum.GetNames<GameObjectType>())}");
        return new Reward(kind, NumberOr(0, match.Groups["id"]), NumberOr(1, match.Groups["amount"]));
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

    static int NumberOr(int absent, Group digits) => digits.Success ? int.Parse(digits.Value, CultureInfo.InvariantCulture) : absent;

    [GeneratedRegex("^(?<kind>[A-Za-z]+)(:(?<id>[0-9]+))?( +(?<amount>[0-9]+))?$")]
    private static partial Regex Form();
}
