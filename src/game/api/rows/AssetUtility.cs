/*
 * Turns a kind and an id into an icon path, a name or a rarity by switching on the kind and
 * looking the id up in the master cache. The three model overloads go through IconOf to
 * GetAssetNameByParam, which brings along the icon name that the row itself carries. A missing row
 * and an unlisted kind are different cases: the first falls back quietly, the second goes through
 * NotFound and is logged.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Icon, name and rarity of a reward, from its kind and id. A kind that has none is logged, and gives nothing.</summary>
public static class AssetUtility
{
    const int RarityOfUnknown = 1;

    /// <param name="iconAssetName">Stands in when the master data lacks the row.</param>
    public static string GetAssetNameByParam(GameObjectType type, int id, string iconAssetName = "")
    {
        // An empty name becomes null so that the ?? chains below pass over it. For a ticket
        // without a master row, "" leads on to "tickets/gachachiket_b"; left as "", it would end
        // the chain and give the bare folder.
        string? given = iconAssetName.Length > 0 ? iconAssetName : null;
        return type switch
        {
            GameObjectType.Gold => "presents/gold",
            GameObjectType.Gem => "presents/gem",
            GameObjectType.Monster => In("icons/monsters/", Master.GetMonster(id)?.iconAssetName ?? given),
            GameObjectType.Item => In("items/", Master.GetItem(id)?.iconAssetName ?? given),
            GameObjectType.EvolutionItem => In("evolutionitems/", Master.GetEvolutionItem(id)?.iconAssetName ?? given),
            GameObjectType.GachaTicket => In("tickets/", Master.GetGachaTicket(id)?.iconAssetName ?? given ?? "gachachiket_b"),
            GameObjectType.GachaTicketItem => In("tickets/", Master.GetGachaTicketItem(id)?.iconAssetName ?? given ?? "gachaticket_item"),
            GameObjectType.Star => In("stars/", Master.GetStar(id)?.iconAssetName ?? given),
            _ => NotFound(type, ""),
        };
    }

    public static string GetAssetNameByPresentModel(UserPresentModel present) => IconOf(present, present.iconAssetName);

    public static string GetAssetNameByLoginBonusContentModel(LoginBonusContentModel bonus) => IconOf(bonus, bonus.iconAssetName);

    public static string GetAssetNameByRewardItemModel(RewardItemModel reward) => IconOf(reward, reward.iconAssetName);

    /// <summary>
    /// A missing row makes its arm null, which the ?? after the switch turns into an empty name.
    /// The id of a gem tells paid gems from others and is not looked up.
    /// </summary>
    public static string GetNameByParam(GameObjectType type, int id) => type switch
    {
        GameObjectType.Gold => Texts.Get("GOLD"),
        GameObjectType.Gem => Texts.Get(id == GemModel.PAID_GEM_ID ? "PAID_GEM" : "GEM"),
        GameObjectType.Monster => Master.GetMonster(id)?.GetName(),
        GameObjectType.Item => Master.GetItem(id)?.GetName(),
        GameObjectType.EvolutionItem => Master.GetEvolutionItem(id)?.GetName(),
        GameObjectType.GachaTicket => Master.GetGachaTicket(id)?.GetName(),
        GameObjectType.GachaTicketItem => Master.GetGachaTicketItem(id)?.GetName(),
        GameObjectType.Star => Master.GetStar(id)?.GetName(),
        _ => NotFound(type, ""),
    } ?? "";

    /// <summary>
    /// Two defaults meet here. An item whose row is missing gives null and so RarityOfUnknown,
    /// which is 1; gold has no arm, so it is logged and gives 0, which isn't null and stays 0.
    /// </summary>
    public static int GetRarityByParam(GameObjectType type, int id) => type switch
    {
        GameObjectType.Monster => Master.GetMonster(id)?.rarity,
        GameObjectType.Item => Master.GetItem(id)?.rarity,
        GameObjectType.EvolutionItem => Master.GetEvolutionItem(id)?.rarity,
        _ => NotFound(type, 0),
    } ?? RarityOfUnknown;

    static string IconOf(CommonGameObjectParam reward, string iconAssetName) =>
        GetAssetNameByParam(reward.Kind, reward.gameObjectId, iconAssetName);

    /// <summary>
    /// Without an icon the whole path is empty, so callers never get a folder with no file name.
    /// </summary>
    static string In(string folder, string? icon) => icon is null ? "" : folder + icon;

    /// <summary>
    /// The caller passes the empty value that suits its result, "" or 0. The kind is logged as a
    /// number, which also identifies a value that the enum has no name for.
    /// </summary>
    static T NotFound<T>(GameObjectType type, T nothing)
    {
        Log.Error($"GameObjectType : {(int)type} is not found");
        return nothing;
    }
}
