namespace Quillmoor.Engine;

/// <summary>
/// The draw calls of a display list's items. One thread records them from back to front, while others already draw the first ones.
/// </summary>
/// <remarks>
/// Skia has its own recordings, but making one takes half as long as eight cores take to draw it, and they can't begin before its end.
/// Unlike those, this one keeps nothing alive: what a call names must not be disposed until the frame is drawn.
/// </remarks>
sealed class Recording
{
    // Most waits are over within microseconds; only when a stamp is being made are they worth a sleep.
    const int SpinsBeforeSleep = 200;

    DrawCall[] calls = new DrawCall[256];
    Range[] callsOfItems = [];
    int count, firstOfItem;
    volatile int itemsDone;

    /// <summary>Forgets all calls. From now on <see cref="CallsOf"/> waits until an item's new ones are recorded.</summary>
    public void Reopen(int items)
    {
        calls.AsSpan(0, count).Clear();
        if (callsOfItems.Length < items) callsOfItems = new Range[2 * items];
        callsOfItems.AsSpan(0, items).Clear();
        count = firstOfItem = itemsDone = 0;
    }

    public void Add(in DrawCall call)
    {
        // A thread may still read the old array. It holds all calls of the items that were done by then.
        if (count == calls.Length) Array.Resize(ref calls, 2 * count);
        calls[count++] = call;
    }

    /// <summary>The calls since the last item's are this one's. Items that were passed over have none.</summary>
    /// <returns>Whether all of them are <see cref="DrawCall.IsSeamless"/>.</returns>
    public bool EndItem(int item)
    {
        bool isSeamless = true;
        foreach (ref readonly var call in calls.AsSpan(firstOfItem..count)) isSeamless &= call.IsSeamless;
        callsOfItems[item] = firstOfItem..count;
        firstOfItem = count;
        itemsDone = item + 1;
        return isSeamless;
    }

    /// <summary>Ends the recording, so that nobody waits for the items that are left.</summary>
    public void Close() => itemsDone = int.MaxValue;

    /// <summary>For any thread.</summary>
    public ReadOnlySpan<DrawCall> CallsOf(int item)
    {
        for (var wait = new SpinWait(); itemsDone <= item;) wait.SpinOnce(SpinsBeforeSleep);
        return calls.AsSpan(callsOfItems[item]);
    }
}
