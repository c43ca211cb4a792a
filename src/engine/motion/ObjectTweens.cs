namespace Quillmoor.Engine;

/// <summary>The everyday tweens of an object, which owns them.</summary>
public static class ObjectTweens
{
    extension(SceneObject target)
    {
        public Tween TweenAlpha(float to, float seconds) =>
            Tween.To(target, () => target.Alpha, alpha => target.Alpha = alpha, to, seconds);

        public Tween TweenScale(float to, float seconds) => target.TweenScale(new Vector2(to), seconds);

        public Tween TweenScale(Vector2 to, float seconds) =>
            Tween.To(target, () => target.Scale, scale => target.Scale = scale, to, seconds);

        /// <summary>Moves the picture, y downwards, and leaves the layout alone.</summary>
        public Tween TweenShift(Vector2 to, float seconds) =>
            Tween.To(target, () => target.Shift, shift => target.Shift = shift, to, seconds);

        public Tween TweenAnchoredPosition(Vector2 to, float seconds) =>
            Tween.To(target, () => target.AnchoredPosition, position => target.AnchoredPosition = position, to, seconds);

        public Tween TweenWorldPosition(Vector2 to, float seconds) =>
            Tween.To(target, () => target.WorldPosition, position => target.WorldPosition = position, to, seconds);

        /// <summary>Hops on the spot, <paramref name="power"/> units high.</summary>
        public Tween Jump(float power, int jumps, float seconds) =>
            new ValueTween<float>(target, seconds, () => target.Y, (ground, t) =>
            {
                float hop = t * jumps % 1;
                target.Y = ground - power * 4 * hop * (1 - hop);
            }).Eased(Ease.Linear);

        /// <summary>Trembles <paramref name="vibrato"/> times a second, less and less, and ends where it began.</summary>
        public Tween Shake(float seconds, float strength, int vibrato = 10, bool snapping = false)
        {
            var path = ShakePath(Math.Max(2, (int)(vibrato * seconds)), strength);
            return new ValueTween<Vector2>(target, seconds, () => target.Shift, (rest, t) =>
            {
                float along = Math.Clamp(t, 0, 1) * (path.Length - 1);
                int leg = Math.Min((int)along, path.Length - 2);
                var offset = Vector2.Lerp(path[leg], path[leg + 1], along - leg);
                target.Shift = rest + (snapping ? Vector2.Round(offset) : offset);
            }).Eased(Ease.Linear);
        }

        public void KillTweens(bool complete = false) => Tween.KillAll(target, complete);
    }

    static Vector2[] ShakePath(int legs, float strength)
    {
        var path = new Vector2[legs + 1];
        float degrees = Chance.Looks.Range(0f, 360f);
        for (int i = 1; i < legs; i++)
        {
            degrees += 180 + Chance.Looks.Range(-90f, 90f);
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            path[i] = new Vector2(cos, sin) * strength * (1 - (i - 1f) / legs);
        }

        return path;
    }
}
