using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The dialogs about room in the monster box, which any screen may open.</summary>
public static class MonsterBoxWindows
{
    extension(SystemManager hub)
    {
        /// <summary>In place of whatever would add monsters for whom the box has no room.</summary>
        public void OpenMonsterBoxFullDialog() => hub.OverContentParent.OpenWindow(new MonsterBoxFullDialogContext());

        /// <summary>Offers more room for gems. The callback runs after a purchase, and if the box's size is learnt only now.</summary>
        public void OpenMonsterBoxExpansionDialog(Action? callback = null) => GlobalCoroutine.Run(OfferExpansion(hub, callback));

        public void OpenMonsterBoxExpansionResultDialog(int expansionCount) => hub.OverContentParent.OpenWindow(
            new MonsterBoxExpansionResultDialogContext(expansionCount * User.MonsterBox.monsterBoxCountExpansionNumByGem));
    }

    static IEnumerator OfferExpansion(SystemManager hub, Action? sizeChanged)
    {
        if (!User.KnowsMonsterBoxSize) yield return new MonsterBoxExpansionInfoApi().SendConnecting(_ => sizeChanged.SafeInvoke());
        if (User.KnowsMonsterBoxSize) hub.OverContentParent.OpenWindow(new MonsterBoxExpansionDialogContext { Expanded = sizeChanged });
    }
}
