namespace Quillmoor.DataBind;

/// <summary>Builds the views of the view files, by their names.</summary>
public static class Views
{
    /// <summary>For a view that is built many times.</summary>
    public static ViewTemplate Find(string name) => ViewLibrary.Current.Find(name);

    /// <summary>The view for a class of view model: the one that names it, or the one of several that is called like it.</summary>
    public static ViewTemplate For(Type model) => ViewLibrary.Current.For(model);

    /// <summary>Builds a view and gives its holder, to which nothing is bound yet. A window stays hidden until it is opened.</summary>
    public static ContextBehaviour Load(string name, SceneObject? parent = null) => Find(name).Instantiate(parent);

    /// <summary>Builds a view and binds a view model to it.</summary>
    public static ContextBehaviour Load(string name, IContext model, SceneObject? parent = null)
    {
        var holder = Load(name, parent);
        holder.Bind(model);
        return holder;
    }

    /// <summary>Builds a view that needs no view model, such as an effect.</summary>
    public static SceneObject Build(string name, SceneObject? parent = null) => Find(name).Build(parent);
}
