using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>What became of one simulated player.</summary>
/// <param name="Drawn">The species that gachas and tickets gave them.</param>
sealed record Journey(IReadOnlyList<Outing> Outings, IReadOnlyList<int> Drawn, bool HasReachedTheEnd)
{
    public int Cleared => Outings.Count(outing => outing.IsFirstClear);

    public TimeSpan Played => Outings[^1].Played;

    /// <summary>The most that was played from one new quest to the next, or to the end of play.</summary>
    public TimeSpan LongestStandstill
    {
        get
        {
            TimeSpan[] advances = [.. Outings.Where(outing => outing.IsFirstClear).Select(outing => outing.Played), Played];
            return advances.Zip(advances.Skip(1), (one, next) => next - one).Max();
        }
    }

    public static Journey Of(PlayStyle style, int seed, IReferee referee, TimeSpan until, int patience)
    {
        using var player = new SimulatedPlayer(style, seed, referee, ContentSource.Home);
        player.Walk(until, patience);
        return new Journey(player.Outings, player.Drawn, player.IsAtTheEnd);
    }

    public Outing? FirstTry(int questId) => Outings.FirstOrDefault(outing => outing.Quest.row.id == questId);

    public Outing? FirstClear(int questId) => Outings.FirstOrDefault(outing => outing.Quest.row.id == questId && outing.IsFirstClear);
}
