namespace Quillmoor.Screens;

/// <summary>What the first-play tour has to say in the gacha.</summary>
public interface IGachaGuide
{
    /// <summary>The guide, while it waits for the player's first draw.</summary>
    static IGachaGuide? Current => Stage.Find<IGachaGuide>() is { IsFirstDraw: true } guide ? guide : null;

    /// <summary>The scene is to make the player's first draw by itself.</summary>
    bool IsFirstDraw { get; }

    /// <summary>Its result is on the screen; or it could not be made, and the list is.</summary>
    void FirstDrawEnded(bool isDrawn);
}
