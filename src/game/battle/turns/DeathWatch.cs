namespace Quillmoor.Battle;

/// <summary>Tells who has fallen since a moment of its choosing.</summary>
sealed class DeathWatch(BattleContext context)
{
    readonly UnitList standing = new();

    public void Start()
    {
        standing.Clear();
        foreach (var unit in context.Field)
            if (!unit.IsDead) standing.Add(unit);
    }

    /// <summary>Ends the watch.</summary>
    public UnitList Fallen() => standing.Keep(static unit => unit.IsDead);
}
