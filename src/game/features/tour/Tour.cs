namespace Quillmoor.Screens;

/// <summary>Gives the screens their guides. All of them lead the one tour, and keep still while it doesn't play.</summary>
public static class Tour
{
    public static void ProvideGuides()
    {
        var tour = Stage.Service<InteractiveTutorialController>();
        Stage.Provide<IHomeGuide>(new HomeTour(tour));
        Stage.Provide<IQuestGuide>(new QuestTour(tour));
        Stage.Provide<IBattleGuide>(new BattleTour(tour));
        Stage.Provide<IMissionGuide>(new MissionTour(tour));
        Stage.Provide<IGachaGuide>(new GachaTour(tour));
    }
}
