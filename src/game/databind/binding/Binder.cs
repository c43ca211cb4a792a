namespace Quillmoor.DataBind;

/// <summary>Shows one value of the view model on its element, from its start on.</summary>
public abstract class Binder : Component
{
    string registeredName = "";
    Converter? converter;

    [PathTo(ModelMember.Value)]
    public string Path { get; set; } = "";

    /// <summary>A value handed in by code instead of a view model.</summary>
    public object? Value
    {
        get;
        set
        {
            if (Equals(field, value)) return;
            field = value;
            OnConvertedValueChanged(value);
        }
    }

    /// <summary>The holder that this binder listens to.</summary>
    protected IContext? Context { get; private set; }

    /// <summary>Where the search for the holder begins.</summary>
    protected virtual SceneObject? SearchFrom => Object;

    /// <summary>Listens anew, after the path or the place has changed.</summary>
    public void Setup()
    {
        Clear();
        Bind();
    }

    protected sealed override void Start()
    {
        OnStart();
        Setup();
    }

    /// <summary>The place to fetch the element's other components: it comes before the first value.</summary>
    protected virtual void OnStart() { }

    protected abstract void OnValueChanged(object? value);

    protected virtual void Bind()
    {
        var path = ModelPath.Parse(Path);
        Context = path.HolderFrom(SearchFrom);
        converter = Object.Get<Converter>();
        converter?.SetContext(Context);
        registeredName = path.Name;
        if (registeredName != "") Context?.RegisterPropertyEvent(registeredName, OnConvertedValueChanged);
    }

    protected virtual void Clear()
    {
        Context?.UnregisterPropertyEvent(registeredName, OnConvertedValueChanged);
        Context = null;
        converter = null;
    }

    protected virtual void OnConvertedValueChanged(object? value) =>
        OnValueChanged(converter is null ? value : converter.ConvertFromValue(value));

    protected override void OnDestroy() => Clear();
}

/// <summary>A binder for values of one type. Null arrives as that type's default.</summary>
public abstract class Binder<T> : Binder
{
    [UnusedByGame] public T GetValue() => Typed(Value);

    protected sealed override void OnValueChanged(object? value) => OnValueChanged(Typed(value));

    protected abstract void OnValueChanged(T value);

    T Typed(object? value) => value switch
    {
        null => default!, // binders of classes declare their type nullable
        T typed => typed,
        _ => throw new InvalidCastException($"{GetType().Name} shows a {typeof(T).Name}, but '{Path}' is a {value.GetType().Name}."),
    };
}
