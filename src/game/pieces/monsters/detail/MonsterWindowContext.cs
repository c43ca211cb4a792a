namespace Quillmoor.Screens;

/// <summary>A window about one monster, perhaps another player's. The player's own is shown as it is now, also after days.</summary>
public abstract class MonsterWindowContext : MonsterSheetContext
{
    bool splitsBond;

    public override void Open()
    {
        base.Open();
        this.OnRefetched(ShowAnew);
    }

    public override void Fill(UserMonsterModel monster, bool splitsBond = false)
    {
        this.splitsBond = splitsBond;
        base.Fill(monster, splitsBond);
    }

    void ShowAnew()
    {
        if (Caches.User.GetUserMonster(UserMonsterId) is { } own) Fill(own, splitsBond);
    }
}
