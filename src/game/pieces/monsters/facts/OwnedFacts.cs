namespace Quillmoor.Screens;

/// <summary>What sorting and a cell ask of something that the player owns: a monster or a star.</summary>
public abstract class OwnedFacts(UserMonsterModel owned, MonsterModel species, string name, EffectModel[] passiveEffects)
    : Facts(species, name, passiveEffects)
{
    /// <summary>For a star, the record of the monster that it was made from.</summary>
    public UserMonsterModel Owned { get; } = owned;

    public override bool IsLock => Owned.isLock;

    /// <summary>A higher one was got later.</summary>
    public abstract ulong Id { get; }

    /// <summary>The id of its row in the master tables.</summary>
    public abstract int KindId { get; }

    /// <summary>Whether the player still has it, by the caches.</summary>
    public abstract bool IsOwned { get; }

    public abstract string AssetName { get; }

    /// <summary>The picture of the whole monster or star.</summary>
    public abstract string FigurePath { get; }

    public abstract int Level { get; }
    public abstract int BP { get; }

    /// <summary>What a <see cref="AgreedRequest"/> tells of it.</summary>
    public abstract long GrowthCode { get; }
    public abstract long WorthCode { get; }

    public abstract bool IsNew { get; }

    /// <summary>The stat that a sort key stands for; zeros for a key that is no stat.</summary>
    public abstract (int Value, float NatureFactor, int Individual) Stat(SortType key);

    /// <summary>The same, looked up once more.</summary>
    public abstract OwnedFacts Renewed();
}
