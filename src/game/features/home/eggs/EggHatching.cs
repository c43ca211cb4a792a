using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What a tap on an egg sets off: a point of experience, perhaps a new rank, and then whatever was inside.</summary>
sealed class EggHatching(MainMenuStateManager home)
{
    static readonly SEType[] FilledEggCracks = [SEType.Buff, SEType.Crack2, SEType.Crack3];

    readonly EggEffects effects = new(home.MainMenuContext);

    public void Touch(EggPlaceContext place)
    {
        if (place is not { IsBlank: false, FXAnchor: { } nest }) return;
        if (place.Egg is not null && User.IsMonsterBoxFull) Hub.OpenMonsterBoxFullDialog();
        else home.Scene.StartCoroutine(Hatch(place, nest));
    }

    IEnumerator Hatch(EggPlaceContext place, SceneObject nest)
    {
        var egg = place.Egg;
        var shell = new EggShellContext { AssetName = place.AssetPath, HasShow = egg is not null && HasShow(egg) };
        home.Field.Take(place);
        var newRank = home.Report.Count(egg);
        effects.Crack(nest, shell);
        SoundManager.Instance.PlaySE(egg is null ? SEType.Crack : FilledEggCracks[Chance.Looks.Range(0, FilledEggCracks.Length)]);
        Hub.PerformExpUpEffect();
        if (newRank is not null)
        {
            // The tree's egg is reported by HatchTreeEgg, once the window has closed.
            yield return ShowRank(RankProgress.Announce(newRank), egg is { IsOfTheTree: true } ? null : home.Report.Request);
        }

        if (egg is null)
        {
            IHomeGuide.Current?.PlainEggHatched();
            yield break;
        }

        if (egg.IsOfTheTree)
        {
            yield return HatchTreeEgg(egg, nest);
            if (home.Eggs.IsOpen(egg) && !home.Eggs.IsListed(egg))
            {
                // It has hatched on another device, and would seem to bring another monster.
                Hub.OpenCommonDialog(new() { text = Texts.Get("SYSTEM_MESSAGE46"), isTrouble = true });
                yield break;
            }
        }

        // If a report has failed meanwhile, also behind the window of a new rank, it lies in its nest again.
        if (home.Eggs.IsOpen(egg)) Reveal(home.Eggs.Latest(egg), nest);
    }

    /// <param name="announcement">
    /// The window. It is made in advance: the server may grant the rank before it opens, and the stamina of before would be gone.
    /// </param>
    /// <param name="whileItIsRead">Called as soon as the window is open, such as the report of the hatched eggs.</param>
    public IEnumerator ShowRank(RankUpContext announcement, Action? whileItIsRead = null)
    {
        yield return LetFindsArrive();
        var window = Hub.OverContentParent.OpenWindow(announcement);
        IHomeGuide.Current?.ShowOpened();
        Hub.Header.Close();
        whileItIsRead?.Invoke();
        yield return window;
        Hub.Header.Open();
        IHomeGuide.Current?.RankUpClosed();
    }

    // A monster or gold from the egg before may still be flying, and the new rank's window would hide it. Until it has arrived, the home
    // takes no taps.
    IEnumerator LetFindsArrive()
    {
        if (!effects.AreUnderWay) yield break;
        home.MainMenuContext.IsAwaitingFinds = true;
        yield return new WaitWhile(() => effects.AreUnderWay);
        home.MainMenuContext.IsAwaitingFinds = false;
    }

    // The only egg that waits for the server's word.
    IEnumerator HatchTreeEgg(FilledEgg egg, SceneObject nest)
    {
        effects.Shine(nest);
        using (new ConnectingScope()) yield return home.Report.Send(ReportOccasion.TreeEgg);
        home.Report.TakeBackUnlessConfirmed(egg);
    }

    void Reveal(FilledEgg egg, SceneObject nest)
    {
        if (home.Eggs.MonsterIn(egg) is { } monster)
        {
            RevealMonster(monster, egg, nest);
        }
        else if (egg.Gold > 0)
        {
            SoundManager.Instance.PlaySE(SEType.MissionGet);
            effects.SendGoldToPurse(nest, egg.Gold, User.GoldWithHatched);
        }
        else if (egg.Reward is { IsItem: true } item)
        {
            home.ShowHatch(HatchedMonsterContext.OfItem(item, egg.Shell.iconAssetName, egg.Shell.rarity));
        }
    }

    /// <summary>Whether what is inside gets the whole screen.</summary>
    bool HasShow(FilledEgg egg) =>
        egg.IsOfTheTree || egg.Reward is { IsItem: true }
        || home.Eggs.MonsterIn(egg) is { } monster && (monster.isToken || !home.NotNewMonsterIds.Contains(monster.id));

    void RevealMonster(MonsterModel monster, FilledEgg egg, SceneObject nest)
    {
        bool hasShow = HasShow(egg);
        bool isNew = home.NotNewMonsterIds.Add(monster.id);
        if (hasShow)
            home.ShowHatch(HatchedMonsterContext.OfMonster(monster, egg.Shell.iconAssetName, egg.Shell.rarity, isNew));
        else
            effects.SendMonsterToBox(nest, monster);
    }
}
