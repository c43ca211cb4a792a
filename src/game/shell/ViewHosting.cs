namespace Quillmoor.Shell;

/// <summary>The short ways from a view model to the screen. Without a name, the view is the one for the model's class.</summary>
public static class ViewHosting
{
    extension(SceneObject parent)
    {
        /// <summary>Builds a view as the last child and binds it. It stays, open or closed, as long as its parent.</summary>
        public ContextBehaviour AddView(Context model, string? view = null)
        {
            var holder = Stage.Get<IViewSource>().Find(model.GetType(), view).Instantiate(parent);
            if (holder.Object is { Width.Kind: LengthKind.Unset, Layout: BoxLayout } screen) screen.FillParent();
            holder.Bind(model);
            return holder;
        }

        /// <summary>Builds and binds a window that is destroyed once it has closed. Opening it is left to the caller.</summary>
        public T AddWindow<T>(T model, string? view = null) where T : Context
        {
            var window = parent.AddView(model, view).Object;
            model.RegisterEvent(nameof(Context.Close), window.Destroy);
            return model;
        }

        /// <summary>Builds, binds and opens a window that is destroyed once it has closed.</summary>
        public T OpenWindow<T>(T model, string? view = null) where T : Context
        {
            parent.AddWindow(model, view).Open();
            return model;
        }

        void FillParent() => (parent.Width, parent.Height) = (Length.Rest(), Length.Rest());
    }
}

/// <summary>Finds a view by its name, or else by the class of its model.</summary>
public interface IViewSource
{
    ViewTemplate Find(Type model, string? name);
}
