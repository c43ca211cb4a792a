namespace Quillmoor.Art;

/// <summary>What the hollow of a mouth makes of a tone: it is loud around two pitches, in hertz, and soft elsewhere.</summary>
readonly record struct Vowel(float Low, float High)
{
    const float Elsewhere = 0.06f, HighShare = 0.3f;

    // Those of an animal that fits into a hand, so they lie higher than ours.
    public static readonly Vowel
        M = new(330, 900), U = new(480, 950), O = new(640, 1150), A = new(1050, 1750), E = new(700, 2000), I = new(560, 2300);

    public static Vowel Between(Vowel one, Vowel next, float way) =>
        new(float.Lerp(one.Low, next.Low, way), float.Lerp(one.High, next.High, way));

    public float Gain(double hertz) => Elsewhere + Near(hertz, Low, 2.2) + HighShare * Near(hertz, High, 4);

    static float Near(double hertz, double middle, double narrowness)
    {
        double away = narrowness * (hertz / middle - middle / hertz);
        return (float)(1 / Math.Sqrt(1 + away * away));
    }
}
