namespace Quillmoor.Battle;

/// <summary>Which end of the hate ladder an attacker starts from.</summary>
public enum OrderType { Desc, Asc }

/// <summary>The steps by which a lineup of units becomes a choice of targets. Every sort leaves ties as the shuffle put them.</summary>
static class Targeting
{
    extension(Lineup lineup)
    {
        public Lineup AddSide(BattleContext context, BattleSide side)
        {
            foreach (var unit in context.Field)
                if (unit.BattleSide == side) lineup.Add(unit);
            return lineup;
        }

        /// <summary>All units on the side that an effect aims at, fallen or not.</summary>
        public Lineup Gather(in EffectArgument argument, EffectTargetSide aim)
        {
            lineup.Clear();
            if (aim == EffectTargetSide.Self && argument.Invoker is { } self) lineup.Add(self);
            if (aim is EffectTargetSide.Friend or EffectTargetSide.All) lineup.AddSide(argument.Context, argument.Side);
            if (aim is EffectTargetSide.Opponent or EffectTargetSide.All)
                lineup.AddSide(argument.Context, argument.Side == BattleSide.Player ? BattleSide.Enemy : BattleSide.Player);
            return lineup;
        }

        public Lineup KeepOpenTo(EffectBase effect) => lineup.Keep(effect, static (unit, effect) => effect.CanExecute(unit));

        public Lineup KeepMatching(int targetTypeValue) =>
            lineup.Keep(targetTypeValue, static (unit, value) => EffectUtil.PassesFilter(value, unit.MonsterModel));

        /// <summary>Now and then an attacker goes by element instead of hate. True if it did.</summary>
        public bool TrySortByElement(BattleCharacter attacker, IBattleChance chance)
        {
            if (!chance.CheckProbability01(attacker.CurrentParameter.WeekTargetRate)) return false;

            // Those that are weak against the attacker come last. It reads inverted, but the monsters' rates are balanced for it.
            var element = attacker.CurrentParameter.ElementType;
            lineup.SortBy(element, static (unit, element) => unit.CurrentParameter.ElementType.IsWeakType(element) ? 1 : 0);
            return true;
        }

        public Lineup SortByHate(OrderType order) =>
            lineup.SortBy(order == OrderType.Asc ? 1 : -1, static (unit, sign) => sign * unit.CurrentParameter.Hate);

        public Lineup HideStealthy() => lineup.SortBy(static unit => unit.Has(PassiveEffectType.Stealth) ? 1 : 0);
    }
}
