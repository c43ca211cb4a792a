namespace Quillmoor.Screens;

/// <summary>The last question before materials are fed. It shows whom the player would miss.</summary>
public sealed partial class GrowQuestionContext(IEnumerable<OwnedFacts> materials) : QuestionContext
{
    [PropertyName] public partial PreciousContext Precious { get; set; } = new(materials);

    [EventMethod] void SelectYes() => Answer(true);
    [EventMethod] void SelectNo() => Answer(false);
}
