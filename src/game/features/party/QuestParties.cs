namespace Quillmoor.Screens;

/// <summary>Which of the player's quest parties is the chosen one. The device remembers it.</summary>
public static class QuestParties
{
    const string Key = "QUEST_LastUsedUserPartyNumber", FilledKey = "QUEST_LastFilledPartyNumber";

    /// <summary>From 1. It may be an empty party, which the player is about to fill.</summary>
    public static int ShownNumber
    {
        get => Math.Clamp(Preferences.GetInt(Key, 1), 1, PartyLineup.MostOfAType);
        set
        {
            if (HasMembers(ShownNumber)) Preferences.SetInt(FilledKey, ShownNumber);
            Preferences.SaveInt(Key, value);
        }
    }

    /// <summary>From 1. An empty party that was only looked at makes way for the one before it, or else for any that has members.</summary>
    public static int ChosenNumber => new[] { ShownNumber, Preferences.GetInt(FilledKey) }
        .Concat(Enumerable.Range(1, PartyLineup.MostOfAType))
        .FirstOrDefault(HasMembers, ShownNumber);

    public static UserMonsterPartyModel? Chosen => Find(ChosenNumber);

    /// <summary>Who stands in the chosen party, in the order of its places.</summary>
    public static IEnumerable<MonsterModel> ChosenSpecies => (Chosen?.userMonsterIds ?? [])
        .Select(Caches.User.GetUserMonster).OfType<UserMonsterModel>()
        .Select(monster => Caches.Master.GetMonster(monster.monsterId)).OfType<MonsterModel>();

    /// <summary>Null until the player has saved a party under this number.</summary>
    public static UserMonsterPartyModel? Find(int number) =>
        Caches.User.GetUserMonsterPartyByTypeAndPartyNumber(MonsterPartyType.Quest, number);

    static bool HasMembers(int number) => Find(number)?.userMonsterIds.Any(id => id != 0) == true;
}
