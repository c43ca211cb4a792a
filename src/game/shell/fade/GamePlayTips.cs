using static Quillmoor.Api.Caches;

namespace Quillmoor.Shell;

/// <summary>The monsters that the cover between two scenes may introduce.</summary>
static class GamePlayTips
{
    // Higher ids belong to those whom the player is to meet only at the end of the road.
    const int HighestId = 968;

    /// <summary>One by chance; null before the master data has come.</summary>
    public static MonsterModel? GetMonster()
    {
        var monsters = Master.Monsters.FindAll(monster => monster.id <= HighestId);
        return monsters.Count > 0 ? monsters[Chance.Looks.Range(0, monsters.Count)] : null;
    }
}
