namespace Quillmoor.Api;

/// <summary>The shared dialogs.</summary>
public interface IDialogs
{
    /// <summary>Opens a message, an error or a question, and returns at once.</summary>
    void Open(DialogParameter dialog);
}

/// <summary>Covers the screen while the game waits for the server.</summary>
public interface IConnectingIndicator
{
    /// <summary>Keeps the indicator up until the result is disposed.</summary>
    IDisposable Hold();
}

/// <summary>The ways out of a screen that an error can force.</summary>
public interface INavigation
{
    /// <summary>Set while the game is on its way back to the title: nothing more is sent or loaded.</summary>
    bool ResetRequestFlag { get; }

    void BackToTitle();
    void BackToHome();
    void BackToPvpTop();
    void BackToMonsterBox();
    void BackToEventArenaTop();

    /// <summary>Covers the screen at once and loads the title anew.</summary>
    void JumpToTitle();

    /// <summary>Fades out without tips and loads the title anew.</summary>
    void FadeToTitle(float seconds);

    /// <summary>Fades out with tips and loads the home, passing over the scene's exit.</summary>
    void FadeToHome(float seconds);

    /// <summary>Takes the fade cover away.</summary>
    void FadeIn(float seconds, bool showTip);
}

/// <summary>A run of battles that the game plays by itself, in quests or in the event arena.</summary>
public interface IAutoPlay
{
    bool IsPlaying { get; }

    /// <summary>It has fought no battle yet, so the player who has started it is still there and can be asked.</summary>
    bool HasJustBegun { get; }

    /// <summary>The panel of a run that has ended is up. A battle behind it waits.</summary>
    bool ShowsResult { get; }

    /// <summary>The player's data has come: from now on they may start a run.</summary>
    void Allow();

    /// <summary>Presses a button for the player after a pause, if a run is playing then.</summary>
    IEnumerator PressAfter(float seconds, Action press);

    /// <summary>Stops the run, and opens its result panel in the overlay's place.</summary>
    void StopAndShowResult(Action? onResultClosed);

    /// <summary>Stops the run as its quest is no longer open, says so, and leads to the dungeons once the result panel has closed.</summary>
    void EndWithQuest();

    /// <summary>Stops a run of which there is nothing to tell.</summary>
    void Abandon();

    /// <summary>Leads away from the screen once the player has closed that panel. At once if none is up.</summary>
    void LeaveAfterResult(Action leave);
}

/// <summary>The one analytics event that is not sent by a screen.</summary>
public interface IReviewAnalytics
{
    void ShowStoreReview(int screen);
}
