namespace Quillmoor.Screens;

/// <summary>Keeps a slip of the finger from throwing a long choice of materials away.</summary>
static class ChosenMaterials
{
    const int LongChoice = 3;

    /// <summary>Leaves the page on which so many are chosen, but asks first if they are more than a tap or two.</summary>
    public static IEnumerator Abandon(Context page, int count, Action leave)
    {
        if (count >= LongChoice)
        {
            var question = Hub.OpenYesNoDialog(new()
            {
                text = Texts.Format("CHOICE_ABANDON_ASK", count),
                isOver = () => !page.IsOnScreen,
            });
            yield return question;
            if (!question.IsYes) yield break;
        }

        leave();
    }
}
