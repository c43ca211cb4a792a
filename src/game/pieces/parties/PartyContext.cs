namespace Quillmoor.Screens;

/// <summary>A party on its formation, as the choice and the editor both show it: five places, their power and the bonuses.</summary>
public abstract partial class PartyContext : Context
{
    protected PartyContext() => PartyMonsters.AddRange(Enumerable.Range(1, PartyLineup.MonsterNumber).Select(MakePlace));

    [PropertyName] public partial int CurrentPartyNumber { get; set; }
    [PropertyName] public partial Collection<QuestMonsterPlaceContext> PartyMonsters { get; }
    [PropertyName] public partial int TotalBP { get; set; }

    /// <summary>Whether anybody stands in the party.</summary>
    [PropertyName] public partial bool PartyExist { get; set; }

    [PropertyName] public partial bool HideStar { get; set; } = Caches.Master.GetOperationConfigBoolValue("HIDE_STAR");

    /// <summary>Where its quest is fought, which shows behind it. Without a quest it stands on the meadow.</summary>
    [PropertyName] public partial string Land { get; set; } = "";

    [PropertyName] public partial string FormationName { get; set; } = "";
    [PropertyName] public partial int FormationLevel { get; set; }
    [PropertyName] public partial int VanguardNumber { get; set; }
    [PropertyName] public partial string VanguardEffectText { get; set; } = "";
    [PropertyName] public partial string RearguardEffectText { get; set; } = "";

    public PartyRule Rule { get; init; } = new();

    /// <summary>Against whom it sets out, if that is known.</summary>
    public Opposition Opposition { get; set; } = new([]);

    public IEnumerable<UserMonsterModel> Members => PartyMonsters.Select(place => place.UserMonster).OfType<UserMonsterModel>();

    /// <summary>Fills the places in their order. Everything else that is shown follows from these.</summary>
    public void Show(PartyFormation formation, IReadOnlyList<UserMonsterModel?> monsters, IReadOnlyList<UserStarModel?>? stars = null)
    {
        FormationName = formation.Name;
        FormationLevel = formation.Level;
        VanguardNumber = formation.Model.vanguardNumber;
        VanguardEffectText = formation.VanguardEffectText;
        RearguardEffectText = formation.RearguardEffectText;
        foreach (var (index, place) in PartyMonsters.Index()) place.Show(formation, monsters[index], stars?[index]);
        foreach (var place in PartyMonsters) place.Matchup = Opposition.MatchupOf(place.ElementType);
        MarkLimited();
        TotalBP = PartyMonsters.Sum(place => place.BpValue);
        PartyExist = Members.Any();
    }

    /// <summary>Marks those whom the rule keeps out at this hour.</summary>
    protected void MarkLimited()
    {
        foreach (var place in PartyMonsters) place.IsLimited = place.UserMonster is { } monster && Rule.IsLimited(monster);
    }

    /// <summary>Called while the party is being made: a subclass has no state of its own yet.</summary>
    protected virtual QuestMonsterPlaceContext MakePlace(int number) => new(number);
}
