namespace Quillmoor.Screens;

/// <summary>Spares a newcomer the party editor: their five strongest monsters set out on the first quest.</summary>
static class FirstParty
{
    public static IEnumerator SetPartyForTutorial()
    {
        var strongest = new UserMonsterListApi { Request = { pageNum = 1, sortType = (int)SortType.BP } };
        yield return strongest.SendConnecting();

        // Saving without the list would empty the party that they have.
        if (!strongest.Succeeded) yield break;

        yield return new MonsterPartySaveApi
        {
            Request =
            {
                partyType = (int)MonsterPartyType.Quest, partyNumber = 1, formationId = 1,
                userMonsterId1 = IdAt(0), userMonsterId2 = IdAt(1), userMonsterId3 = IdAt(2),
                userMonsterId4 = IdAt(3), userMonsterId5 = IdAt(4),
            },
        }.SendConnecting();

        ulong IdAt(int place) => strongest.Answer.userMonsters.ElementAtOrDefault(place)?.id ?? 0;
    }
}
