using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The popup that presents a kind of monster.</summary>
public sealed partial class MonsterInfoContext(MonsterModel monster) : Context
{
    [PropertyName] public partial MonsterInfoViewContext Monster { get; set; } = new MonsterInfoViewContext().Setup(monster);

    [EventMethod] void SelectOK() => Close();
}

/// <summary>Lets any screen open the popup.</summary>
public static class MonsterInfoWindow
{
    /// <summary>Presents a kind of monster, in front of the view model that asks for it.</summary>
    public static void OpenMonsterInfoDialog(this SystemManager hub, int monsterId, Context? opener = null)
    {
        if (Master.GetMonster(monsterId) is not { } monster) return;
        (opener?.WindowLayer ?? hub.OverContentParent).OpenWindow(new MonsterInfoContext(monster));
    }
}
