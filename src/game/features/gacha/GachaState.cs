namespace Quillmoor.Screens;

/// <summary>The screens of the gacha.</summary>
public enum GachaStateType { Init, List, Info, ProvidingRatio, Production, Result }

/// <summary>One screen of the gacha.</summary>
public abstract class GachaState(GachaStateManager owner) : StateBase<GachaStateManager>(owner)
{
    protected static void ShowTitle([TextKey] string textKey) => Hub.Header.ShowTitle(Texts.Get(textKey), "gacha");
}
