namespace Quillmoor.Engine;

/// <summary>Holds what the player did until the next step begins, so that taps and keys arrive in order, at one point.</summary>
sealed class InputQueue : IFrameSystem
{
    readonly Queue<Action> waiting = [];

    public Phase Phase => Phase.Input;

    public void Add(Action input) => waiting.Enqueue(input);

    public void Step()
    {
        while (waiting.TryDequeue(out var input)) Log.Guard(input, static input => input());
    }
}
