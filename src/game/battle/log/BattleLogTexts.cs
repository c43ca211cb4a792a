/*
 * Turns the results of a battle into rows of rich text. A result enters through one of the Row
 * overloads, which finds the side, builds a headline from a pair of text keys and adds a line for
 * each hit that has something to tell. A caller can first test passive results with SharesRow and
 * then pass those that belong together as a list, to get one row for several states. Names are
 * looked up in the battle context at the time of the call, so rows must be made while the units
 * can still be found there.
 */
namespace Quillmoor.Battle;

/// <summary>One row of the battle log in rich text: a headline, and under it a line for each hit, each with its line break.</summary>
public sealed record BattleLogRow(
    BattleSide Side, string Text, string ResultText, string? SkillIcon = null, ElementType ElementType = ElementType.None);

/// <summary>Puts a battle's results into words, while their units are still on the field.</summary>
/// <param name="context">The battle.</param>
/// <param name="language">The language of the names.</param>
/// <param name="text">Gives the text of a key in that language.</param>
public sealed class BattleLogTexts(BattleContext context, LanguageType language, Func<string, string> text)
{
    /// <summary>
    /// Counts the names before the one line break in a total's list. With five names, the fourth
    /// (place 3) gets the break, giving lines of three and two; with three names there is no break
    /// between them.
    /// </summary>
    const int NamesOnFirstLine = 3;
    const string Unknown = "?";

    /// <summary>The keys of one sentence: about a unit of the player, and about an enemy.</summary>
    readonly record struct Sentence(string Player, string Enemy);

    /// <summary>
    /// The values that go with a key are set by the caller of Say, in order. Here {0} is the unit
    /// and {1} the skill, so a translated text has to keep to those places.
    /// </summary>
    static readonly Sentence UsesSkill = new("INGAME_LOG10", "INGAME_LOG11");
    static readonly Sentence IsHurt = new("INGAME_LOG12", "INGAME_LOG13");
    static readonly Sentence IsHealed = new("INGAME_LOG14", "INGAME_LOG15");
    static readonly Sentence IsMissed = new("INGAME_LOG_MISSED", "INGAME_LOG_MISSED_ENEMY");
    static readonly Sentence Falls = new("INGAME_LOG16", "INGAME_LOG17");
    static readonly Sentence EffectArrives = new("INGAME_LOG29", "INGAME_LOG30");
    static readonly Sentence EffectActsOrLeaves = new("INGAME_LOG33", "INGAME_LOG34");
    static readonly Sentence EffectArrivesOnMany = new("INGAME_LOG38", "INGAME_LOG39");
    /// <summary>
    /// Gets the same three values as EffectArrivesOnMany (count, effect, names), so either sentence
    /// can be chosen without changing the call.
    /// </summary>
    static readonly Sentence EffectArrivesOnAll = new("INGAME_LOG_ALL_OURS", "INGAME_LOG_ALL_THEIRS");
    static readonly Sentence IsHurtByHealing = new("INGAME_LOG41", "INGAME_LOG42");
    static readonly Sentence EffectIsRenewed = new("INGAME_LOG43", "INGAME_LOG44");

    /// <summary>Null for a change of party, whose line the battle scene writes itself.</summary>
    public BattleLogRow? Row(IResult result) => result switch
    {
        SkillResult skill => SkillRow(skill),
        PassiveResult { IsEventBonus: true } => Row(BattleSide.Player, "<size=18>" + text(BattleTexts.EventBonusGrows), result),
        PassiveResult passive => Row(Seat.SideOf(passive.OwnerBattleId), "<size=18>" + Headline(passive), result),
        PartySkillResult party => PartySkillRow(party),
        SpecialBuffSkillResult => Row(BattleSide.Player, "<size=22>" + text(BattleTexts.EventBonus), result),
        _ => null,
    };

    public BattleLogRow Row(PassiveTotal total)
    {
        string[] names = [.. total.OwnerBattleIds.Select(NameOf)];
        // True when nobody alive on the side was left out. If A and B have the state and C is
        // dead, it counts as all; if C lives, it does not. A lone owner never counts as all, even
        // as the last one standing.
        bool isOnAll = names.Length > 1
            && context.GetFriendCharacters(total.Side).All(unit => unit.IsDead || total.OwnerBattleIds.Contains(unit.BattleId));
        string everybody = string.Join(text("LIST_SEPARATOR"), names);
        string sentence = Say(isOnAll ? EffectArrivesOnAll : EffectArrivesOnMany, total.Side, names.Length, NameOf(total.Type), everybody);
        var lines = names.Select((name, place) => (place == NamesOnFirstLine ? "\n" : "") + "   " + name);
        return new BattleLogRow(
            total.Side, Icon(total.Type) + sentence + StarMark(total.IsAddEffect), string.Concat(lines) + "\n");
    }

