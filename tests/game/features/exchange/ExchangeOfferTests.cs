using static Quillmoor.Api.Caches;
using static Quillmoor.Protocol.GameObjectType;

namespace Quillmoor.Tests;

public sealed class ExchangeOfferTests : BoxTest
{
    public ExchangeOfferTests() => Master.SetLimitOvers([new() { maxMonsterCount = 4, needMonsterCount = 1 }]);

    [Theory]
    [InlineData(Gold, 99_999, "99999")]
    [InlineData(Gold, 100_000, "0.1<size=70%>M")]
    [InlineData(Gold, 2_000_000, "2<size=70%>M")]
    [InlineData(Gold, 16_200_000, "16.2<size=70%>M")]
    [InlineData(Item, 100_000, "x100000")]
    public void Much_gold_is_told_in_millions(GameObjectType kind, int amount, string text) =>
        Assert.Equal(text, ExchangeStateList.GetAmountText(kind, amount));

    // Monsters 1 and 6 are of species 1. Monster 2 has two limit breaks, and 6 has four. A minus takes one back.
    [Theory]
    [InlineData("any 5", "1 2", "1222_", false)]
    [InlineData("any 5", "1 2 3 4", "12223", true)]
    [InlineData("any 3", "1 6 -1", "666", true)]
    [InlineData("any 3", "1 3 4 -1", "34_", false)]
    [InlineData("any 3", "1 3 6 -1", "636", true)]
    [InlineData("2 of 1, 1 of 2", "6 1", "66_", false)]
    [InlineData("2 of 1, 1 of 2", "2 1 6", "216", true)]
    [InlineData("2 of 1, 1 of 2", "2 1 6 -2", "16_", false)]
    [InlineData("2 of 1, 1 of 2", "2 1 6 -1", "266", true)]
    [InlineData("1 of 1, 1 of 1", "3 1 6", "16", true)]
    public void Slots_fill_from_the_front_with_as_many_copies_as_are_missing(string asked, string taps, string slots, bool isComplete)
    {
        Monster(2).limitOverMonsterCount = 2;
        Monster(6).limitOverMonsterCount = 4;
        var offer = asked.Split(' ') is ["any", var amount]
            ? Offer(ExchangeType.MultiSelection, Material(GameObjectType.Monster, "1,2,3,4", Number(amount)))
            : Offer(
                ExchangeType.Strict,
                [.. asked.Split(", ").Select(part => Material(GameObjectType.Monster, part[^1..], Number(part[..1])))]);
        var selection = new MaterialSelection(MonsterDemand.Of(offer));

        foreach (int tap in taps.Split(' ').Select(Number))
        {
            if (tap > 0) selection.Add(Monster(tap));
            else selection.Remove(Monster(-tap));
        }

        Assert.Equal(slots, string.Concat(selection.Slots.Select(monster => monster is null ? "_" : $"{monster.id}")));
        Assert.Equal(isComplete, selection.IsComplete);
    }

    [Fact]
    public void Nobody_who_is_locked_or_in_a_party_counts_as_spare_or_can_be_chosen()
    {
        Stage.Provide<ISpriteSource>(BuiltInPictures.Instance);
        SystemManager.Create();
        Monster(1).isLock = true;
        User.UpdateUserMonsterParty(new() { partyType = MonsterPartyType.Quest, partyNumber = 1, userMonsterId1 = 2 });
        User.UpdateUserMonsterParty(new() { partyType = MonsterPartyType.EventArenaDefense, partyNumber = 1, userMonsterId1 = 4 });
        var card = new ExchangeContentContext(Offer(ExchangeType.MultiSelection, Material(GameObjectType.Monster, "1,2,4,5", 3)));
        Caches.Exchange.SetExchangeList([card.ExchangeInfo]);
        var page = new ExchangeMaterialSelectContext(GlobalCoroutine.Instance, card);
        page.List.Load();
        Game.Steps(3);

        foreach (var cell in page.List.Cells) page.List.SelectCell?.Invoke(cell);

        Assert.Equal([5ul, 6ul], page.Selection.Chosen.Select(monster => monster.id).Order());
        Assert.Equal(("Spare 2", true, false), (card.HeldText, card.IsShortage, page.CanExchange));
    }

    [Theory]
    [InlineData("1,2,3,4,5", 5, 0)]
    [InlineData("1,2,3,4,5,6", 6, 6)]
    [InlineData("", 0, 0)]
    public void From_the_sixth_candidate_on_one_mark_stands_for_all(string ids, int icons, int behindTheMark)
    {
        var card = new ExchangeContentContext(Offer(ExchangeType.MultiSelection, Material(GameObjectType.Monster, ids, 2)));
        Assert.Equal((icons, behindTheMark), (card.MaterialInfos.Count, card.MaterialInfos.Sum(icon => icon.AllCandidateMonsterIds.Count)));
        Assert.Equal(ids == "", card.IsDisable);
    }

    [Fact]
    public void Each_kind_of_material_is_named_once_and_an_unknown_kind_is_passed_over()
    {
        var card = new ExchangeContentContext(Offer(
            ExchangeType.Strict,
            Material(Gold, "", 5), Material(Item, "1", 1), Material(Egg, "1", 1), Material(EvolutionItem, "1", 1),
            Material(GameObjectType.Monster, "1", 1)));
        Assert.Equal(("Bring gold, items and monsters", 4), (card.MaterialsText, card.MaterialInfos.Count));
    }

    [Theory]
    [InlineData(499, "", false)]
    [InlineData(500, "0", true)]
    public void The_question_takes_a_yes_only_when_nothing_is_short(int gold, string left, bool isYes)
    {
        User.User.gold = gold;
        var question = new ExchangeItemConfirmContext(new(Offer(ExchangeType.Strict, Material(Gold, "", 500))));
        question.Invoke("SelectOK");
        Assert.Equal((left, isYes), (question.Materials[0].AfterAmount, question.IsYes));
    }

    static int Number(string digits) => WireNumber.Integer(digits) ?? throw new FormatException(digits);

    static ExchangeMaterialModel Material(GameObjectType kind, string ids, int amount) =>
        new() { materialGameObjectType = kind, materialGameObjectIds = ids, materialAmount = amount };

    static ExchangeListModel Offer(ExchangeType type, params ExchangeMaterialModel[] materials) =>
        new() { exchange = new() { type = type, productGameObjectType = Gold }, exchangeMaterial = materials };
}
