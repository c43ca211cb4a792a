using static Quillmoor.Tests.Effects;

namespace Quillmoor.Tests;

public class ReplayTests : BattleTest
{
    static ReplayData Small => new()
    {
        SkillModelDatas = [new(1, "あ", "A")],
        AttackUserData = new("7", "P", Rate: 8, CrownColor: 9),
        DefensePartyDatas = [new(1, [new(110, 2, 3, 4, 5, 6, [7], 8)], 9)],
        TurnDatas =
        [
            new([new([
                new ReplaySkillResult(4, 1, [new([new(110, EffectResultType.Damage, 300, true)])]),
                new ReplayPassiveResult(5, PassiveResultTiming.Exit, PassiveEffectType.Poison, []),
                new ReplayPartyChangeResult(BattleSide.Enemy, 1),
                new ReplayPartySkillResult(9, []),
            ])]),
        ],
    };

    static byte[] SmallBytes => Convert.FromHexString(string.Concat(
        "00000000", "01000000 01000000 03E38182 0141", "0137 0150 08000000 09000000", "00 00 00000000 00000000", "00000000",
        "01000000 01000000 01000000 6E000000 02000000 03000000 04000000 05000000 06000000 01000000 07000000 08000000 09000000",
        "01000000 01000000 04000000",
        "00000000 04000000 01000000 01000000 01000000 6E000000 01000000 2C010000 01",
        "01000000 05000000 02000000 06000000 00000000",
        "02000000 01000000 01000000",
        "03000000 09000000 00000000").Replace(" ", ""));

    [Fact]
    public void The_bytes_are_laid_out_as_the_server_stores_them()
    {
        Assert.Equal(SmallBytes, ReplayFormat.ToBytes(Small));
        Assert.Equal(SmallBytes, ReplayFormat.ToBytes(ReplayFormat.FromBytes(SmallBytes)));
    }

    [Fact]
    public void A_replay_that_is_cut_anywhere_is_refused()
    {
        string text = ReplayFormat.Encode(Small);
        for (int length = 0; length < text.Length; length++) Assert.Throws<InvalidDataException>(() => ReplayReader.Read(text[..length]));
        for (int length = 0; length < SmallBytes.Length; length++)
            Assert.Throws<InvalidDataException>(() => ReplayFormat.FromBytes(SmallBytes[..length]));
    }

    [Fact]
    public void A_forged_byte_is_refused_or_read_but_never_breaks_the_reader()
    {
        for (int at = 0; at < SmallBytes.Length; at++)
            foreach (byte forged in new byte[] { 0x00, 0x05, 0x7F, 0xFF })
            {
                byte[] bytes = SmallBytes;
                bytes[at] = forged;
                Assert.True(
                    Record.Exception(() => ReplayReader.Read(ReplayFormat.FromBytes(bytes))) is null or InvalidDataException, $"Byte {at}");
            }
    }

    [Fact]
    public void A_small_text_that_unpacks_to_very_much_is_refused()
    {
        string bomb = Convert.ToBase64String(GzipManager.Compress(new byte[20 << 20]));
        Assert.Contains("too much", Assert.Throws<InvalidDataException>(() => ReplayReader.Read(bomb)).Message);
    }

    [Fact]
    public void A_small_replay_that_tells_a_huge_name_over_and_over_is_refused()
    {
        var casts = Enumerable.Repeat<ReplayResultData>(new ReplayPartySkillResult(SkillId: 5, []), 10_000);
        var replay = new ReplayData { SkillModelDatas = [new(5, new string('x', 1 << 20), "")], TurnDatas = [new([new([.. casts])])] };
        Assert.Throws<InvalidDataException>(() => ReplayReader.Read(replay));
    }

    [Fact]
    public void The_reader_tells_a_recorded_battle_with_unbounded_HP()
    {
        Give(Foe, PassiveEffectType.Undead, 0.5f);
        var recorder = Recorder(Context);
        Logic.BattleStart();
        Logic.ExecuteTurn(new BattleMessage(BattleMessageType.ActiveSkill, Masters.AddSkill(Attack("3")).id));
        Context.ResultQueue.Enqueue(new SpecialBuffSkillResult(SpecialBuffSkillFactory.Create(Context.Rules, 0), []));
        Note(recorder, Context);

        Assert.Equal(
            "Player : Ann Target : Moor\n\nPlayerがParty1にチェンジ\n魔1\nEnemyがParty1にチェンジ\n魔2\n\n"
            + "[Player]魔1の技5\n[Enemy]魔2に110のDamage\n<color=red>100 -> -10\n</color><color=red>[Enemy]魔2に0のDie\n</color>"
            + "[Enemy]魔2のUndeadがExecute\n[Enemy]魔2に50のRevive\n-10 -> 50\n[Enemy]魔2のUndeadがExit\n\n",
            ReplayReader.Read(ReplayFormat.Encode(recorder.ReplayData)));
    }

