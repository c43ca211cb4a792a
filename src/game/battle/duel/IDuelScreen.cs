namespace Quillmoor.Battle;

/// <summary>Where a <see cref="Duel"/> is shown, and where the player's choices come from.</summary>
public interface IDuelScreen
{
    /// <summary>The player's side changes its party by the rule that the opponent's follows.</summary>
    bool IsAutoMode { get; }

    /// <summary>The number of the party that the player has chosen to come next, or null. Asking uses the choice up.</summary>
    int? TakeChosenParty();

    void BeginTeamTurn();

    void ShowRemainingTurns();

    /// <summary>Nothing has happened, so the next <see cref="Play"/> need not wait for the player.</summary>
    void PassOverNextPause();

    /// <summary>Empties the result queue, and calls <see cref="Duel.ChangeParty"/> for each party change when it comes to it.</summary>
    IEnumerator Play(bool isStartSkill = false);

    /// <summary>The party that this side has on the field has just been marked as beaten.</summary>
    IEnumerator ShowPartyBeaten(BattleSide loser);
}
