namespace Quillmoor.Screens;

/// <summary>What the title remembers from one visit to the next.</summary>
sealed class TitleSceneManager : Singleton<TitleSceneManager>
{
    /// <summary>The note to the player is shown once in a run.</summary>
    public bool IsShowedNote { get; private set; }

    public void SetIsShowedNote(bool isShowed) => IsShowedNote = isShowed;
}
