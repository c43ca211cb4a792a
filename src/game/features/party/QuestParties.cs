namespace Quillmoor.Screens;

/// <summary>Which of the player's quest parties is the chosen one. The device remembers it.</summary>
public static class QuestParties
{
    const int Count = 3;
    const string Key = "QUEST_LastUsedUserPartyNumber";

    /// <summary>From 1.</summary>
    public static int ChosenNumber
    {
        get => Math.Clamp(Preferences.GetInt(Key, 1), 1, Count);
        set => Preferences.SaveInt(Key, value);
    }

    /// <summary>Null until the player has saved a party under this number.</summary>
    public static UserMonsterPartyModel? Chosen =>
        Caches.User.GetUserMonsterPartyByTypeAndPartyNumber(MonsterPartyType.Quest, ChosenNumber);

    /// <summary>Who stands in the chosen party, in the order of its places.</summary>
    public static IEnumerable<MonsterModel> ChosenSpecies =>
        (Chosen?.userMonsterIds ?? []).Select(id => Caches.Master.GetMonster(Caches.User.GetUserMonsterId(id))).OfType<MonsterModel>();
}
