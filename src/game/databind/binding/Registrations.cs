namespace Quillmoor.DataBind;

/// <summary>A holder's listeners of one kind, kept in step with the view model that they are passed on to.</summary>
sealed class Registrations<T>(Action<IContext, string, T> register, Action<IContext, string, T> unregister) where T : class
{
    // Listeners of one path stand together, paths in the order of their first listener.
    readonly List<Entry> entries = [];
    IContext? model;

    public void Add(string path, T listener)
    {
        int last = entries.Count - 1;
        while (last >= 0 && entries[last].Path != path) last--;
        var entry = new Entry(path, listener);
        entries.Insert(last < 0 ? entries.Count : last + 1, entry);
        PassOn(entry);
    }

    public bool Remove(string path, T listener)
    {
        for (int i = 0; i < entries.Count; i++)
        {
            var entry = entries[i];
            if (entry.Path != path || !entry.Listener.Equals(listener)) continue;
            entries.RemoveAt(i);
            TakeBack(entry);
            return true;
        }
        return false;
    }

    public void MoveTo(IContext next)
    {
        Withdraw();
        model = next;
        // A listener is called as it is passed on, and may add or remove others: then the walk starts again.
        for (int i = 0; i < entries.Count; i++)
        {
            var entry = entries[i];
            PassOn(entry);
            if (i >= entries.Count || entries[i] != entry) i = -1;
        }
    }

    public void Withdraw()
    {
        if (model is null) return;
        foreach (var entry in entries) TakeBack(entry);
        model = null;
    }

    void PassOn(Entry entry)
    {
        if (model is null || entry.IsPassedOn) return;
        entry.IsPassedOn = true;
        register(model, entry.Path, entry.Listener);
    }

    void TakeBack(Entry entry)
    {
        if (model is null || !entry.IsPassedOn) return;
        entry.IsPassedOn = false;
        unregister(model, entry.Path, entry.Listener);
    }

    sealed class Entry(string path, T listener)
    {
        public string Path => path;
        public T Listener => listener;
        public bool IsPassedOn { get; set; }
    }
}
