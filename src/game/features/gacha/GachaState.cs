namespace Quillmoor.Screens;

/// <summary>The screens of the gacha.</summary>
public enum GachaStateType { Init, List, Info, ProvidingRatio, Production, Result }

/// <summary>One screen of the gacha. Its routines end when it is left, so a late answer never opens a page over the next.</summary>
public abstract class GachaState(GachaStateManager owner) : StateBase<GachaStateManager>(owner)
{
    readonly List<IEnumerator> routines = [];

    /// <summary>The parent of the screens' views.</summary>
    protected SceneObject Root => Owner.Scene.Object;

    protected static void ShowTitle(string textKey) => Hub.Header.ShowTitle(Texts.Get(textKey), "gacha");

    protected void Run(IEnumerator routine)
    {
        routines.Add(routine);
        Owner.Scene.StartCoroutine(routine);
    }

    protected override void OnExit()
    {
        foreach (var routine in routines) Owner.Scene.StopCoroutine(routine);
        routines.Clear();
    }
}
