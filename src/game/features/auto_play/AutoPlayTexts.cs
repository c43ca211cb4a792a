namespace Quillmoor.Screens;

/// <summary>The keys of the reasons why auto-play has stopped. Those that a failed call gives are in <see cref="SystemTexts"/>.</summary>
[TextKey]
static class AutoPlayTexts
{
    public const string BoxFull = "AUTOPLAY_END1";
    public const string OutOfEnergy = "AUTOPLAY_END2";
    public const string ThreeDefeats = "AUTOPLAY_END3";
    public const string DefeatsInARow = "AUTOPLAY_END7";
    public const string NoOpponent = "AUTOPLAY_END8";
}
