using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A party that the enemies' elements beat is far weaker than its battle power says. This finds out whether it is one.</summary>
public static class ElementWarning
{
    /// <summary>The beaten elements in the party, as pictures. Empty also if it has only one such member, who does little harm.</summary>
    public static string Describe(IEnumerable<UserMonsterModel> party, IEnumerable<EnemyModel> enemies)
    {
        ElementType[] waiting = [.. enemies.Select(enemy => Master.GetMonster(enemy.monsterId)?.elementType ?? ElementType.None)];
        ElementType[] beaten = [.. party.Select(monster => monster.Species.elementType).Where(element => IsBeaten(element, waiting))];
        return beaten.Length > 1 ? string.Concat(beaten.Distinct().Select(element => $"<sprite name=elements/{element}>")) : "";
    }

    /// <summary>
    /// Whether a third of the enemies beat the element, and more than it beats. Where that is so, a party of it alone wins far less
    /// often than others of the same power.
    /// </summary>
    static bool IsBeaten(ElementType element, ElementType[] enemies)
    {
        int stronger = enemies.Count(enemy => enemy.IsStrongType(element));
        int weaker = enemies.Count(enemy => element.IsStrongType(enemy));
        return stronger > weaker && stronger * 3 >= enemies.Length;
    }
}