    [Fact]
    public void A_replay_read_back_tells_the_battle_that_the_log_told()
    {
        var world = new RandomBattle(seed: 5);
        for (int seed = 0; seed < 30; seed++)
        {
            var context = world.Start(seed);
            var (recorder, logged) = (Recorder(context), new List<string>());
            var log = new BattleLogTexts(context, LanguageType.Ja, KeepingOnlyAmounts);
            new AutoBattle(context, _ =>
            {
                Note(recorder, context);
                logged.AddRange(context.ResultQueue.Select(result => log.Row(result)!.ResultText));
            }).Fight(RandomBattle.AnySkill(context.Chance));

            string read = ReplayReader.Read(ReplayFormat.Encode(recorder.ReplayData));
            Assert.Equal(Amounts(string.Concat(logged), ""), Amounts(read, "(?=.*(Damage|Heal|Revive|Reflection|Substitute))"));
        }

        static string KeepingOnlyAmounts(string key) => key[^2..] is "12" or "13" or "14" or "15" or "41" or "42" ? "{0}に{1}の" : "";

        // The log passes over healing that finds no wound; the replay keeps it.
        static IEnumerable<string> Amounts(string text, string followedBy) =>
            System.Text.RegularExpressions.Regex.Matches(text, @"魔\d+に[1-9]\d*の" + followedBy).Select(match => match.Value);
    }

    [Fact]
    public void Results_out_of_order_are_not_recorded_and_master_rows_only_once()
    {
        var recorder = new ReplayRecorder(Masters);
        recorder.NextAction();
        recorder.NextTurn();
        recorder.AddResult(new PartyChangeResult(BattleSide.Player, 1));
        recorder.AddAttackParty(1, [Hero, null, Hero], formationId: 0, formationLevel: 0);
        recorder.AddSkillModel(0);

        var replay = recorder.ReplayData;
        Assert.Empty(Assert.Single(replay.TurnDatas).ActionDatas);
        Assert.Equal((1, 0), (replay.MonsterModelDatas.Count, replay.SkillModelDatas.Count));
        Assert.Equal(2 * Hero.OriginalParameter.Bp, replay.AttackPartyDatas[0].TotalBp);
    }

    [Theory]
    [InlineData(true, "", true)]
    [InlineData(false, "3, x, 42 ", true)]
    [InlineData(false, "3,420", false)]
    [InlineData(false, "", false)]
    public void A_replay_is_sent_for_players_whom_the_server_has_marked_or_listed(bool isMarked, string listed, bool isSent)
    {
        using var stage = new TestStage();
        (Caches.User.User.id, Caches.User.IsSystemConfigRecordUser) = (42, isMarked);
        Caches.Master.SetOperationConfigs([new() { key = "PVP_LOG_SEND_USER", value = listed }]);
        ReplayController.Save();
        Assert.Equal("", ReplayController.EncodeString);

        ReplayController.Init();
        ReplayController.Recorder.SetAttackUser("42", "Ann");
        ReplayController.Save();
        Assert.Equal(
            (isSent, "Ann"), (ReplayController.IsSendEnable, ReplayFormat.Decode(ReplayController.EncodeString).AttackUserData.UserName));
    }

    static ReplayRecorder Recorder(BattleContext context)
    {
        var recorder = new ReplayRecorder(context.Rules.Masters);
        recorder.SetAttackUser("1", "Ann");
        recorder.SetDefenseUser("2", "Moor");
        recorder.AddAttackParty(1, context.GetFriendCharacters(BattleSide.Player), 1, 1);
        recorder.AddDefenseParty(1, context.GetFriendCharacters(BattleSide.Enemy), 1, 1);
        recorder.NextTurn();
        recorder.NextAction();
        recorder.AddResult(new PartyChangeResult(BattleSide.Player, 1));
        recorder.AddResult(new PartyChangeResult(BattleSide.Enemy, 1));
        return recorder;
    }

    static void Note(ReplayRecorder recorder, BattleContext context)
    {
        recorder.NextAction();
        foreach (var result in context.ResultQueue) recorder.AddResult(result);
    }
}
