namespace Quillmoor.Core;

/// <summary>A plain class of which a running game has exactly one, made on first use.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    public static T Instance => Stage.Service<T>();
}

/// <summary>A component of which a running game has one. A second copy destroys its own object when it wakes.</summary>
public abstract class SingletonBehaviour<T> : Component where T : SingletonBehaviour<T>
{
    /// <summary>Whether the object outlives its scene.</summary>
    public bool dontDestory;

    public static T Instance => InstanceOrNull ?? throw new InvalidOperationException($"No loaded scene has a {typeof(T).Name}.");

    public static T? InstanceOrNull => Stage.Find<T>() is { IsDestroyed: false } first ? first : null;

    protected sealed override void Awake()
    {
        if (InstanceOrNull is not null)
        {
            Object.Destroy();
            return;
        }

        Stage.Provide((T)this);
        if (dontDestory) Scenes.KeepAcrossScenes(Object);
        OnInitialize();
    }

    protected virtual void OnInitialize() { }
}
