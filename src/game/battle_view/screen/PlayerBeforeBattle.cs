using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The player and the party as they went into a battle, for its result to show what has changed.</summary>
public sealed class PlayerBeforeBattle
{
    public UserModel BeforeUser { get; private set; } = new();
    public List<UserMonsterModel> BeforeUserMonsters { get; private set; } = [];
    public List<UserStarModel> BeforeUserStars { get; private set; } = [];

    /// <summary>The monsters that were in the player's book.</summary>
    public HashSet<int> NotNewMonsterIds { get; } = [];

    public void RememberUser() => BeforeUser = WireJson.Copy(User.User);

    public void RememberParty(PartyLineup party)
    {
        BeforeUserMonsters = [.. party.userMonsterIds.Select(User.GetUserMonster).OfType<UserMonsterModel>().Select(WireJson.Copy)];
        BeforeUserStars =
            [.. party.equippedUserStarEvolutionMonsterIds.Select(User.GetUserStar).OfType<UserStarModel>().Select(WireJson.Copy)];
    }

    /// <summary>The window for a new rank, with all that follows from one reported; null if the rank is the same.</summary>
    public RankUpContext? TakeRankUp()
    {
        if (User.User.rank <= BeforeUser.rank) return null;
        RankUpContext.Report(User.User);
        LocalNotificationWrapper.CancelStaminaNotification();
        var window = RankUpContext.Between(BeforeUser, User.User);
        window.AfterCurrentStamina = StaminaCalculator.AfterRankUp(window.BeforeCurrentStamina, window.AfterMaxStamina);
        return window;
    }

    public IEnumerator FetchBook()
    {
        // If the call fails, at least the monsters in the box are not shown as new.
        NotNewMonsterIds.UnionWith(User.GetUserMonsterList().Select(owned => owned.monsterId));
        return new MonsterBookListApi().SendRequest(
            answer => NotNewMonsterIds.UnionWith(answer.userMonsterBooks.Select(page => page.monsterId)));
    }
}
