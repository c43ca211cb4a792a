namespace Quillmoor.Shell;

public sealed partial class SystemManager
{
    /// <summary>A page is named by a member of an enumeration, or by a text from the settings.</summary>
    public TutorialContext? OpenTutorialDialog<TPage>(IReadOnlyList<TPage> pages)
    {
        if (pages.Count == 0) return null;
        return OverContentParent.OpenWindow(new TutorialContext([.. pages.Select(page => TutorialElement.Of($"{page}"))]));
    }

    public void TryShowPasswordTips() => OpenTutorialDialog(TipPages.Password.TakeUnseen());

    public TutorialContext? OnSelectTutorial() => OpenTutorialDialog<TutorialContent>(
    [
        TutorialContent.Intro, TutorialContent.WorldTree, TutorialContent.KindOfEggs, TutorialContent.NonTokenEgg, TutorialContent.TokenEgg,
        TutorialContent.ExpEgg, TutorialContent.Quest, TutorialContent.MonsterBox, TutorialContent.Mission, TutorialContent.Dictionary,
    ]);
}
