namespace Quillmoor.Screens;

/// <summary>The search for token monsters, which any screen may open or hold.</summary>
public static class TokenSearchWindows
{
    extension(SystemManager hub)
    {
        /// <summary>As a page of its own.</summary>
        [UnusedByGame]
        public void OpenTokenMonsterSearch() =>
            hub.UpdateTokenMonsterSearchList(hub.OverContentParent.OpenWindow(new TokenMonsterSearchContext(hub), "TokenMonsterSearchPage"));

        /// <summary>
        /// Fills the parent with tools, list and pager. It stays empty until it is updated, and ends with the view that the parent is in.
        /// </summary>
        public TokenMonsterSearchContext CreateTokenMonsterSearch(SceneObject parent, bool isFromAutoPlay) =>
            parent.AddWindow(new TokenMonsterSearchContext(parent.GetInParents<ContextBehaviour>() ?? (Component)hub)
            {
                SmallShow = isFromAutoPlay,
            });

        public void UpdateTokenMonsterSearchList(TokenMonsterSearchContext search) => search.Reload();

        public void OpenTokenMonsterDetail(UserMonsterModel tokenMonster) =>
            hub.OverContentParent.OpenWindow(new TokenMonsterDetailContext(tokenMonster));

        public void OpenTokenMonsterDetailPopUpFromAutoPlay(UserMonsterModel tokenMonster) =>
            hub.DialogContentParent.OpenWindow(new TokenMonsterDetailContext(tokenMonster), "TokenMonsterDetailPopUp");
    }
}
