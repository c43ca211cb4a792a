using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>One of a party's five places, and who stands on it.</summary>
public partial class QuestMonsterPlaceContext : Context
{
    const int DefenseMark = 5, AttackMark = 1;

    public QuestMonsterPlaceContext(int number) => MonsterPlaceIndex = number;

    /// <summary>From 1.</summary>
    [PropertyName] public partial int MonsterPlaceIndex { get; set; }
    [PropertyName] public partial int FormationBuffType { get; set; }

    [PropertyName] public partial bool IsExist { get; set; }
    [PropertyName] public partial string AssetPath { get; set; } = "";
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial int Rarity { get; set; } = 1;
    [PropertyName] public partial string BP { get; set; } = "";

    /// <summary>What formation and star add to the monster's own power; it is part of <see cref="BP"/>.</summary>
    [PropertyName] public partial int BpBonus { get; set; }

    [PropertyName] public partial bool IsLimited { get; set; }

    /// <summary>Against those whom the party is about to meet.</summary>
    [PropertyName] public partial Matchup Matchup { get; set; }

    [PropertyName] public partial bool IsEnableStar { get; set; }
    [PropertyName] public partial string StarAssetPath { get; set; } = "";

    /// <summary>Empty, and the next pick from the list goes here.</summary>
    [PropertyName] public partial bool IsActive { get; set; }

    /// <summary>Taken, and the next pick from the list replaces who stands here.</summary>
    [PropertyName] public partial bool IsSelected { get; set; }

    public UserMonsterModel? UserMonster { get; private set; }
    public UserStarModel? UserStar { get; private set; }
    public int BpValue { get; private set; }
    public int Index => MonsterPlaceIndex - 1;

    /// <summary>Another monster has stepped onto the place.</summary>
    [ViewEvent] public partial void Arrive();

    public void Show(PartyFormation formation, UserMonsterModel? monster, UserStarModel? star)
    {
        bool isNewcomer = monster is not null && monster != UserMonster;
        UserMonster = monster;
        IsExist = monster is not null;
        FormationBuffType = formation.BonusAt(Index) == ParameterType.Defense ? DefenseMark : AttackMark;
        BpValue = monster is null ? 0 : formation.BattlePower(Index, monster, star);
        BP = $"BP:{BpValue}";
        BpBonus = BpValue - (monster?.bp ?? 0);

        UserStar = monster is null ? null : star;
        IsEnableStar = UserStar is not null;
        StarAssetPath = Master.GetStar(star?.starEvolutionMonsterId ?? 0)?.iconAssetName ?? "";
        if (Master.GetMonster(monster?.monsterId ?? 0) is { } species)
        {
            AssetPath = species.iconAssetName;
            ElementType = species.elementType;
            Rarity = species.rarity;
        }
        if (isNewcomer) Arrive();
    }
}
