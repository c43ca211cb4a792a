namespace Quillmoor.Api;

public sealed partial class UserDataCache
{
    readonly List<UserMonsterModel> monsters = [];
    readonly List<UserStarModel> stars = [];
    ulong? leaderId;

    /// <summary>Until the server has listed them, only those are known that have come with other answers, such as a party's.</summary>
    public bool KnowsAllMonsters { get; private set; }

    /// <summary>Until then, only those are known that a party wears or that have just come.</summary>
    public bool KnowsAllStars { get; private set; }

    /// <summary>The monster that friends see; 0 for none, or until the server has told.</summary>
    public ulong LeaderId
    {
        get => leaderId ?? 0;
        set => leaderId = value;
    }

    public bool KnowsLeader => leaderId is not null;

    public UserMonsterModel? GetUserMonster(ulong id) => monsters.Find(monster => monster.id == id);
    public int GetUserMonsterId(ulong id) => GetUserMonster(id)?.monsterId ?? 0;
    public UserMonsterModel[] GetUserMonsters() => [.. monsters];

    /// <summary>Not once it has become a star, or has left for a wallet or for good.</summary>
    public bool HasInBox(ulong id) => GetUserMonster(id) is { } monster && IsInBox(monster);

    public IEnumerable<UserMonsterModel> MonstersInBox => monsters.Where(IsInBox);

    public List<UserMonsterModel> GetUserMonsterList() => monsters;

    /// <param name="isForBox">
    /// Only the monster box asks who is new, and the server then forgets it. No later list takes the marks off the open page.
    /// </param>
    public void SetUserMonsters(IEnumerable<UserMonsterModel> received, bool isForBox = false)
    {
        if (isForBox) monsters.ForEach(monster => monster.isNew = false);
        monsters.Refill(monsters.Renewed(received, row => row.id, Renew));
        KnowsAllMonsters = true;
    }

    public void RemoveUserMonsters(ICollection<ulong> ids) => monsters.RemoveAll(monster => ids.Contains(monster.id));
    public void UpdateUserMonsters(UserMonsterModel[] received) => received.ForEach(UpdateUserMonster);

    public void UpdateUserMonster(UserMonsterModel? monster)
    {
        if (monster is { id: not 0 }) monsters.Merge(monster, row => row.id);
    }

    public UserStarModel? GetUserStar(ulong id) => stars.Find(star => star.id == id);
    public UserStarModel[] GetUserStars() => [.. stars];
    public bool HasStars => stars.Exists(star => star.deleteFlag == 0);

    public void SetUserStars(UserStarModel[]? received)
    {
        stars.Refill(stars.Renewed(received, row => row.id, (star, row) => star.Update(row)));
        KnowsAllStars = true;

        // One that has come on another device has brought the record of the monster that it was.
        if (stars.Exists(star => star.deleteFlag == 0 && GetUserMonster(star.userMonsterId) is null)) KnowsAllMonsters = false;
    }

    public void RemoveUserStars(ICollection<ulong> ids) => stars.RemoveAll(star => ids.Contains(star.id));
    public void UpdateUserStars(UserStarModel[] received) => received.ForEach(UpdateUserStar);

    public void UpdateUserStar(UserStarModel? star)
    {
        if (star is { id: not 0 }) stars.Merge(star, row => row.id);
    }

    static bool IsInBox(UserMonsterModel monster) => monster is { isInMonsterBox: true, isStar: false };

    // A whole list also tells what other answers leave out.
    static void Renew(UserMonsterModel monster, UserMonsterModel row)
    {
        monster.Update(row);
        monster.tokenId = row.tokenId;
        monster.isNew |= row.isNew;
    }
}
