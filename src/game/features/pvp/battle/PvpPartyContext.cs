namespace Quillmoor.Screens;

/// <summary>One of the player's parties in the footer of a match.</summary>
public sealed partial class PvpPartyContext : Context
{
    readonly PvpBattleParty party;

    public PvpPartyContext(PvpBattleParty party)
    {
        this.party = party;
        PartyNumber = party.PartyNumber;
        Monsters.Refill(party.Characters.Select(unit => new PvpMonsterIconContext(unit)));
        UpdateStatus();
    }

    [PropertyName] public partial int PartyNumber { get; set; }
    [PropertyName] public partial Collection<PvpMonsterIconContext> Monsters { get; }

    /// <summary>It is on the field.</summary>
    [PropertyName] public partial bool IsActive { get; set; }

    /// <summary>It is to come next.</summary>
    [PropertyName] public partial bool IsSelected { get; set; }

    [PropertyName] public partial bool IsAllDead { get; set; }

    /// <summary>Its place in the footer.</summary>
    [PropertyName] public partial SceneObject? Anchor { get; set; }

    public void UpdateStatus()
    {
        foreach (var icon in Monsters)
            if (icon.IsJoin && party.GetCharacter(icon.BattleId) is { } unit) icon.UpdateStatus(unit);
        IsAllDead = party.IsAllDead();
    }
}

/// <summary>One slot of such a party: who stands there, and how far its skill has charged.</summary>
public sealed partial class PvpMonsterIconContext : Context
{
    public PvpMonsterIconContext(BattleCharacter? unit)
    {
        IsJoin = unit is not null;
        IsDead = unit is null;
        BattleId = unit?.BattleId ?? 0;
        AssetName = unit?.MonsterModel.iconAssetName ?? "";
    }

    public int BattleId { get; }

    /// <summary>The slot is not empty.</summary>
    [PropertyName] public partial bool IsJoin { get; set; }

    [PropertyName] public partial bool IsDead { get; set; }
    [PropertyName] public partial float CastRate { get; set; }
    [PropertyName] public partial string AssetName { get; set; } = "";

    public void UpdateStatus(BattleCharacter unit)
    {
        IsDead = unit.IsDead;
        if (unit.Skills is [var skill, ..])
            CastRate = skill.CanUsable() ? 1 : (float)skill.Turn / skill.NeededTurn;
    }
}
