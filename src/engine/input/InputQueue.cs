namespace Quillmoor.Engine;

/// <summary>Holds what the player did until the next step begins, so that taps and keys arrive in order, at one point.</summary>
sealed class InputQueue : IFrameSystem
{
    readonly Queue<Action> waiting = [];

    public Phase Phase => Phase.Input;

    public void Add(Action input) => waiting.Enqueue(input);

    public void Step()
    {
        // A tap that came while a window was being made must not reach it before it has hidden itself.
        if (waiting.Count > 0) Stage.Find<Starts>()?.Step();
        while (waiting.TryDequeue(out var input)) Log.Guard(input, static input => input());
    }
}
