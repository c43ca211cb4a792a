namespace Quillmoor.Screens;

/// <summary>Spares a newcomer the party editor: their five strongest monsters set out on the first quest.</summary>
static class FirstParty
{
    public static IEnumerator SetPartyForTutorial()
    {
        var strongest = new UserMonsterListApi { Request = { pageNum = 1, sortType = SortType.BP } };
        yield return strongest.SendConnecting();

        // Saving without the list would empty the party that they have.
        if (!strongest.Succeeded) yield break;

        var party = new UserMonsterPartyModel
        {
            partyType = MonsterPartyType.Quest,
            partyNumber = 1,
            formationId = FormationModel.FirstId,
        };
        party.PlaceMonsters([.. strongest.Answer.userMonsters.Select(monster => monster.id)]);
        var save = new MonsterPartySaveApi();
        save.Request.Fill(party);
        yield return save.SendConnecting();
    }
}
