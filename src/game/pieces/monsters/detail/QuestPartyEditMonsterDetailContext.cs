namespace Quillmoor.Screens;

/// <summary>A closer look at an owned monster: its level, its stats and its skills.</summary>
public sealed partial class QuestPartyEditMonsterDetailContext : MonsterWindowContext
{
    public static void Show(UserMonsterModel monster, Context opener)
    {
        var detail = new QuestPartyEditMonsterDetailContext();
        detail.Setup(monster);
        opener.OpenOver(detail);
    }

    public void Setup(UserMonsterModel monster) => Fill(monster);

    [EventMethod("SelectClose")] void OnSelectClose() => Close();
}
