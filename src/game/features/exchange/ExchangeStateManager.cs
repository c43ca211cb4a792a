namespace Quillmoor.Screens;

enum ExchangeStateType { Init, List, MaterialSelect, Result }

sealed class ExchangeStateManager(SceneBase scene, SceneType fromSceneType) : StateManager<ExchangeStateManager, ExchangeStateType>(scene)
{
    public SceneType FromSceneType => fromSceneType;

    public ExchangeContext ExchangeContext { get; } = new();

    // The filter and the direction of the candidates, which last from offer to offer.
    public MonsterFilter MaterialFilterContext { get; set; } = new();
    public bool IsReverse { get; set; }

    protected override void Create()
    {
        Register(ExchangeStateType.Init, new ExchangeStateInit(this));
        Register(ExchangeStateType.List, new ExchangeStateList(this));
        Register(ExchangeStateType.MaterialSelect, new ExchangeStateMaterialSelect(this));
        Register(ExchangeStateType.Result, new ExchangeStateResult(this));
    }
}
