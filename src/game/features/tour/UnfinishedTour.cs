using Chapter = Quillmoor.Screens.InteractiveTutorialSubType;

namespace Quillmoor.Screens;

/// <summary>
/// How far the tour has come on this device. It plays once; if it broke off, because the game was closed or an error led away,
/// the next visit shows the pages on what it had still to teach.
/// </summary>
static class UnfinishedTour
{
    const string Key = "TourChapter";
    const int Finished = -1;

    static readonly (Chapter TaughtIn, TutorialContent Page)[] Lessons =
    [
        (Chapter.HatchAllEggs, TutorialContent.ExpEgg),
        (Chapter.Quest, TutorialContent.Quest),
        (Chapter.Mission, TutorialContent.Mission),
        (Chapter.AfterGacha, TutorialContent.MonsterBox),
    ];

    public static void Reach(Chapter chapter)
    {
        if ((int)chapter > Preferences.GetInt(Key, Finished)) Preferences.SaveInt(Key, (int)chapter);
    }

    public static void Finish()
    {
        Preferences.DeleteKey(Key);
        Preferences.Save();
    }

    /// <summary>The pages that are due, until they have been read: the parting words may break off, too, and so may the reading.</summary>
    public static TutorialContent[] LessonsLeft() => Preferences.GetInt(Key, Finished) is not Finished and var reached
        ? [.. Lessons.Where(lesson => reached <= (int)lesson.TaughtIn).Select(lesson => lesson.Page)]
        : [];
}
