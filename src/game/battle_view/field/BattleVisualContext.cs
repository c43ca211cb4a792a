/*
 * Lists the units on the field for BattleVisualController, which registers each view after
 * creating it and unregisters it before destroying its object.
 */
namespace Quillmoor.Screens;

/// <summary>What stands on the battlefield, and where.</summary>
public sealed class BattleVisualContext(BattleVisualHolder holder)
{
    readonly List<MonsterView> views = [];

    public BattleVisualHolder Holder => holder;

    /// <summary>Until another is set, two stand in front and three behind.</summary>
    public FormationData PlayerFormation { get; set; } = FormationData.Of(FormationPicture.Battle, 2, 3);

    /// <inheritdoc cref="PlayerFormation"/>
    public FormationData EnemyFormation { get; set; } = FormationData.Of(FormationPicture.Battle, 2, 3).Mirrored();

    /// <summary>
    /// The live list, not a copy: removing units inside a foreach over it would throw, so
    /// RemoveAllMonster takes the first anew each round.
    /// </summary>
    public IReadOnlyList<MonsterView> MonsterViews => views;

    public MonsterView? GetMonsterView(int battleId) => views.Find(view => view.Context.BattleId == battleId);

    public MonsterViewContext? GetMonsterViewContext(int battleId) => GetMonsterView(battleId)?.Context;

    /// <summary>
    /// If several views cover the point, the one registered first answers.
    /// </summary>
    public MonsterStatusContext? PlateAt(Vector2 point) => views.Find(view => view.Covers(point))?.Context.StatusContext;

    public void RegisterMonsterView(MonsterView view) => views.Add(view);

    public void UnregisterMonsterView(MonsterView view)
    {
        views.Remove(view);
        view.Context.StatusContext.NamesStates = false;
    }
}
