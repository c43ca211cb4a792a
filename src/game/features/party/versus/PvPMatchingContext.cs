namespace Quillmoor.Screens;

/// <summary>Shown while the server looks for an opponent.</summary>
public sealed partial class PvPMatchingContext : Context
{
    [EventMethod("SelectCancel")] public Action? SelectCancelEvent;

    public PvPMatchingContext(VersusParties parties)
    {
        Land = parties == VersusParties.Pvp ? "tourney" : "festival";
        var first = parties.Types.SelectMany(type => (VersusParties.Find(type, 1) ?? new()).userMonsterIds).FirstOrDefault(id => id != 0);
        AssetPath = Caches.Master.GetMonster(Caches.User.GetUserMonsterId(first))?.iconAssetName ?? "";
    }

    [PropertyName] public partial string Land { get; set; }

    /// <summary>The player's first monster, which is shown waiting.</summary>
    [PropertyName] public partial string AssetPath { get; set; }
}
