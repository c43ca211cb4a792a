namespace Quillmoor.Screens;

/// <summary>Lets the pages about an owned monster show a leader, of which the server tells only a part.</summary>
static class LeaderRows
{
    /// <summary>Null if there is no leader. The row is in no cache, and knows nothing of dates or a bond.</summary>
    public static UserMonsterModel? ToMonster(this LeaderMonsterModel? leader)
    {
        if (leader is null || Caches.Master.GetMonster(leader.monsterId) is not { } species) return null;

        // A leader's fields are those of a monster, under the same names.
        var monster = WireJson.CopyAs<UserMonsterModel>(leader);
        monster.isToken = species.isToken;
        return monster;
    }
}
