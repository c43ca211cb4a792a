using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Shows the units that the rules have on one side of the field, with their skills loaded, and takes them off again.</summary>
public sealed class Spawner(BattleContext battle, BattleVisualController field, BattleLog log) : IDisposable
{
    const string MonsterIconAssetPath = "icons/monsters", SkillIconAssetPath = "skill";
    const float WayOffTheField = 420;

    readonly HeldIcons icons = new();

    /// <summary>Returns the side's battle power.</summary>
    /// <param name="hidesCharge">The plates don't tell when the skills will be ready.</param>
    public int Show(BattleSide side, int formationId, int formationLevel, bool hidesCharge = false)
    {
        field.SetFormation(side, Master.GetFormation(formationId));
        var units = battle.GetFriendCharacters(side);
        int power = 0;
        foreach (var unit in units)
        {
            var shown = new MonsterViewContext();
            shown.StatusContext.IsHideCT = hidesCharge;
            shown.UpdateBpStatus(unit, formationId, formationLevel);
            field.CreateMonster(shown, unit, unit.IsChallengeBoss);
            icons.Hold(MonsterIconAssetPath, unit.MonsterModel.iconAssetName);
            power += shown.StatusContext.BattlePower;
        }
        return power;
    }

    /// <summary>Names the side's units in the log, as soon as their faces are there, and loads their skills.</summary>
    public IEnumerator Introduce(BattleSide side)
    {
        var units = battle.GetFriendCharacters(side);
        yield return icons.AwaitAll();
        log.Present(side, units.Select(unit => unit.MonsterModel));
        SkillModel[] skills =
        [
            .. units.SelectMany(unit => unit.Skills.Append(unit.PassiveSkill)).OfType<Skill>()
                .Select(skill => Master.GetSkill(skill.SkillId)).OfType<SkillModel>(),
        ];
        foreach (var skill in skills)
        {
            icons.Hold(SkillIconAssetPath, skill.iconAssetName);
            yield return field.PreLoad(skill);
        }
    }

    /// <summary>Removes the views only, whether or not the rules still have their units.</summary>
    public void Remove(BattleSide side)
    {
        int[] shown = [.. field.Context.MonsterViews.Select(view => view.Context.BattleId).Where(id => Seat.SideOf(id) == side)];
        foreach (int battleId in shown) field.RemoveMonster(battleId);
    }

    /// <summary>Those who still stand run off the field first.</summary>
    public IEnumerator Withdraw(BattleSide side)
    {
        var way = new Vector2(side == BattleSide.Player ? -WayOffTheField : WayOffTheField, 0);
        Tween? running = null;
        foreach (var view in field.Context.MonsterViews.Where(view => Seat.SideOf(view.Context.BattleId) == side && !view.Context.IsDead))
            running = view.RunOff(way);
        if (running is not null) yield return running;
        Remove(side);
    }

    public void Dispose() => icons.Dispose();
}
