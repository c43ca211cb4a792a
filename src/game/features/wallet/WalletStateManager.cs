/*
 * Holds the last answer about wallets, tokens and monsters, and turns it into one group of cells
 * per wallet. Take replaces the lot, while TakeMonsters only merges monsters. UpdateMonsters joins
 * each token to its monster through userMonsterId, so it shows nothing until an answer has been
 * taken.
 */
namespace Quillmoor.Screens;

enum WalletStateType { Init, List, Edit }

/// <summary>The wallets with their token monsters, which both pages show in the same groups.</summary>
sealed class WalletStateManager(SceneBase scene) : StateManager<WalletStateManager, WalletStateType>(scene)
{
    public UserWalletAddressModel[] UserWalletAddresses { get; private set; } = [];
    public UserTokenMonsterModel[] UserTokenMonsters { get; private set; } = [];

    /// <summary>The monsters behind the tokens, by their id.</summary>
    public Dictionary<ulong, UserMonsterModel> UserMonsters { get; } = [];

    public static void GoHome() => Hub.GoTo(SceneType.MainMenu, seconds: FadeController.ShortSeconds);

    public void Take(TokenGetUserTokenMonsterListResponse answer)
    {
        UserWalletAddresses = answer.userWalletAddresses;
        UserTokenMonsters = answer.userTokenMonsters;
        // Cleared first, because TakeMonsters only adds or overwrites: monsters missing from the
        // new answer would otherwise stay.
        UserMonsters.Clear();
        TakeMonsters(answer.userMonsters);
    }

    /// <summary>
    /// A monster with a known id replaces the old entry, and the others stay. The pages see the
    /// change only after the next UpdateMonsters.
    /// </summary>
    public void TakeMonsters(IEnumerable<UserMonsterModel> monsters)
    {
        foreach (var monster in monsters) UserMonsters[monster.id] = monster;
    }

    public void UpdateMonsters(WalletPageContext page)
    {
        int walletNumber = 0;
        var marks = new PartyMarks();
        // The main wallet gets the current number without raising it, and the others count up: a
        // main wallet followed by two others gives 0, 1, 2. The counter lives outside the query,
        // so running through the query twice would continue the numbers instead of restarting
        // them.
        page.Monsters.Renew(UserWalletAddresses.Select(
            wallet => new WalletSeparatorContext(wallet, wallet.isMain ? walletNumber : ++walletNumber, CellsOf(wallet, marks))));
    }

    protected override void Create()
    {
        Register(WalletStateType.Init, new WalletStateInit(this));
        Register(WalletStateType.List, new WalletStateList(this));
        Register(WalletStateType.Edit, new WalletStateEdit(this));
    }

    // The longest held comes first. A token whose monster the game doesn't know has no cell.
    IEnumerable<WalletContentContext> CellsOf(UserWalletAddressModel wallet, PartyMarks marks) =>
        from token in UserTokenMonsters.Where(wallet.Holds)
        let monster = UserMonsters.GetValueOrDefault(token.userMonsterId)
        where monster is not null && Caches.Master.GetMonster(monster.monsterId) is not null
        orderby WireTime.Parse(monster.caughtAt)
        select new WalletContentContext(token, monster, marks) { OnSelectMonsterDetailEvent = () => OpenRareMonsterDetail(token, monster) };

    static void OpenRareMonsterDetail(UserTokenMonsterModel token, UserMonsterModel monster) =>
        Hub.OverContentParent.OpenWindow(new RareMonsterBoxMonsterDetailContext(token, monster));
}
