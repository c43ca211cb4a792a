using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Nodes;

namespace Quillmoor.KeyService.Tests.StandIn;

/// <summary>Ends a call with an HTTP status.</summary>
sealed class Refusal(int status, string why) : Exception(why)
{
    public int Status => status;

    public static void Unless([DoesNotReturnIf(false)] bool condition, int status, string why)
    {
        if (!condition) throw new Refusal(status, why);
    }
}

static class Members
{
    public static JsonNode Member(this JsonNode node, string name) => node[name] ?? throw new Refusal(400, $"No {name}");

    public static string Text(this JsonNode node, string name) => node.Member(name).GetValue<string>();

    /// <summary>Refuses an object that has other members than these, or has them in another order.</summary>
    public static JsonNode Shaped(this JsonNode? node, params string[] names) =>
        node is JsonObject members && members.Select(member => member.Key).SequenceEqual(names)
            ? members
            : throw new Refusal(400, $"Expected {string.Join(", ", names)}");
}
