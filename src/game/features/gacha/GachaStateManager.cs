using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The state machine of the gacha, what its screens hand to each other, and the draw that two of them ask for.</summary>
public sealed class GachaStateManager(SceneBase scene) : StateManager<GachaStateManager, GachaStateType>(scene)
{
    public const int GachaPlayCountOne = 1;
    public const int GachaPlayCountTen = 10;

    bool isProcessing;

    /// <summary>The monsters that the player has met before.</summary>
    public HashSet<int> NotNewMonsterIds { get; } = [];

    /// <summary>The result screen, while that is the current one.</summary>
    public GachaResultContext? GachaResultContext { get; set; }

    /// <summary>The latest draw was paid with tickets.</summary>
    public bool IsUseTicketGacha { get; private set; }

    /// <summary>What is being shown is the ceiling's extra draw.</summary>
    public bool IsExtraGacha { get; set; }

    /// <summary>What is being shown is the prize of a step.</summary>
    public bool IsStepUpGacha { get; set; }

    /// <summary>Asks whether to draw from the open gacha, and draws if the player says yes.</summary>
    public void OnProsessGachaPlayDetail(int gachaPlayCount, UserGachaTicketItemModel? ticket)
    {
        if (GachaCost.Of(gachaPlayCount, ticket) is not { } cost)
        {
            Log.Error(Master.GetGachaPrice(GachaCost.PriceId) is { } price
                ? $"gameObjectType is not supported. gameObjectType:{price.gameObjectType}"
                : $"Gacha {Gacha.Gacha.id} has no price.");
            Hub.OpenErrorDialog(new() { text = Texts.Get("GACHA_NO_PRICE"), selectOk = OnSelectNo });
            return;
        }

        OpenGachaDetail(cost);
    }

    /// <summary>Pays, and starts the show. A draw that the server has not confirmed leaves the player where they were.</summary>
    public IEnumerator Draw(GachaCost cost, long? progress = null)
    {
        if (isProcessing) yield break;
        isProcessing = true;
        var draw = new GacheExecuteApi
        {
            Request =
            {
                gachaId = Gacha.Gacha.id,
                gachaPriceId = GachaCost.PriceId,
                executeCount = cost.Draws,
                gachaTicketItemId = cost.TicketItemId,
                paidGems = cost.PaidGems,
                progress = progress,
            },
        };
        int towardsExtra = Gacha.Gacha.ceilingExecutedCount;
        int? towardsStep = Gacha.Gacha.stepup?.userCount;
        yield return draw.SendRequest(cleanUp: () => isProcessing = false, onSuccess: answer =>
        {
            // The result counts these draws. What a page has been told meanwhile may hold them already.
            Gacha.Gacha.ceilingExecutedCount = towardsExtra;
            if (Gacha.Gacha.stepup is { } stepUp) stepUp.userCount = towardsStep ?? stepUp.userCount;
            OnDrawn(answer, cost);
        });
        if (!draw.Succeeded) OnSelectNo();
    }

    protected override void Create()
    {
        Register(GachaStateType.Init, new GachaStateInit(this));
        Register(GachaStateType.List, new GachaStateList(this));
        Register(GachaStateType.Info, new GachaStateInfo(this));
        Register(GachaStateType.ProvidingRatio, new GachaStateProvidingRatio(this));
        Register(GachaStateType.Production, new GachaStateProduction(this));
        Register(GachaStateType.Result, new GachaStateResult(this));
    }

    void OpenGachaDetail(GachaCost cost)
    {
        var gacha = Gacha.Gacha;
        long progress = gacha.ProgressCode;
        var question = Hub.OverContentParent.OpenWindow(new GachaPlayDetailContext(gacha, cost)
        {
            SelectDraw = () => Scene.StartCoroutine(DrawConnecting(cost, progress)),
            SelectNoEvent = OnSelectNo,
            SelectReturnToGachaTopEvent = OnSelectReturnToGachaTop,
        });
        question.OnceOver(gacha.HasEnded, () => question.TellOfTheEnd());
    }

    IEnumerator DrawConnecting(GachaCost cost, long progress)
    {
        using var connecting = new ConnectingScope();
        yield return Draw(cost, progress);
    }

    void OnDrawn(GacheExecuteResponse answer, GachaCost cost)
    {
        IsUseTicketGacha = cost.TicketItemId != 0;
        AnalyticsEvents.ExecutedGacha(Gacha.Gacha.id, cost.Draws, answer.consumedGems.free, answer.consumedGems.paidAndroid);
        Gacha.UpdateExecuteCount(cost.Draws);
        Hub.UpdateHeader();
        ChangeState(GachaStateType.Production, answer);
    }

    void OnSelectNo() => GachaResultContext?.Open();

    void OnSelectReturnToGachaTop() => ChangeState(GachaStateType.List);
}
