using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>An egg that was won in a battle, and who has hatched from it.</summary>
public sealed record RewardEgg(EggModel Egg, MonsterModel Monster, bool IsNew)
{
    public bool DeservesShow => IsNew || Monster.isToken;

    /// <summary>
    /// Leaves out what the game can't show: the monster is in the box all the same. Of two alike, only the first can be new.
    /// </summary>
    /// <param name="known">The monsters of the player's book before the battle.</param>
    public static IEnumerable<RewardEgg> AllIn(EggHatchResultModel[] hatchResults, IReadOnlySet<int> known)
    {
        HashSet<int> met = [.. known];
        foreach (var hatch in hatchResults)
            if (Master.GetEgg(hatch.eggId) is { } egg && MonsterOf(hatch) is { } monster)
                yield return new(egg, monster, IsNew: met.Add(monster.id));
    }

    public HatchedMonsterContext ToHatchShow() => HatchedMonsterContext.OfMonster(Monster, Egg.iconAssetName, Egg.rarity, IsNew);

    /// <summary>A rare monster brings its own row; all others are in the master data.</summary>
    public static MonsterModel? MonsterOf(EggHatchResultModel hatch) =>
        hatch.monster is { id: not 0 } own ? own : hatch.rewardItem?.Monster;
}
