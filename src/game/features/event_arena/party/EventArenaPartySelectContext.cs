using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The arena's three parties, under the event's rule and with the bonus that each attack would earn.</summary>
public sealed partial class EventArenaPartySelectContext : VersusPartySelectContext
{
    /// <summary>Shared with <see cref="EventArenaBattlePartySelectContext"/>.</summary>
    public const string TypePreference = "EventArena_LastUsedPartyType";

    [EventMethod] public Action? SelectAuto;

    readonly EventArenaEventModel arena;

    public EventArenaPartySelectContext(Component host, EventArenaEventModel arena) : base(host, Parties, TypePreference)
    {
        this.arena = arena;
        RuleText = arena.GetShortRuleText();
        ViewRule = RuleText != "";
        IsAgainstFriend = EventArenaMatching.IsFriendly;
    }

    /// <summary>Whether the player is on the way to a battle, and has not come only to edit.</summary>
    [PropertyName] public partial bool IsToMatching { get; set; }

    /// <summary>The editor lies over the page, which shows only its backdrop meanwhile.</summary>
    [PropertyName] public partial bool IsEditing { get; set; }

    [PropertyName] public partial bool ViewRule { get; set; }
    [PropertyName] public partial string RuleText { get; set; } = "";
    [PropertyName] public partial bool ViewBonus { get; set; }
    [PropertyName] public partial string BonusValue { get; set; } = "";
    [PropertyName] public partial bool ViewAuto { get; set; }
    [PropertyName] public partial bool CanAuto { get; set; }

    static VersusParties Parties => VersusParties.EventArena;

    public override void Open()
    {
        AutoPlayController.CanAutoChangeCallback = ShowCanAuto;
        base.Open();
    }

    public override void Close()
    {
        AutoPlayController.CanAutoChangeCallback = null;
        base.Close();
    }

    public override void UpdateMonsters()
    {
        base.UpdateMonsters();
        PartyExist = Parties.HasAttack;
        ViewBonus = CurrentPartyType != Parties.Defense && EventArenaBonusWindows.SpecialBuffs.Any();
        BonusValue = EventArenaBonusWindows.BuffRate(100 * Members.Sum(monster => Pvp.GetEventArenaSpecialBuffValue(arena.id, monster)));
        ViewAuto = IsToMatching && !IsAgainstFriend && PartyExist;
        ShowCanAuto(AutoPlayController.CanPlaying);
    }

    // A run always fights with the first attack.
    void ShowCanAuto(bool isAllowed) => CanAuto = isAllowed && Parties.IsComplete(Parties.Attack1);

    [EventMethod] void SelectBonus() => EventArenaBonusWindows.OpenBonusMonsterWindow();
    [EventMethod] void SelectBonusInfo() => Hub.OpenCommonDialog(new() { text = Texts.Get("EVENT_ARENA_BUFF_INFORMATION") });
}
