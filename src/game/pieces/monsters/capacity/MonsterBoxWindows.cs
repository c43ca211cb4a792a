namespace Quillmoor.Screens;

/// <summary>The dialogs about room in the monster box, which any screen may open.</summary>
public static class MonsterBoxWindows
{
    extension(SystemManager hub)
    {
        /// <summary>In place of whatever would add a monster to a full box.</summary>
        public void OpenMonsterBoxFullDialog() => hub.OverContentParent.OpenWindow(new MonsterBoxFullDialogContext());

        /// <summary>Offers more room for gems. The callback runs only after a purchase.</summary>
        public void OpenMonsterBoxExpansionDialog(Action? callback = null) =>
            hub.OverContentParent.OpenWindow(new MonsterBoxExpansionDialogContext { Expanded = callback });

        public void OpenMonsterBoxExpansionResultDialog(int expansionCount) => hub.OverContentParent.OpenWindow(
            new MonsterBoxExpansionResultDialogContext(expansionCount * Caches.User.MonsterBox.monsterBoxCountExpansionNumByGem));
    }
}