    /// <summary>Whether the one can be told in the row of the other: states of one unit that act or leave together, and hit nobody.</summary>
    public static bool SharesRow(PassiveResult state, PassiveResult other) =>
        state.Timing is PassiveResultTiming.Execute or PassiveResultTiming.Exit
        && (state.OwnerBattleId, state.Timing, state.IsAddEffect) == (other.OwnerBattleId, other.Timing, other.IsAddEffect)
        && !state.IsEventBonus && !other.IsEventBonus
        && !HitsAnybody(state) && !HitsAnybody(other);

    /// <summary>
    /// A hit of type Status writes no line, so it does not count. A state without any results hits
    /// nobody either.
    /// </summary>
    static bool HitsAnybody(PassiveResult state) =>
        state.EffectResults.Any(effect => effect.TargetResults.Any(hit => hit.ResultType != EffectResultType.Status));

    /// <summary>
    /// The list must not be empty, and its members should have passed SharesRow: unit, timing and
    /// star mark are read from the first one and taken to hold for the rest.
    /// </summary>
    public BattleLogRow? Row(IReadOnlyList<PassiveResult> sharing)
    {
        var first = sharing[0];
        PassiveEffectType[] states = [.. sharing.Select(state => state.PassiveEffectType).Distinct()];
        // The same state several times over is told once, as the ordinary row of the first result.
        if (states.Length == 1) return Row(first);

        // The nobr tags keep an icon and its name on one line, so a long list can break only
        // between states.
        string signs = string.Join(text("LIST_SEPARATOR"), states.Select(state => $"<nobr>{Sign(state)}</nobr>"));
        // Any timing but Execute reads as wearing off here, which holds because SharesRow lets
        // through just Execute and Exit.
        string verb = text(first.Timing == PassiveResultTiming.Execute ? BattleTexts.EffectsAtWork : BattleTexts.EffectsWearOff);
        var side = Seat.SideOf(first.OwnerBattleId);
        string sentence = Say(EffectActsOrLeaves, side, NameOf(first.OwnerBattleId), signs + " " + verb);
        return new BattleLogRow(side, "<size=18>" + sentence + StarMark(first.IsAddEffect), "");
    }

    BattleLogRow Row(BattleSide side, string headline, IResult result) => new(side, headline, Lines(result, side));

    BattleLogRow SkillRow(SkillResult result)
    {
        var side = Seat.SideOf(result.OwnerBattleId);
        var skill = context.Rules.Masters.GetSkill(result.Skill.SkillId);
        string headline = Say(UsesSkill, side, NameOf(result.OwnerBattleId), skill is null ? Unknown : Pick(skill.name, skill.nameEN));
        // A caster that is no longer found gives None, so the row is still written, without an
        // element.
        var element = context.GetCharacter(result.OwnerBattleId)?.CurrentParameter.ElementType ?? ElementType.None;
        // A skill row has at least an empty icon name, while the other rows leave SkillIcon null.
        return new BattleLogRow(side, headline, Lines(result, side) + Misses(result, side), skill?.iconAssetName ?? "", element);
    }

    /// <summary>Nowhere else is a wave's trick explained.</summary>
    BattleLogRow PartySkillRow(PartySkillResult result)
    {
        var skill = context.Rules.Masters.GetSkill(result.PartySkill.SkillId);
        string name = skill is null ? Unknown : Pick(skill.name, skill.nameEN);
        string headline = string.Format(text(BattleTexts.EnemyPartySkill), name);
        string description = skill is null ? "" : Aligned(Pick(skill.description, skill.descriptionEN), BattleSide.Enemy);
        return new BattleLogRow(BattleSide.Enemy, "<size=22>" + headline, description + Lines(result, BattleSide.Enemy));
    }

    string Headline(PassiveResult result)
    {
        // Execute and Exit share a sentence, and the verb alone tells them apart. A timing without
        // an arm here would throw, so a new one needs its own.
        var (sentence, verb) = result.Timing switch
        {
            // An English sentence has its verb before the effect's name.
            PassiveResultTiming.Enter => (EffectArrives, language == LanguageType.Ja ? " " + text(BattleTexts.EffectTookHold) : ""),
            PassiveResultTiming.Execute => (EffectActsOrLeaves, " " + text(BattleTexts.EffectAtWork)),
            PassiveResultTiming.Exit => (EffectActsOrLeaves, " " + text(BattleTexts.EffectWearsOff)),
            PassiveResultTiming.Enhance => (EffectIsRenewed, ""),
        };
        // The verb is joined to the effect's name before formatting, so both fill {1} together and
        // a text needs no third place for it.
        string effect = Sign(result.PassiveEffectType) + verb;
        return Say(sentence, Seat.SideOf(result.OwnerBattleId), NameOf(result.OwnerBattleId), effect) + StarMark(result.IsAddEffect);
    }

