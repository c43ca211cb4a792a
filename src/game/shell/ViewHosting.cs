namespace Quillmoor.Shell;

/// <summary>The short ways from a view model to the screen. Without a name, the view is the one for the model's class.</summary>
public static class ViewHosting
{
    const float SecondsToNotice = 0.6f;

    extension(SceneObject parent)
    {
        /// <summary>Builds a view as the last child and binds it. It stays, open or closed, as long as its parent.</summary>
        public ContextBehaviour AddView(Context model, string? view = null)
        {
            var holder = (view is null ? Views.For(model.GetType()) : Views.Find(view)).Instantiate(parent);
            holder.Bind(model);
            return holder;
        }

        /// <summary>Builds and binds a window that is destroyed once it has closed. Opening it is left to the caller.</summary>
        public T AddWindow<T>(T model, string? view = null) where T : Context
        {
            var root = parent.AddView(model, view).Object;
            if (root.Get<UIBase>() is { } window)
            {
                window.ClosedEvent += root.Destroy;
                // One that doesn't show has no closing to play, and reports none.
                window.CloseEvent += () =>
                {
                    if (!root.IsActive) root.Destroy();
                };
            }
            else
            {
                model.RegisterEvent(nameof(Context.Close), root.Destroy);
            }

            return model;
        }

        /// <summary>Builds, binds and opens a window that is destroyed once it has closed.</summary>
        public T OpenWindow<T>(T model, string? view = null) where T : Context
        {
            parent.AddWindow(model, view).Open();
            return model;
        }
    }

    extension(Context model)
    {
        /// <summary>Whether it has a view that is neither closed nor closing.</summary>
        public bool IsOnScreen => model.Holder is { IsDestroyed: false } view && view.Object.Get<UIBase>() is null or { IsOpen: true };

        /// <summary>
        /// Fetches what the window shows on each full hour, within a minute after a refusal, and when another device may have changed what
        /// the player owns, for as long as it is open: what <c>Fetch</c> is for a state's page.
        /// </summary>
        /// <param name="fetch">Asks for it, and shows it.</param>
        /// <param name="hours">For a window that makes other <see cref="PageCalls"/> as well.</param>
        public void OnEachHour(Func<PageCalls, IEnumerator> fetch, PeriodWatch? hours = null)
        {
            var watch = hours ?? PeriodWatch.FromNow(TimeSpan.FromHours(1));
            GlobalCoroutine.Instance.StartCoroutine(Follow());
            model.OnRefetched(Renew);

            void Renew() => GlobalCoroutine.Instance.StartCoroutine(fetch(new PageCalls(watch, isSilent: true)));

            IEnumerator Follow()
            {
                while (model.IsOnScreen)
                {
                    if (watch.HasTurned()) Renew();
                    yield return null;
                }
            }
        }

        /// <summary>
        /// Shows anew, in an open window, what the player owns: it has been fetched again, as another device may have changed it. A state's
        /// page has a method of that name.
        /// </summary>
        public void OnRefetched(Action show)
        {
            GlobalCoroutine.Instance.StartCoroutine(Follow());

            IEnumerator Follow()
            {
                int shown = CacheEvents.Instance.Refetches;
                while (model.IsOnScreen)
                {
                    int latest = CacheEvents.Instance.Refetches;

                    // The page below comes first: the window may go by what stands there.
                    yield return null;
                    if (latest == shown || !model.IsOnScreen || Hub.Connecting.IsActive) continue;
                    shown = latest;
                    show();
                }
            }
        }

        /// <summary>
        /// For an open question about what ends, or comes back by itself: it may be left open until nothing is left to say yes to. What
        /// opens in its place takes no taps at first: whoever was about to answer has not read it.
        /// </summary>
        /// <param name="isOver">
        /// Looked at once a second, but not while the answer is under way. If it holds already, the question was asked in spite of it.
        /// </param>
        /// <param name="takeBack">Closes the question, or tells why it is closed.</param>
        public void OnceOver(Func<bool> isOver, Action takeBack)
        {
            if (!isOver()) GlobalCoroutine.Instance.StartCoroutine(Follow());

            IEnumerator Follow()
            {
                var seconds = PeriodWatch.FromNow(TimeSpan.FromSeconds(1));
                while (Hub.Connecting.IsActive || !seconds.HasTurned() || !isOver())
                {
                    yield return null;
                    if (!model.IsOnScreen) yield break;
                }

                SceneObject[] layers = [Hub.OverContentParent, Hub.DialogContentParent];
                try
                {
                    foreach (var layer in layers) layer.Interactable = false;
                    takeBack();
                    yield return new WaitForSecondsRealtime(SecondsToNotice);
                }
                finally
                {
                    foreach (var layer in layers) layer.Interactable = true;
                }
            }
        }

        /// <summary>The layer for the windows that it opens: over the header, or the dialog layer if it stands there itself.</summary>
        public SceneObject WindowLayer
        {
            get
            {
                for (var around = model.Holder?.Object; around is not null; around = around.Parent)
                    if (around == Hub.DialogContentParent) return around;
                return Hub.OverContentParent;
            }
        }

        /// <summary>The indicator that lies over its window.</summary>
        public ConnectingContext Connecting => model.WindowLayer == Hub.DialogContentParent ? Hub.OverConnecting : Hub.Connecting;

        /// <summary>Opens a window in front of this view model's own view, on whichever layer that stands.</summary>
        public T OpenOver<T>(T window) where T : Context => model.WindowLayer.OpenWindow(window);
    }
}
