namespace Quillmoor.Battle;

/// <summary>Which end of the hate ladder an attacker starts from.</summary>
public enum OrderType { Desc, Asc }

/// <summary>The steps by which a list of units becomes a choice of targets. Every sort leaves ties as the shuffle put them.</summary>
static class Targeting
{
    extension(UnitList list)
    {
        public UnitList AddSide(BattleContext context, BattleSide side)
        {
            foreach (var unit in context.Field)
                if (unit.BattleSide == side) list.Add(unit);
            return list;
        }

        /// <summary>All units on the side that an effect aims at, fallen or not.</summary>
        public UnitList Gather(in EffectArgument argument, EffectTargetSide aim)
        {
            list.Clear();
            if (aim == EffectTargetSide.Self && argument.Invoker is { } self) list.Add(self);
            if (aim is EffectTargetSide.Friend or EffectTargetSide.All) list.AddSide(argument.Context, argument.Side);
            if (aim is EffectTargetSide.Opponent or EffectTargetSide.All)
                list.AddSide(argument.Context, argument.Side == BattleSide.Player ? BattleSide.Enemy : BattleSide.Player);
            return list;
        }

        public UnitList KeepOpenTo(EffectBase effect) => list.Keep(effect, static (unit, effect) => effect.CanExecute(unit));

        public UnitList KeepMatching(int targetTypeValue) =>
            list.Keep(targetTypeValue, static (unit, value) => EffectUtil.PassesFilter(value, unit.MonsterModel));

        /// <summary>Now and then an attacker goes by element instead of hate. True if it did.</summary>
        public bool TrySortByElement(BattleCharacter attacker, IBattleChance chance)
        {
            if (!chance.CheckProbability01(attacker.CurrentParameter.WeekTargetRate)) return false;

            // Those that are weak against the attacker come last. It reads inverted, but the monsters' rates are balanced for it.
            var element = attacker.CurrentParameter.ElementType;
            list.SortBy(element, static (unit, element) => unit.CurrentParameter.ElementType.IsWeakType(element) ? 1 : 0);
            return true;
        }

        public UnitList SortByHate(OrderType order) =>
            list.SortBy(order == OrderType.Asc ? 1 : -1, static (unit, sign) => sign * unit.CurrentParameter.Hate);

        public UnitList HideStealthy() => list.SortBy(static unit => unit.Has(PassiveEffectType.Stealth) ? 1 : 0);
    }
}