    /// <summary>
    /// All lines of a row stand on the side of who acts in it, or bears the state. A ward that stops several blows is told once.
    /// </summary>
    string Lines(IResult result, BattleSide side) => string.Concat(
        from effect in result.EffectResults
        from hit in effect.TargetResults.DistinctBy(hit => hit.Ward is null ? (object)hit : (hit.TargetBattleId, hit.Ward))
        from line in GetLogContentActionResultText(hit, StarMark(effect.IsAddEffect))
        select Aligned(line, side));

    /// <summary>Whom no blow of the skill has hit. One that has done nothing at all has a single line.</summary>
    string Misses(SkillResult result, BattleSide side)
    {
        // Flattens the hits that have NeedTakeTargetEffect set, and notes for each whether its
        // effect was a blow, since the wording below depends on that.
        var tries = (from effect in result.EffectResults
                     from hit in effect.TargetResults
                     where hit.NeedTakeTargetEffect
                     select (hit, isBlow: EffectResult.IsBlow(effect.PerformancId))).ToList();
        if (result.EffectResults.Any(effect => effect.TargetResults.Any(hit => !hit.NeedTakeTargetEffect)))
        {
            bool isMiss = tries.Count == 0 || tries.Exists(one => one.isBlow);
            return Aligned(text(isMiss ? BattleTexts.AllMissed : BattleTexts.AllResisted), side);
        }

        // One line for each unit, however many blows missed it. Two misses give one line; a miss
        // and a damage give none, as that unit was hit. A miss with a ward is left out because the
        // ward has a line of its own.
        return string.Concat(
            from one in tries
            where one.isBlow
            group one by one.hit.TargetBattleId into target
            where target.All(one => one.hit is { ResultType: EffectResultType.Miss, Ward: null })
            select Aligned(Say(IsMissed, Seat.SideOf(target.Key), NameOf(target.Key)), side));
    }

    string[] GetLogContentActionResultText(EffectTargetResult hit, string star)
    {
        var side = Seat.SideOf(hit.TargetBattleId);
        string name = NameOf(hit.TargetBattleId);
        // The order of the arms matters. A ward is told before the amount is looked at, and a
        // damage of 0 becomes the text for no harm before the arm that prints amounts. A miss
        // without a ward gives nothing here, since Misses tells it for the whole skill. Revive
        // returns two lines, each aligned separately, while Reflection returns one string with a
        // break inside.
        return hit.ResultType switch
        {
            EffectResultType.Miss or EffectResultType.Damage when hit.Ward is { } ward =>
                [Say(EffectActsOrLeaves, side, name, Sign(ward) + " " + text(BattleTexts.EffectAtWork)) + star],
            EffectResultType.Damage or EffectResultType.HealReverseDamage when hit.Value == 0 => [text(BattleTexts.NoHarm) + star],
            EffectResultType.Damage or EffectResultType.Substitute or EffectResultType.PierceDamage => [Amount(IsHurt)],
            EffectResultType.HealReverseDamage => [Amount(IsHurtByHealing)],
            EffectResultType.Reflection => [Icon(PassiveEffectType.Reflection) + text(BattleTexts.Reflected) + "\n" + Amount(IsHurt)],
            EffectResultType.Die => [Say(Falls, side, name)],
            EffectResultType.Heal when hit.Value > 0 => [Amount(IsHealed)],
            EffectResultType.Revive => [name + text(BattleTexts.Revived), Amount(IsHealed)],
            EffectResultType.Miss or EffectResultType.Heal or EffectResultType.Status => [],
        };

        string Amount(Sentence sentence) => Say(sentence, side, name, hit.Value) + star;
    }

    static string Aligned(string line, BattleSide side) => $"<align=\"{(side == BattleSide.Player ? "left" : "right")}\">{line}</align>\n";

    static string Icon(PassiveEffectType type) => PassiveEffectUtility.GetAssetData(type).Sprite + " ";

    string Sign(PassiveEffectType type) => Icon(type) + NameOf(type);

    /// <summary>
    /// The side picks the key and the values fill {0}, {1} and so on. Spare values are ignored, but
    /// a text that asks for a place beyond them makes string.Format throw.
    /// </summary>
    string Say(Sentence sentence, BattleSide side, params ReadOnlySpan<object?> values) =>
        string.Format(text(side == BattleSide.Player ? sentence.Player : sentence.Enemy), values);

    string StarMark(bool isByStar) => isByStar ? text("INGAME_LOG_STAREFFECT") : "";

    string NameOf(PassiveEffectType type) => text(PassiveEffectUtility.GetAssetData(type).TextTag);

    /// <summary>
    /// A unit that is not found becomes a question mark, so a missing name does not stop the row.
    /// </summary>
    string NameOf(int battleId) =>
        context.GetCharacter(battleId)?.MonsterModel is { } monster ? Pick(monster.name, monster.nameEN) : Unknown;

    string Pick(string japanese, string english) => language == LanguageType.Ja ? japanese : english;
}
