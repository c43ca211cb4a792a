using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>An owned monster with all that the tables say about it.</summary>
public sealed class MonsterFacts : OwnedFacts
{
    public MonsterFacts(UserMonsterModel owned) : this(owned, Master.GetMonster(owned.monsterId) ?? new()) { }

    MonsterFacts(UserMonsterModel owned, MonsterModel species)
        : this(owned, species, species.GetName(), EffectsOf(species.passiveSkillId)) { }

    MonsterFacts(UserMonsterModel owned, MonsterModel species, string name, EffectModel[] passiveEffects)
        : base(owned, species, name, passiveEffects)
    {
        Nature = Master.GetMonsterNature(owned.nature) ?? MonsterNatureModel.Neutral();
        CastTime = Master.GetSkill(species.activeSkillId1)?.CastTimeAt(owned.skillLevel);
    }

    public MonsterNatureModel Nature { get; }

    public override ulong Id => Owned.id;
    public override int KindId => Owned.monsterId;
    public override bool IsOwned => User.HasInBox(Id);
    public override string AssetName => Species.iconAssetName;
    public override string FigurePath => "monsters/" + AssetName;
    public override int Level => Owned.level;
    public override int BP => Owned.bp;
    public override long GrowthCode => Owned.GrowthCode;
    public override long WorthCode => Owned.WorthCode;
    public override bool IsNew => Owned.isNew;

    /// <summary>The facts of many, in their order. What those of one species have in common is looked up once.</summary>
    public static IEnumerable<MonsterFacts> Of(IEnumerable<UserMonsterModel> monsters)
    {
        Dictionary<int, MonsterFacts> firstOfSpecies = [];
        foreach (var owned in monsters)
        {
            yield return firstOfSpecies.TryGetValue(owned.monsterId, out var first)
                ? new MonsterFacts(owned, first.Species, first.Name, first.PassiveEffects)
                : firstOfSpecies[owned.monsterId] = new MonsterFacts(owned);
        }
    }

    public override (int Value, float NatureFactor, int Individual) Stat(SortType key) => key switch
    {
        SortType.HP => (Owned.hp, Nature.hp, Owned.hpUnique),
        SortType.Attack => (Owned.attack, Nature.attack, Owned.attackUnique),
        SortType.Defense => (Owned.defense, Nature.defense, Owned.defenseUnique),
        SortType.MagicAttack => (Owned.magicAttack, Nature.magicAttack, Owned.magicAttackUnique),
        SortType.MagicDefense => (Owned.magicDefense, Nature.magicDefense, Owned.magicDefenseUnique),
        SortType.Speed => (Owned.speed, Nature.speed, Owned.speedUnique),
        _ => default,
    };

    public override OwnedFacts Renewed() => new MonsterFacts(Owned);
}
