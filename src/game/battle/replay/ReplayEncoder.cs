/*
 * Turns a ReplayData into a flat run of bytes, going from the master rows through users and
 * parties to the turns. The overloads of Write handle one record each, and WriteList puts a count
 * before the items so that ReplayDecoder knows when to stop. Each change of order or width here
 * needs the same change there.
 */
namespace Quillmoor.Battle;

/// <summary>Writes a replay field by field. A list is its count and then its items.</summary>
sealed class ReplayEncoder(BinaryWriter writer)
{
    public void Write(ReplayData replay)
    {
        WriteList(replay.MonsterModelDatas, Write);
        WriteList(replay.SkillModelDatas, Write);
        Write(replay.AttackUserData);
        Write(replay.DefenseUserData);
        WriteList(replay.AttackPartyDatas, Write);
        WriteList(replay.DefensePartyDatas, Write);
        // Three nested counts: actions in the turn, results in the action, and the turns around
        // them. An empty turn still writes its count of 0.
        WriteList(replay.TurnDatas, turn => WriteList(turn.ActionDatas, action => WriteList(action.ResultDatas, Write)));
    }

    void Write(ReplayMonsterModelData monster)
    {
        writer.Write(monster.Id);
        writer.Write(monster.Name);
        writer.Write(monster.NameEN);
        writer.Write(monster.ElementType);
        writer.Write(monster.IconAssetName);
        WriteNumbers(monster.CutInId, monster.CommonAttackType, monster.PassiveSkillId, monster.ActiveSkillId1, monster.ActiveSkillId2);
    }

    void Write(ReplaySkillModelData skill)
    {
        writer.Write(skill.Id);
        writer.Write(skill.Name);
        writer.Write(skill.NameEN);
    }

    void Write(ReplayUserData user)
    {
        writer.Write(user.Id);
        writer.Write(user.UserName);
        WriteNumbers(user.Rate, user.CrownColor);
    }

    void Write(ReplayPartyData party)
    {
        writer.Write(party.PartyNo);
        WriteList(party.MonsterDatas, Write);
        writer.Write(party.TotalBp);
    }

    void Write(ReplayMonsterData unit)
    {
        WriteNumbers(unit.BattleId, unit.FormationIndex, unit.MonsterId, unit.Hp, unit.LimitOver, unit.LimitOverMax);
        // CastTimes is a List<int>, so this picks the four-byte overload, which List(Number) reads
        // back.
        WriteList(unit.CastTimes, writer.Write);
        writer.Write(unit.Bp);
    }

    void Write(ReplayResultData result)
    {
        // The tag must precede the fields, since the decoder chooses the record by it.
        writer.Write((int)result.ResultType);
        switch (result)
        {
            case ReplaySkillResult skill:
                WriteNumbers(skill.OwnerBattleId, skill.SkillId);
                break;
            case ReplayPassiveResult passive:
                WriteNumbers(passive.OwnerBattleId, (int)passive.Timing, (int)passive.EffectType);
                break;
            case ReplayPartySkillResult party:
                WriteNumbers(party.SkillId);
                break;
            case ReplayPartyChangeResult change:
                WriteNumbers((int)change.BattleSide, change.ChangePartyNo);
                // Returns rather than breaks, because the decoder reads no effect list for a party
                // change. Falling through would add a count of 0, and those four bytes would be
                // taken for the next tag or count.
                return;
        }
        WriteList(result.EffectResults, effect => WriteList(effect.TargetResults, Write));
    }

    void Write(ReplayEffectTargetResult hit)
    {
        WriteNumbers(hit.TargetBattleId, (int)hit.ResultType, hit.Value);
        // One byte after three four-byte numbers, so a hit takes 13 bytes.
        writer.Write(hit.IsNeedTargetEffect);
    }

    void WriteNumbers(params ReadOnlySpan<int> numbers)
    {
        foreach (int number in numbers) writer.Write(number);
    }

    void WriteList<T>(List<T> items, Action<T> writeItem)
    {
        writer.Write(items.Count);
        items.ForEach(writeItem);
    }
}
