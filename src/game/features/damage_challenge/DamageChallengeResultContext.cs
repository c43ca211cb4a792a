namespace Quillmoor.Screens;

/// <summary>The score of a damage challenge, and each monster's part in it, the largest first.</summary>
public sealed partial class DamageChallengeResultContext : Context
{
    [EventMethod] public Action? SelectBack;
    [EventMethod] public Action? SelectRetry;

    /// <param name="before">The ranking as it was before this battle; null if it isn't known.</param>
    public DamageChallengeResultContext(BattleContext battle, DamageRankingListModel? before)
    {
        TotalDamage = battle.SumDamage;
        IsBest = before is not null && TotalDamage > (Array.Find(before.userRankings, row => row.isOwn)?.totalDamage ?? 0);
        int most = battle.DamageDic.Values.DefaultIfEmpty().Max();
        foreach (var (battleId, damage) in battle.DamageDic.OrderByDescending(entry => entry.Value))
            if (battle.GetCharacter(battleId) is { BattleSide: BattleSide.Player } unit)
                Monsters.Add(new DamageChallengeMonsterDamageContext(unit.MonsterModel, damage, most));
    }

    [PropertyName] public partial int TotalDamage { get; set; }
    [PropertyName] public partial bool IsBest { get; set; }

    /// <summary>The reward for a first try has gone to the present box.</summary>
    [PropertyName] public partial bool HasPresent { get; set; }
    [PropertyName] public partial Collection<DamageChallengeMonsterDamageContext> Monsters { get; }
}

/// <summary>What one monster has dealt in a damage challenge.</summary>
public sealed partial class DamageChallengeMonsterDamageContext : Context
{
    public DamageChallengeMonsterDamageContext(MonsterModel monster, int damage, int most)
    {
        Name = monster.GetName();
        AssetName = monster.iconAssetName;
        ElementType = monster.elementType;
        Damage = damage;
        DamageRate = most > 0 ? (float)damage / most : 0;
    }

    [PropertyName] public partial string Name { get; set; }
    [PropertyName] public partial string AssetName { get; set; }
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial int Damage { get; set; }

    /// <summary>Measured against the best of the party: from 0 to 1.</summary>
    [PropertyName] public partial float DamageRate { get; set; }
}
