namespace Quillmoor.Protocol;

/// <summary>The level of a monster or star, and the experience it has gathered towards the next one.</summary>
public readonly record struct LevelProgress(int Level, int Exp)
{
    /// <summary>
    /// Walks up a level table, whose row of a level holds what reaching that level takes. A full gauge is not yet a level: that takes
    /// one point more. At the cap, or where the table ends, what is left over is lost.
    /// </summary>
    public LevelProgress Gain(int gainedExp, int maxLevel, Func<int, ILevelModel?> rowOfLevel)
    {
        int level = Level;
        long exp = (long)Exp + gainedExp;
        for (; level < maxLevel && rowOfLevel(level + 1) is { } next; level++)
        {
            if (exp <= next.NeedExp) return new(level, (int)exp);
            exp -= next.NeedExp;
        }
        return new(level, 0);
    }
}
