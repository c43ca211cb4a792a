using System.Buffers.Text;

namespace Quillmoor.Server;

/// <summary>Takes the replay of a battle.</summary>
sealed class ReplayEndpoints(Player player)
{
    [Post("/userData/addUserClientLog")]
    public void TakeReplay(SendBattleLogRequest request)
    {
        string kind = (request.logType, request.subType) switch
        {
            ("quest", "") => "quest",
            ("pvp", "free" or "season" or "friend" or "event") => $"pvp {request.subType}",
            _ => throw Refusal.Invalid("There is no such kind of log."),
        };
        if (request.logData is not { Length: > 0 } text || !Base64.IsValid(text)) throw Refusal.Invalid("That is no replay.");
        Replays.Keep(player, $"{kind} {request.referenceId}", text);
    }
}
