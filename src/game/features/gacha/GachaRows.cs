using static Quillmoor.Api.PlayerLanguage;

namespace Quillmoor.Screens;

/// <summary>What the gacha's screens ask of its rows.</summary>
static class GachaRows
{
    extension(GachaModel gacha)
    {
        public string Title => Pick(gacha.nameJP, gacha.nameEN);
        public string Description => PickLines(gacha.descriptionJP, gacha.descriptionEN);
        public string StartText => TimeText(gacha.startAt);
        public string EndText => TimeText(gacha.endAt);
    }

    extension(StepUpModel stepUp)
    {
        public List<StepUpCountModel> Steps => [.. stepUp.stepupCounts.OrderBy(step => step.stepupCount)];
        public StepUpCountModel? Next => stepUp.Steps.Find(step => step.stepupCount > stepUp.userCount);
        public StepUpCountModel? Reached => stepUp.Steps.FindLast(step => step.stepupCount <= stepUp.userCount);
    }

    static string TimeText(string utc) =>
        Current == LanguageType.Ja && WireTime.Parse(utc) is { } time ? time.ToLanguageTime().ToDisplayTime() : utc;
}
