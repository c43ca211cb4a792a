using static Quillmoor.Protocol.MonsterPartyType;

namespace Quillmoor.Screens;

enum ExchangeStateType { Init, List, MaterialSelect, Result }

sealed class ExchangeStateManager(SceneBase scene, SceneType fromSceneType) : StateManager<ExchangeStateManager, ExchangeStateType>(scene)
{
    static readonly MonsterPartyType[][] PartyKinds =
        [[Quest], [PvpAttack1, PvpAttack2, PvpDefense], [EventArenaAttack1, EventArenaAttack2, EventArenaDefense]];

    public SceneType FromSceneType => fromSceneType;

    public ExchangeContext ExchangeContext { get; } = new();

    /// <summary>Until then nobody can tell which monsters are spare, and none is offered for choosing.</summary>
    public bool KnowsParties { get; private set; }

    public IEnumerator LoadParties()
    {
        foreach (var types in PartyKinds)
        {
            var parties = new MonsterPartyListApi { Request = { partyType = string.Join(',', types.Cast<int>()) } };
            yield return parties.SendRequest();
            if (!parties.Succeeded) yield break;
        }

        KnowsParties = true;
    }

    protected override void Create()
    {
        Register(ExchangeStateType.Init, new ExchangeStateInit(this));
        Register(ExchangeStateType.List, new ExchangeStateList(this));
        Register(ExchangeStateType.MaterialSelect, new ExchangeStateMaterialSelect(this));
        Register(ExchangeStateType.Result, new ExchangeStateResult(this));
    }
}
