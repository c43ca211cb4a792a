/*
 * Replays the recorded results in order and writes a line or two for each hit. The constructor
 * loads the starting HP of the units, and Tell then walks turns, actions and results while unitHp
 * and unitNames carry the state from one result to the next. The order therefore matters: a blow
 * is told against the HP that earlier hits left. An instance serves one replay, and the static
 * Read methods are the way in.
 */
using System.Text;

namespace Quillmoor.Battle;

/// <summary>Tells an uploaded replay as text, with each target's HP before and after: for developers who look into a battle.</summary>
public sealed class ReplayReader
{
    const string Unknown = "?";

    // A name is stored once and printed for each hit, so a small forged replay could otherwise fill the memory.
    const int MostCharacters = 16 << 20;

    readonly ReplayData replay;
    readonly StringBuilder text = new();
    /// <summary>
    /// Filled by party changes alone, so a unit that acts before its party is introduced is printed
    /// as "?".
    /// </summary>
    readonly Dictionary<int, string> unitNames = [];
    /// <summary>
    /// Running HP by battle id, seeded from the parties of both sides and overwritten after each
    /// hit that changes health.
    /// </summary>
    readonly Dictionary<int, int> unitHp = [];

    ReplayReader(ReplayData replay)
    {
        this.replay = replay;
        foreach (var unit in replay.AttackPartyDatas.Concat(replay.DefensePartyDatas).SelectMany(party => party.MonsterDatas))
            unitHp[unit.BattleId] = unit.Hp;
    }

    /// <exception cref="InvalidDataException">The text is cut short, or is no replay.</exception>
    public static string Read(string encodeString) => Read(ReplayFormat.Decode(encodeString));

    public static string Read(ReplayData replayData) => new ReplayReader(replayData).Tell();

    string Tell()
    {
        Line($"Player : {replay.AttackUserData.UserName} Target : {replay.DefenseUserData.UserName}\n");
        foreach (var action in replay.TurnDatas.SelectMany(turn => turn.ActionDatas))
        {
            action.ResultDatas.ForEach(Tell);
            text.Append('\n');
        }
        return text.ToString();
    }

    void Tell(ReplayResultData result)
    {
        switch (result)
        {
            case ReplaySkillResult skill: Line($"{Unit(skill.OwnerBattleId)}の{SkillName(skill.SkillId)}"); break;
            case ReplayPassiveResult passive: Line($"{Unit(passive.OwnerBattleId)}の{passive.EffectType}が{passive.Timing}"); break;
            case ReplayPartySkillResult party: Line($"パーティスキル:{SkillName(party.SkillId)}"); break;
            case ReplayPartyChangeResult change: Introduce(change); break;
        }
        // A party change carries an empty effect list, so this loop does nothing for it. Status
        // hits are left out of the text.
        foreach (var hit in result.EffectResults.SelectMany(effect => effect.TargetResults))
            if (hit.ResultType != EffectResultType.Status) Tell(hit);
    }

    void Introduce(ReplayPartyChangeResult change)
    {
        Line($"{change.BattleSide}がParty{change.ChangePartyNo}にチェンジ");
        var parties = change.BattleSide == BattleSide.Player ? replay.AttackPartyDatas : replay.DefensePartyDatas;
        // A party number that isn't in the replay gives an empty list, so only the headline is
        // printed.
        var units = parties.Find(party => party.PartyNo == change.ChangePartyNo)?.MonsterDatas ?? [];
        foreach (var unit in units.Where(unit => unit.MonsterId != 0))
        {
            unitNames[unit.BattleId] = replay.MonsterModelDatas.Find(model => model.Id == unit.MonsterId)?.Name ?? Unknown;
            Line($"{unitNames[unit.BattleId]}");
        }
    }

    void Tell(ReplayEffectTargetResult hit)
    {
        Line($"{Unit(hit.TargetBattleId)}に{hit.Value}の{hit.ResultType}", isRed: hit.ResultType == EffectResultType.Die);

        // No bounds: how far a blow went past 0 is worth seeing.
        int before = unitHp.GetValueOrDefault(hit.TargetBattleId);
        (int? after, bool isLoss) = hit.ResultType switch
        {
            EffectResultType.Damage or EffectResultType.Reflection or EffectResultType.Substitute or EffectResultType.PierceDamage
                or EffectResultType.HealReverseDamage => (before - hit.Value, true),
            EffectResultType.Heal => (before + hit.Value, false),
            EffectResultType.Revive => (hit.Value, false),
            _ => ((int?)null, false), // no health changes, or the replay is newer than the program
        };
        // A hit such as Die gets its own line but leaves the HP alone, since the damage before it
        // has been counted already.
        if (after is null) return;
        unitHp[hit.TargetBattleId] = after.Value;
        // With 30 HP, a Damage of 45 prints "30 -> -15" in red. A Revive of 40 after that sets the
        // HP instead of adding to it, and prints "-15 -> 40".
        Line($"{before} -> {after}", isRed: isLoss && after < 1);
    }

    string Unit(int battleId) => $"[{Seat.SideOf(battleId)}]{unitNames.GetValueOrDefault(battleId, Unknown)}";

    string SkillName(int skillId) => replay.SkillModelDatas.Find(model => model.Id == skillId)?.Name ?? Unknown;

    void Line(string line, bool isRed = false)
    {
        text.Append(isRed ? $"<color=red>{line}\n</color>" : line + "\n");
        // Checked after each line is added, so the text stops growing within one line of the
        // limit.
        if (text.Length > MostCharacters) throw new InvalidDataException("The replay has too much to tell.");
    }
}
