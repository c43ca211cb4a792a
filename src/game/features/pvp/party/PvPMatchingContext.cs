namespace Quillmoor.Screens;

/// <summary>Shown while the server looks for an opponent.</summary>
public sealed partial class PvPMatchingContext : Context
{
    [EventMethod("SelectCancel")] public Action? SelectCancelEvent;

    public PvPMatchingContext()
    {
        var parties = VersusParties.Pvp.Types.Select(type => VersusParties.Find(type, number: 1)).OfType<UserMonsterPartyModel>();
        ulong first = parties.SelectMany(party => party.userMonsterIds).FirstOrDefault(id => id != 0);
        AssetPath = Caches.Master.GetMonster(Caches.User.GetUserMonsterId(first))?.iconAssetName ?? "";
    }

    /// <summary>The player's first monster, which is shown waiting.</summary>
    [PropertyName] public partial string AssetPath { get; set; }
}
