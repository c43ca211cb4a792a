namespace Quillmoor.Screens;

/// <summary>Whoever shows a newcomer around: the home asks it what is allowed, and tells it what happens.</summary>
public interface IHomeGuide
{
    static IHomeGuide? Current => Stage.Find<IHomeGuide>();

    /// <summary>While it is, nothing else greets the player.</summary>
    bool IsTouring { get; }

    /// <summary>Whether emptied nests stay empty.</summary>
    bool HoldsEggsBack { get; }

    bool AllowsWorldTree { get; }

    /// <summary>Whether the button that leads to this scene works.</summary>
    bool Allows(SceneType scene);

    /// <summary>The home is about to be shown for the first time on this device.</summary>
    void Welcome();

    /// <summary>The day's news has been told. If the tour broke off on an earlier visit, this says what it left out.</summary>
    IEnumerator Greeted();

    /// <summary>The home is about to be shown, on any visit.</summary>
    void Arrived();

    /// <summary>After the rank-up, if the egg brought one.</summary>
    void PlainEggHatched();

    /// <summary>A rank-up or a hatch takes the whole screen.</summary>
    void ShowOpened();

    void RankUpClosed();

    void HatchShowClosed();

    void WorldTreeOpened();

    void WorldTreeClosed();
}
