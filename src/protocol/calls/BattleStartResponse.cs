namespace Quillmoor.Protocol;

/// <summary>An answer that sends the player into battle, with the party as the server knows it.</summary>
public abstract class BattleStartResponse
{
    public UserMonsterModel[] partyUserMonsters = [];
    public UserMonsterPartyModel[] userMonsterParties = [];
    public bool systemConfigUser;
    public UserStarModel[] userStarEvolutionMonsters = [];
}
