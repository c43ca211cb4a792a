/*
 * Drives the stage's Pointer and steps the stage after each change, so the game meets press, moves
 * and release one at a time; Tap and Drag are chains of these.
 */
namespace Quillmoor.Tests;

/// <summary>What a finger does, with the frames that it takes.</summary>
public static class Gestures
{
    extension(TestStage stage)
    {
        public void Press(Vector2 point)
        {
            Stage.Service<Pointer>().Press(point);
            stage.Steps();
        }

        public void MoveBy(Vector2 way, int frames = 1)
        {
            var pointer = Stage.Service<Pointer>();
            for (int i = 0; i < frames; i++)
            {
                // Each frame covers an equal share: a way of 10 in 5 frames goes 2 at a time. With
                // zero frames nothing moves.
                pointer.Move(pointer.Position + way / frames);
                stage.Steps();
            }
        }

        public void Release()
        {
            var pointer = Stage.Service<Pointer>();
            pointer.Release(pointer.Position);
            stage.Steps();
        }

        public void Tap(Vector2 point)
        {
            stage.Press(point);
            stage.Release();
        }

        public void Drag(Vector2 from, Vector2 way, int frames = 5)
        {
            stage.Press(from);
            stage.MoveBy(way, frames);
            stage.Release();
        }
    }
}
