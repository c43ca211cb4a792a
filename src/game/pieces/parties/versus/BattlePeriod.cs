namespace Quillmoor.Screens;

/// <summary>
/// The time in which battles against other players are fought. Any page on the way to one may lie open over its end, so each step goes on
/// through <see cref="UnlessOver"/>.
/// </summary>
/// <param name="hasEnded">Looked at whenever the player goes on.</param>
/// <param name="backToTop">Leads to the page from which the player has set out.</param>
public sealed class BattlePeriod(Func<bool> hasEnded, Action backToTop)
{
    public bool HasEnded => hasEnded();

    /// <summary>Goes on, or tells the player why not.</summary>
    public void UnlessOver(Action goOn)
    {
        if (hasEnded()) TellOfTheEnd();
        else goOn();
    }

    /// <param name="notices">What the player has to hear first. Empty ones are left out.</param>
    public DialogParameter AskToSetOut(params string[] notices) => Hub.OpenYesNoDialog(new()
    {
        text = string.Join('\n', notices.Where(notice => notice != "").Append(Texts.Get(PartyTexts.SetOutQuestion))),
        isOver = hasEnded,
        whenOver = TellOfTheEnd,
    });

    void TellOfTheEnd() => Hub.OpenCommonDialog(new() { text = Texts.Get(PartyTexts.BattlesClosed), selectOk = backToTop });
}
