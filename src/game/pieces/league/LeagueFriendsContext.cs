namespace Quillmoor.Screens;

/// <summary>The friends whom the player can fight, below the player's own row. They are fetched at each opening, and each hour.</summary>
/// <param name="host">Runs the first call, which ends with it.</param>
/// <param name="types">The league's parties, of which the rows show the defence.</param>
/// <param name="land">The picture behind the list.</param>
public abstract partial class LeagueFriendsContext(Component host, VersusParties types, [PictureName("lands/")] string land) : Context
{
    [EventMethod] public Action<PvpMainMenuFriendContentContext>? SelectBattle;
    [EventMethod] public Action? SelectFriendSearch;

    readonly PeriodWatch hours = new(TimeSpan.FromHours(1));

    [PropertyName] public partial string Land { get; set; } = land;
    [PropertyName] public partial Collection<PvpMainMenuFriendContentContext> FriendContents { get; }

    /// <summary>The player's own row doesn't count.</summary>
    [PropertyName] public partial bool IsEmpty { get; set; }

    public override void Open()
    {
        Hub.Header.ShowTitle(Texts.Get(LeagueTexts.FriendsTitle), "friend");
        FriendContents.Clear();
        IsEmpty = false;
        hours.Restart();
        host.StartCoroutine(Load());
        base.Open();
        this.OnEachHour(UpdateFriend, hours);
    }

    /// <summary>Makes the call, and hands its answer to <see cref="Show"/> if it succeeds.</summary>
    protected abstract IEnumerator UpdateFriend(PageCalls calls);

    protected virtual PvpMainMenuFriendContentContext MakeOwnRow(PvpFriendListUserModel own) => new(own, types, isOwn: true);

    protected void Show(PvpFriendListUserModel own, PvpFriendListUserModel[] friends)
    {
        var others = friends.Select(friend => new PvpMainMenuFriendContentContext(friend, types, isOwn: false));
        FriendContents.Renew(own.id == "" ? others : others.Prepend(MakeOwnRow(own)));
        IsEmpty = friends.Length == 0;
    }

    IEnumerator Load()
    {
        using var connecting = new ConnectingScope();
        yield return UpdateFriend(new PageCalls(hours, isSilent: false));
    }

    [EventMethod] void SelectBack() => Close();
}
