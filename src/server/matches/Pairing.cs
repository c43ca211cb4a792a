namespace Quillmoor.Server;

/// <summary>The opponent of a match that has been opened.</summary>
sealed record Pairing(int MatchId, IPerson Opponent, OtherUserPvpBattleSeasonModel Standing, Team Defence)
{
    public OtherUserModel UserFor(Player reader) => new() { id = Opponent.WireId, name = Opponent.NameFor(reader) };

    public TAnswer Into<TAnswer>(TAnswer answer) where TAnswer : MatchingResponse
    {
        answer.userPvpBattleLogId = MatchId;
        answer.userId = Opponent.WireId;
        answer.userMonsterParties = Defence.BattleParties;
        answer.userMonsters = Defence.BattleMonsters;
        answer.targetUserStarEvolutionMonsters = Defence.Stars;
        answer.targetUserFormations = Defence.BattleFormations;
        return answer;
    }
}
