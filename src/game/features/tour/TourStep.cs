namespace Quillmoor.Screens;

/// <summary>What a screen can report to the tour. Only the step that waits for it takes notice.</summary>
public enum TourCue
{
    None,
    HomeEntered, HatchSeen, EggCracked, RankRisen, EnoughEggs, WorldTreeOpened, WorldTreeClosed,
    DungeonsListed, QuestsListed, QuestDetailOpened, PartyChoiceOpened,
    BattleBegun, WaveWon, LastWaveBegun, SkillUsed, WinShown, ExperienceShown, RewardsShown,
    MissionsListed, MainMissionsChosen, ReceiptOpened,
    FirstDrawShown,
}

/// <summary>What a tap anywhere does.</summary>
public enum TourButton
{
    /// <summary>There is no such button: taps reach the screen, through the hole.</summary>
    None,

    /// <summary>Completes the words; once they are all there, goes on.</summary>
    Next,

    /// <summary>Goes on at once, to a step that keeps the same words. So does the step itself, once they are all there.</summary>
    NextWithoutPlay,

    /// <summary>Does what the screen's own button would, and steps aside until the cue comes.</summary>
    TurnPage,
    GoHome,
    Finish,
}

/// <summary>One step of the tour: what the guide says and shows, and what leads on.</summary>
public sealed record TourStep
{
    public InteractiveTutorialSubType Chapter { get; init; }

    /// <summary>Empty for a step without words. <c>{0}</c> in the text stands for the player's name.</summary>
    public string TextKey { get; init; } = "";

    public TourSpot? Hole { get; init; }
    public TourSpot? Finger { get; init; }

    /// <summary>The guide is as glad as the player.</summary>
    public bool IsGlad { get; init; }

    /// <summary>Seconds for which the guide keeps out of sight first, so that a happy moment can play to its end.</summary>
    public float Lull { get; init; }

    public TourButton Button { get; init; }
    public TourCue Until { get; init; }

    /// <summary>The one scene that may be loaded during this step. Any other means that the player has gone another way.</summary>
    public SceneType LeadsTo { get; init; }

    /// <summary>The cue comes by itself, however long that takes.</summary>
    public bool IsWatched { get; init; }

    public bool AsksForAction => Button == TourButton.None && !IsWatched;
}
