/*
 * Rebuilds a ReplayData by pulling fields from the reader in sequence, with FromStream going down
 * through parties, turns, actions and results. Nothing in the bytes marks a field, so a single
 * read too many or too few shifts everything after it. Running out of bytes raises an IOException,
 * which ReplayFormat turns into InvalidDataException.
 */
namespace Quillmoor.Battle;

/// <summary>Reads what <see cref="ReplayEncoder"/> wrote. The order of the arguments is the order of the bytes.</summary>
sealed class ReplayDecoder(BinaryReader reader)
{
    /// <summary>
    /// C# runs these initializers from top to bottom, so moving a line changes which bytes it gets.
    /// </summary>
    public ReplayData FromStream() => new()
    {
        MonsterModelDatas = List(MonsterModel),
        SkillModelDatas = List(() => new ReplaySkillModelData(Id: Number(), Name: Text(), NameEN: Text())),
        AttackUserData = User(),
        DefenseUserData = User(),
        AttackPartyDatas = List(Party),
        DefensePartyDatas = List(Party),
        TurnDatas = List(() => new ReplayTurnData(List(() => new ReplayActionData(List(Result))))),
    };

    ReplayMonsterModelData MonsterModel() => new(
        Id: Number(), Name: Text(), NameEN: Text(), ElementType: Number(), IconAssetName: Text(), CutInId: Number(),
        CommonAttackType: Number(), PassiveSkillId: Number(), ActiveSkillId1: Number(), ActiveSkillId2: Number());

    ReplayUserData User() => new(Id: Text(), UserName: Text(), Rate: Number(), CrownColor: Number());

    ReplayPartyData Party() => new(PartyNo: Number(), MonsterDatas: List(Unit), TotalBp: Number());

    ReplayMonsterData Unit() => new(
        BattleId: Number(), FormationIndex: Number(), MonsterId: Number(), Hp: Number(),
        LimitOver: Number(), LimitOverMax: Number(), CastTimes: List(Number), Bp: Number());

    /// <summary>
    /// The tag comes first because it decides what follows. A party change ends after its two
    /// numbers, with no effect list to read.
    /// </summary>
    ReplayResultData Result() => (ReplayResultType)Number() switch
    {
        ReplayResultType.Skill => new ReplaySkillResult(OwnerBattleId: Number(), SkillId: Number(), List(Effect)),
        ReplayResultType.Passive =>
            new ReplayPassiveResult(OwnerBattleId: Number(), (PassiveResultTiming)Number(), (PassiveEffectType)Number(), List(Effect)),
        ReplayResultType.PartyChange => new ReplayPartyChangeResult((BattleSide)Number(), ChangePartyNo: Number()),
        ReplayResultType.PartySkill => new ReplayPartySkillResult(SkillId: Number(), List(Effect)),
        var tag => throw new InvalidDataException($"The replay holds a result of the unknown kind {tag}."),
    };

    ReplayEffectResult Effect() => new(List(Hit));

    ReplayEffectTargetResult Hit() => new(TargetBattleId: Number(), (EffectResultType)Number(), Value: Number(), reader.ReadBoolean());

    int Number() => reader.ReadInt32();

    string Text() => reader.ReadString();

    List<T> List<T>(Func<T> readItem)
    {
        int count = Number();
        // An item takes at least one byte, so a count above the bytes left is impossible: 1000
        // items with 40 bytes to go is refused before any is read. This needs a stream that knows
        // its length.
        if (count < 0 || count > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new InvalidDataException($"The replay can't hold a list of {count} items.");

        var items = new List<T>();
        while (items.Count < count) items.Add(readItem());
        return items;
    }
}
