using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Chooses how the scene begins: with the list, the tour's first draw, or what tickets from the present box have drawn.</summary>
public sealed class GachaStateInit(GachaStateManager owner) : GachaState(owner)
{
    /// <summary>Tickets are drawn when they are received; this dresses their results as a draw's answer.</summary>
    public static GacheExecuteResponse AnswerOf(GachaTicketResultModel[] tickets) => new()
    {
        productionId = GachaResultModel.ProductionIdOf(tickets.Select(ticket => ticket.rarity)),
        resultContents = Array.ConvertAll(tickets, ticket => ticket.ToGachaResultModel()),
    };

    protected override void OnEnter(object? argument)
    {
        ShowTitle("GACHA_TITLE");
        Hub.UpdateHeader();

        // In case the call for the book fails: monsters in the box, at least, are not shown as new.
        Owner.NotNewMonsterIds.UnionWith(User.GetUserMonsterList().Where(owned => !IsUnseen(owned)).Select(owned => owned.monsterId));

        // Not one of this state's routines: the list doesn't wait for it.
        var book = Scene.StartCoroutine(new MonsterBookListApi().SendRequest(UpdateNotNewMonsterIds));

        if (IGachaGuide.Current is { } guide) Run(ExecuteTutorialGacha(book, guide));
        else if (Gacha.GachaTicketResultContents.Length > 0) Run(ExecuteTicketGacha(book));
        else Scene.StartCoroutine(Owner.ChangeBehindCover(GachaStateType.List));
    }

    void UpdateNotNewMonsterIds(MonsterBookListResponse book) =>
        Owner.NotNewMonsterIds.UnionWith(book.userMonsterBooks.Where(WasMetBefore).Select(entry => entry.monsterId));

    // What tickets have drawn is in the book already, though the player has yet to see it.
    static bool WasMetBefore(UserMonsterBookModel entry)
    {
        if (Gacha.GachaFromType != GachaFromType.Ticket) return true;
        int unseen = Gacha.GachaTicketResultContents.Count(result => result.userMonster?.monsterId == entry.monsterId);
        return unseen == 0 || entry.birthCount > unseen;
    }

    static bool IsUnseen(UserMonsterModel owned) =>
        Gacha.GachaFromType == GachaFromType.Ticket && Gacha.GachaTicketResultContents.Any(result => result.userMonster?.id == owned.id);

    IEnumerator ExecuteTutorialGacha(Coroutine book, IGachaGuide guide)
    {
        yield return book;
        var detail = new GachaDetailApi { Request = { gachaId = TourGoals.GachaId } };
        yield return detail.SendRequest(GachaPickUps.Remember);
        Gacha.UpdateGachaFromType(GachaFromType.Tutorial);
        if (detail.Succeeded && GachaCost.Of(GachaStateManager.GachaPlayCountOne) is { } cost) yield return Owner.Draw(cost);

        // A draw that succeeds has left this state, and with it this routine. The tour must not wait for one that has failed.
        yield return Hub.FadeController.FadeIn();
        guide.FirstDrawEnded(isDrawn: false);
        Owner.ChangeState(GachaStateType.List);
    }

    IEnumerator ExecuteTicketGacha(Coroutine book)
    {
        yield return book;

        // A ticket belongs to no gacha: nothing of the one that was last open may show in its result.
        Gacha.UpdateGacha(new GachaModel { gachaType = GachaType.ONLY_ONETIME });
        GachaPickUps.Forget();
        Gacha.UpdateExecuteCount(Gacha.GachaTicketResultContents.Length);
        var answer = AnswerOf(Gacha.GachaTicketResultContents);
        // Shown once, also if an error ends the show and the player comes back later.
        Gacha.UpdateGachaTicketResultContents([]);
        Owner.ChangeState(GachaStateType.Production, answer);
    }
}
