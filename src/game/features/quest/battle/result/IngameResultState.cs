namespace Quillmoor.Screens;

/// <summary>A step after the battle. It shows one window at a time, which goes with it, and it hands over only once.</summary>
public abstract class IngameResultState(IngameStateManager owner) : IngameState(owner)
{
    /// <summary>How long auto-play leaves standing what would wait for the player.</summary>
    protected const float AutoPlaySeconds = 2;

    Context? window;

    protected T ShowStep<T>(T model) where T : Context
    {
        window = model;
        return Show(model);
    }

    /// <summary>False if it is closed already: somebody else has gone on from here.</summary>
    protected bool CloseWindow()
    {
        (var open, window) = (window, null);
        open?.Close();
        return open is not null;
    }
}
