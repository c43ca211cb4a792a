namespace Quillmoor.Protocol;

/// <summary>The player's rows that a call has changed; a used-up item comes with the amount 0.</summary>
public sealed class ChangedUserDataListModel
{
    public UserMonsterModel[] userMonsters = [];
    public UserEggModel[] userEggs = [];
    public UserItemModel[] userItems = [];
    public UserEvolutionItemModel[] userEvolutionItems = [];
    public UserStarModel[] userStarEvolutionMonsters = [];
}
