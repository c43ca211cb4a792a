namespace Quillmoor.Screens;

/// <summary>Sends single calls, mostly with empty requests, and says what the server made of them. Some are bound to be refused.</summary>
public sealed class ApiTest : ToolPage<TrialPageContext>
{
    const int Amount = 10;

    /// <summary>The first egg of the last list.</summary>
    public ulong UserEggId { get; private set; }

    public void CreateAccount() => Send(new UserRegisterApi { Request = { userName = "TestUser" } });

    public void Login() => Send(new UserLoginApi());

    public void GetTown() => Send(new TownGetInfoApi());

    public void WorldTreeList() => Send(new WorldTreeListApi());

    public void GetMonster() => Send(new UserMonsterListApi());

    public void GetEgg() => Send(new UserEggListApi(), answer => UserEggId = answer.userEggs.FirstOrDefault()?.id ?? UserEggId);

    public void IncubatorEgg() => Send(new EggIncubateApi());

    public void GrowMonster() => Send(new MonsterGrowMonsterApi());

    public void ConvertMonster() => Send(new MonsterConvertMonsterApi());

    public void RegisterMonster() => Send(new TokenRegisterMonsterApi());

    public void DebugAddMonster() => Send(new DebugMonsterAddMonsterApi { Request = { amount = Amount } });

    public void DebugAddEgg() => Send(new DebugEggAddEggApi { Request = { amount = Amount } });

    public void DebugGetAllBattleMaster() => Send(new DebugGetAllMasterBattleApi());

    protected override IEnumerator Load()
    {
        Page.Title = Texts.Get("DEV_ENDPOINTS");
        yield return SaveData.Instance.Load();
        Action[] handlers =
        [
            CreateAccount, Login, GetTown, WorldTreeList, GetMonster, GetEgg, IncubatorEgg, GrowMonster, ConvertMonster, RegisterMonster,
            DebugAddMonster, DebugAddEgg, DebugGetAllBattleMaster,
        ];
        foreach (var handler in handlers) Page.Offer(handler.Method.Name, handler);
        Page.IsReady = true;
        if (!DeveloperTools.HasAccount) Page.Status = Texts.Get("DEV_NO_ACCOUNT");
    }

    void Send<TRequest, TResponse>(ApiBase<TRequest, TResponse> call, Action<TResponse>? onSuccess = null)
        where TRequest : ApiRequest, new()
        where TResponse : class, new() =>
        StartCoroutine(call.SendRequest(onSuccess, cleanUp: () => Page.Status = $"{call.Medhod} {call.Path}\n{Outcome(call)}"));

    static string Outcome(ApiBase call) =>
        call.Succeeded ? $"{call.StatusCode}" : $"{call.Response.status} {call.Response.code} {call.Response.message}";
}
