namespace Quillmoor.Api;

/// <summary>
/// Answers reach the caches in the order in which they came, though some wait for newer master data: an older one would write over a newer.
/// </summary>
sealed class AnswerOrder
{
    readonly List<Turn> waiting = [];

    /// <summary>How many answers to what the player has done or asked for have been accepted.</summary>
    public int Heard { get; set; }

    public Turn Join()
    {
        var turn = new Turn(waiting);
        waiting.Add(turn);
        return turn;
    }

    /// <summary>Waits until all that came before are gone.</summary>
    public sealed class Turn(List<Turn> waiting) : IWait, IDisposable
    {
        public bool KeepWaiting => waiting[0] != this;

        public void Dispose() => waiting.Remove(this);
    }
}
