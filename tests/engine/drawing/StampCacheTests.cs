/*
 * Runs four frames through a StampCache with room for four one-pixel copies and checks, by the
 * list each Dot writes to when rendered, which copies were made again.
 */
using SkiaSharp;

namespace Quillmoor.Tests;

public sealed class StampCacheTests
{
    [Fact]
    public void Too_many_copies_make_room_but_none_goes_that_the_last_frame_has_shown()
    {
        List<int> made = [];
        using var copies = new StampCache<Dot> { BudgetBytes = 4 * sizeof(uint) };
        foreach (int[] frame in (int[][])[[1, 2], [3, 4, 5], [3, 4, 5], [1]])
        {
            foreach (int number in frame) _ = copies[new Dot(number, made)];
            copies.Tidy();
        }
        // Five copies exceed the budget, so 1 goes and is rendered twice; 3, 4 and 5 were just
        // shown and stay.
        Assert.Equal([1, 2, 3, 4, 5, 1], made);
    }

    readonly record struct Dot(int Number, List<int> Made) : IStamp
    {
        public SKImage Render()
        {
            Made.Add(Number);
            return Offscreen.Render(1, 1, _ => { });
        }
    }
}
