using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The party that went on the last quest spends its free time at home.</summary>
static class HomeMonsters
{
    public static void LetOut(MainMenuContext home)
    {
        if (QuestParties.Chosen is not { } party || home is not { MonsterAnchorFront: { } front, MonsterAnchorBack: { } back }) return;

        var monsters = party.userMonsterIds.Select(id => Master.GetMonster(User.GetUserMonsterId(id))).OfType<MonsterModel>();
        var spots = front.Children.Concat(back.Children).Randamize(Chance.Looks);
        foreach (var (monster, spot) in monsters.Zip(spots)) spot.AddView(new MonsterContext { AssetPath = monster.iconAssetName });
    }
}
