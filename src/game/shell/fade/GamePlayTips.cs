using static Quillmoor.Api.Caches;

namespace Quillmoor.Shell;

/// <summary>The monsters that the cover between two scenes may introduce.</summary>
static class GamePlayTips
{
    /// <summary>One by chance; null before the master data has come.</summary>
    public static MonsterModel? GetMonster() =>
        Master.Monsters is { Count: > 0 } monsters ? monsters[Chance.Looks.Range(0, monsters.Count)] : null;
}
