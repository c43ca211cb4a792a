using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The choice among two attack types and the defence, with the switch that lets the other two follow the first.</summary>
public abstract partial class VersusPartySelectContext : PartySelectContext
{
    readonly Component host;
    readonly VersusParties parties;
    readonly string typePreference;

    /// <param name="host">Runs the page's calls, which end with it.</param>
    /// <param name="parties">Of ranked matches, or of the arena.</param>
    /// <param name="typePreference">Where the device remembers the type on show.</param>
    protected VersusPartySelectContext(Component host, VersusParties parties, string typePreference)
    {
        this.host = host;
        this.parties = parties;
        this.typePreference = typePreference;
        CurrentPartyNumber = 1;
        ShowType(parties.Remembered(typePreference));
    }

    /// <summary>The tab that is on, from 1.</summary>
    [PropertyName] public partial int TypeNumber { get; set; }
    [PropertyName] public partial bool IsPartyCopyButtonExist { get; set; }
    [PropertyName] public partial bool IsPartyCopyButtonOn { get; set; }
    [PropertyName] public partial bool IsPartyEditLock { get; set; }

    /// <summary>The player has picked a friend to fight, so the way on need not find anybody.</summary>
    [PropertyName] public partial bool IsAgainstFriend { get; set; }

    protected override IEnumerable<MonsterPartyType> Types => parties.Types;

    // Which of the attacks fights is chosen once the opponent is known.
    protected override IEnumerable<(MonsterPartyType Type, int Number)> Fighting =>
        parties.Numbers.SelectMany(number => new[] { (parties.Attack1, number), (parties.Attack2, number) });

    public override void UpdateMonsters()
    {
        var party = VersusParties.Find(CurrentPartyType, CurrentPartyNumber);
        if (party is not null) Pvp.UpdateSelectedMonsterPartyId(party.id);
        Show(party);

        bool isCopy = VersusParties.IsCopy(CurrentPartyType);
        IsPartyCopyButtonOn = isCopy;
        IsPartyEditLock = isCopy;
        IsPartyEditActive = IsLoaded && !isCopy;
    }

    void ShowType(MonsterPartyType type)
    {
        CurrentPartyType = type;
        TypeNumber = Array.IndexOf(parties.Types, type) + 1;
        IsPartyCopyButtonExist = type != parties.Attack1;
    }

    void ChooseType(MonsterPartyType type)
    {
        Preferences.SaveInt(typePreference, (int)type);
        ShowType(type);
        UpdateMonsters();
    }

    /// <param name="news">What the player has to hear first.</param>
    IEnumerator AskToCopy(string news = "")
    {
        var type = CurrentPartyType;
        var seen = new SeenParties(Refresh, parties.Numbers.Select(number => (type, number)));
        var question = Hub.OpenYesNoDialog(
            new() { text = $"{news}\n{Texts.Format("PVP_PARTY_COPY_CONFIRM", parties.NameOf(type))}".TrimStart() });
        yield return question;
        if (!question.IsYes) yield break;

        yield return seen.UnlessChanged(
            goOn: () => host.StartCoroutine(PartyCopy(type)), tell: changed => host.StartCoroutine(AskToCopy(changed)));
    }

    IEnumerator PartyCopy(MonsterPartyType type)
    {
        var copy = new MonsterPartyCopyApi { Request = { partyType = type } };
        yield return copy.SendConnecting();
        if (!copy.Succeeded) yield break;

        User.UpdateUserMonsterPartyCopy(new() { partyType = type, originalPartyType = parties.Attack1 });
        yield return LoadParty();
    }

    // The server has no call for ending a link: any save to the type does it. If another device has ended it already,
    // an empty party must not replace one that was formed there since.
    IEnumerator SaveEmptyParty()
    {
        var type = CurrentPartyType;
        var latest = MonsterPartyListApi.Of(Types);
        yield return latest.SendConnecting(_ => Refresh());
        if (!latest.Succeeded || !VersusParties.IsCopy(type)) yield break;

        var save = new MonsterPartySaveApi { Request = { partyType = type, partyNumber = 1, formationId = FormationModel.FirstId } };
        yield return save.SendConnecting();
        if (!save.Succeeded) yield break;

        User.RemoveUserMonsterPartyCopy(type);
        yield return LoadParty();
    }

    [EventMethod("SelectAttack1")] void OnSelectAttack1() => ChooseType(parties.Attack1);
    [EventMethod("SelectAttack2")] void OnSelectAttack2() => ChooseType(parties.Attack2);
    [EventMethod("SelectDefense")] void OnSelectDefense() => ChooseType(parties.Defense);

    // Each is named after the position in which the switch is tapped.
    [EventMethod("SelectPartyCopyOn")] void OnSelectPartyCopyOn() => host.StartCoroutine(SaveEmptyParty());
    [EventMethod("SelectPartyCopyOff")] void OnSelectPartyCopyOff() => host.StartCoroutine(AskToCopy());
}
