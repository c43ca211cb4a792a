namespace Quillmoor.Screens;

/// <summary>The party that went on the last quest spends its free time at home.</summary>
static class HomeMonsters
{
    public static void LetOut(MainMenuContext home)
    {
        if (home is not { MonsterAnchorFront: { } front, MonsterAnchorBack: { } back }) return;

        var spots = front.Children.Concat(back.Children).Randamize(Chance.Looks);
        if (spots.Any(spot => spot.Children.Count > 0)) return; // They are out already.

        foreach (var (monster, spot) in QuestParties.ChosenSpecies.Zip(spots))
            spot.AddView(new MonsterContext(monster));
    }
}
