using Quillmoor.Api;
using Quillmoor.DataBind;
using Quillmoor.Protocol;
using Quillmoor.Screens;
using Quillmoor.Server;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>What the server had stored before a run of auto-play, against which the run's result panel is checked.</summary>
sealed class AutoPlayAudit(LocalServer server)
{
    readonly int clearsBefore = server.Player.AllClears;
    readonly int monstersBefore = server.Player.Monsters.Length;
    readonly Dictionary<string, int> heldBefore = Held(server);

    public static AutoPlayResultContext Panel => SystemManager.Instance.OverContentParent.Children
        .Select(view => view.Get<ContextBehaviour>()?.BindContext).OfType<AutoPlayResultContext>().SingleOrDefault()
        ?? throw new PlayFailure("No panel of auto-play is open.");

    /// <exception cref="PlayFailure">Wins, finds or potions differ.</exception>
    public void Check()
    {
        Compare("wins", Panel.WinText, Texts.Format("AUTOPLAY_WIN", server.Player.AllClears - clearsBefore));
        var finds = Panel.RewardList.ToLookup(find => find.IsItem);
        Compare("monsters", finds[false].Sum(find => find.Count), server.Player.Monsters.Length - monstersBefore);

        string potion = AssetUtility.GetAssetNameByParam(GameObjectType.Item, AutoPlayController.PotionItemId);
        int drunk = AutoPlayController.RemainPotionMax - AutoPlayController.RemainPotion;
        foreach (var (item, amount) in Held(server))
        {
            int found = finds[true].Where(find => find.AssetName == item).Sum(find => find.Count);
            Compare(item, item == potion ? found - drunk : found, amount - heldBefore[item]);
        }
    }

    static void Compare<T>(string what, T shown, T stored)
    {
        if (!Equals(shown, stored)) throw new PlayFailure($"Of {what} the panel has '{shown}', the server '{stored}'.");
    }

    static Dictionary<string, int> Held(LocalServer server) => server.Content.Items.Items
        .Select(item => (Kind: GameObjectType.Item, item.id))
        .Concat(server.Content.Items.EvolutionItems.Select(item => (Kind: GameObjectType.EvolutionItem, item.id)))
        .ToDictionary(item => AssetUtility.GetAssetNameByParam(item.Kind, item.id), item => server.Player.Count($"{item.Kind}:{item.id}"));
}
