namespace Quillmoor.Core;

/// <summary>A component whose object is used again and again instead of being destroyed. Its user releases it when done.</summary>
public class CacheObject : Component
{
    Action? onDestroyAction;

    /// <summary>Whether it is free.</summary>
    public bool IsUsable { get; private set; } = true;

    public void Use()
    {
        IsUsable = false;
        Object.SetActive(true);
        OnInitialize();
    }

    public void Release()
    {
        IsUsable = true;
        Object.SetActive(false);
        OnRelease();
    }

    public virtual void SetDestroyAction(Action? action) => onDestroyAction = action;

    protected virtual void OnInitialize()
    {
    }

    protected virtual void OnRelease()
    {
    }

    protected override void OnDestroy() => onDestroyAction.SafeInvoke();
}

/// <summary>Hands out the first free copy of a template, and makes one when all are in use. A destroyed copy leaves the pool.</summary>
/// <param name="template">Makes a new copy, on an object of its own.</param>
public sealed class CacheObjectPool<T>(Func<T> template) where T : CacheObject
{
    readonly List<T> copies = [];

    /// <summary>Makes copies ahead of need, one a frame.</summary>
    [UnusedByGame]
    public IEnumerator Initialize(int initializeCacheNum)
    {
        for (int i = 0; i < initializeCacheNum; i++)
        {
            AddCache();
            yield return null;
        }
    }

    public T GetCache()
    {
        var copy = copies.Find(static copy => copy.IsUsable && !copy.IsDestroyed) ?? AddCache();
        copy.Use();
        return copy;
    }

    /// <summary>Frees every copy.</summary>
    [UnusedByGame]
    public void Clear()
    {
        foreach (var copy in copies.ToArray()) copy.Release();
    }

    /// <summary>Frees and destroys every copy.</summary>
    [UnusedByGame]
    public void Release()
    {
        Clear();
        foreach (var copy in copies.ToArray()) copy.Object.Destroy();
        copies.Clear();
    }

    T AddCache()
    {
        var copy = template();
        copy.Object.SetActive(false);
        copy.SetDestroyAction(() => copies.Remove(copy));
        copies.Add(copy);
        return copy;
    }
}
