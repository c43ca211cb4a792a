using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The bridge from a battle's rules to its screen: puts units on the field, and shows what happens to them.</summary>
public sealed partial class BattleVisualController(BattleContext battle, BattleVisualHolder holder) : IBattleMediator
{
    /// <summary>What a unit and its plate take up of their line.</summary>
    const float RoomForAUnit = 200;

    readonly List<int> specialEffectMonsterIds = PackedList.Integers(Master.GetOperationConfigString("BRISCA_MONSTER_IDS"));

    public BattleVisualContext Context { get; } = new(holder);

    /// <summary>These monsters have an attack and a hit of their own.</summary>
    public bool IsBriscaMonster(int monsterId) => specialEffectMonsterIds.Contains(monsterId);

    /// <summary>Comes before the side's units are created. Without a row, two stand in front and three behind.</summary>
    public void SetFormation(BattleSide side, FormationModel? formation)
    {
        if (side == BattleSide.Enemy) SetOpponentFormation(formation);
        else SetSelfFormation(formation);
    }

    public MonsterView CreateMonster(MonsterViewContext viewContext, BattleCharacter character, bool isDamageChallengeBoss = false)
    {
        viewContext.Introduce(character);
        var formation = viewContext.IsOpponent ? Context.EnemyFormation : Context.PlayerFormation;
        var home = formation.Positions[character.FormationIndex];
        var view = MonsterView.Create(viewContext, holder, home);
        var places = battle.GetFriendCharacters(character.BattleSide).Select(friend => formation.Positions[friend.FormationIndex]);
        if (places.Any(place => place != home && place.X == home.X && Math.Abs(place.Y - home.Y) < RoomForAUnit)) view.MakeRoom();
        if (isDamageChallengeBoss) view.SetDamageChallengeBoss();
        Context.RegisterMonsterView(view);
        SortByDepth(viewContext.IsOpponent);
        return view;
    }

    public void RemoveMonster(int battleId)
    {
        if (Context.GetMonsterView(battleId) is not { } view) return;
        Context.UnregisterMonsterView(view);
        view.Object.Destroy();
    }

    public void RemoveAllMonster()
    {
        while (Context.MonsterViews is [var view, ..]) RemoveMonster(view.Context.BattleId);
    }

    /// <summary>Makes every unit show what the rules say of it now, whether or not the way there was shown.</summary>
    public void UpdateStatus()
    {
        foreach (var unit in battle.GetCharacters()) Context.GetMonsterView(unit.BattleId)?.UpdateStatus(unit);
    }

    void SetSelfFormation(FormationModel? formation) => Context.PlayerFormation = PlacesOf(formation);

    void SetOpponentFormation(FormationModel? formation) => Context.EnemyFormation = PlacesOf(formation).Mirrored();

    static FormationData PlacesOf(FormationModel? formation) =>
        FormationData.Of(FormationPicture.Battle, formation?.vanguardNumber ?? 2, formation?.rearguardNumber ?? 3);

    /// <summary>Who stands lower is drawn in front.</summary>
    void SortByDepth(bool isOpponent)
    {
        var side = Context.MonsterViews.Where(view => view.Context.IsOpponent == isOpponent).OrderByDescending(view => view.Home.Y);
        foreach (var (index, view) in side.Index()) view.Object.SiblingIndex = index;
    }
}
