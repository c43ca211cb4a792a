namespace Quillmoor.Screens;

/// <summary>The kinds of monster that the player has met, as the server last told them.</summary>
public sealed class MonsterBook
{
    readonly Dictionary<int, UserMonsterBookModel> entries = [];

    public int MetCount { get; private set; }

    /// <summary>0 until the server has answered.</summary>
    public int KindCount { get; private set; }

    /// <summary>Null for a kind that the player has never had.</summary>
    public UserMonsterBookModel? Find(int monsterId) => entries.GetValueOrDefault(monsterId);

    public IEnumerator Fetch()
    {
        // If the call fails, at least those in the box are known.
        foreach (var owned in Caches.User.GetUserMonsterList()) entries[owned.monsterId] = new() { monsterId = owned.monsterId };
        return new MonsterBookListApi().SendRequest(answer =>
        {
            foreach (var entry in answer.userMonsterBooks) entries[entry.monsterId] = entry;
            MetCount = answer.hasMonsterCount;
            KindCount = answer.maxMonsterCount;
        });
    }

    /// <summary>Tells the server that a page has been read, which takes its mark off.</summary>
    public IEnumerator CallDetailApi(int monsterId) => new MonsterBookDetailApi { Request = { monsterId = monsterId } }
        .SendRequest(answer => entries[answer.userMonsterBook.monsterId] = answer.userMonsterBook);
}
