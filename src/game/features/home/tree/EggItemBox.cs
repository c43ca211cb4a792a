using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The items that make the world tree hatch a monster at once.</summary>
sealed class EggItemBox(MainMenuStateManager home) : ConsumableBox(ItemEffectTarget.Egg)
{
    RankUpContext? newRank;

    protected override ulong TargetOf(ItemEffectModel effect) => (ulong)effect.effectSubTarget;

    protected override void Prepare(ItemBoxContentContext cell, ItemEffectModel effect)
    {
        var use = cell.SelectUseItem;
        cell.SelectUseItem = item =>
        {
            if (User.IsMonsterBoxFull) Hub.OpenMonsterBoxFullDialog();
            else use.SafeInvoke(item);
        };
    }

    // A count of eggs that was on its way meanwhile would leave this one out, and another would bring no experience.
    protected override IEnumerator Send(ItemConsumeApi use)
    {
        using var connecting = new ConnectingScope();
        yield return home.Report.Send(ReportOccasion.Ordinary);
        newRank = RankProgress.With(1)?.Rank is { } rank && rank.rank > User.User.rank ? RankProgress.Announce(rank) : null;
        yield return base.Send(use);
    }

    // The header counts this egg as well.
    protected override void OnUsed()
    {
        HatchReport.TakeRank();
        home.Report.ShowAll();
    }

    protected override void OnTold(ItemModel item, int amount, ItemConsumeResponse answer)
    {
        if (answer is not { monster: { } monster, egg: { } egg }) return;
        if (home.MainMenuContext.RaremonEggTrans is { } tag) new EggEffects(home.MainMenuContext).Shine(tag);
        bool isNew = home.NotNewMonsterIds.Add(monster.id);
        home.Scene.StartCoroutine(Reveal(HatchedMonsterContext.OfMonster(monster, egg.iconAssetName, egg.rarity, isNew)));
    }

    IEnumerator Reveal(HatchedMonsterContext hatched)
    {
        if (newRank is not null) yield return home.Hatching.ShowRank(newRank);
        home.ShowHatch(hatched);
    }
}
