namespace Quillmoor.Battle;

/// <summary>Which party a side sends onto the field at the start of a team turn.</summary>
static class PartyRotation
{
    /// <summary>Null if the party on the field stays.</summary>
    /// <param name="chosen">The player's own choice. It is dropped if that party has fallen since.</param>
    /// <param name="followsSkills">The side prefers the party with the most skills ready.</param>
    public static PvpBattleParty? Next(PvpUserParty side, int? chosen, bool followsSkills, IBattleChance chance)
    {
        if (chosen is { } number && side.GetBattleParty(number) is { } wanted && !wanted.IsAllDead())
            return number == side.CurrentPartyNumber ? null : wanted;
        return (followsSkills ? AutoChangeParty(side, chance) : null) ?? ChangeAliveParty(side);
    }

    /// <summary>Chance decides between equals, and may well pick the party on the field.</summary>
    static PvpBattleParty? AutoChangeParty(PvpUserParty side, IBattleChance chance)
    {
        int most = side.PvpBattleParties.Select(party => party.GetCanUsableSkillCount()).DefaultIfEmpty().Max();
        if (most == 0) return null;
        var best = Array.FindAll(side.PvpBattleParties, party => party.GetCanUsableSkillCount() == most);
        var picked = best[chance.Range(0, best.Length)];
        return picked.PartyNumber == side.CurrentPartyNumber ? null : picked;
    }

    static PvpBattleParty? ChangeAliveParty(PvpUserParty side) =>
        side.GetCurrentBattleParty()?.IsAllDead() == true ? side.GetAliveBattleParty() : null;
}
