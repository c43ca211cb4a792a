/*
 * Moves a set of positions, sizes and ratios on with each step and ends by photographing the card.
 * The choices have cycles of different lengths, so Point and Extent together repeat only after six
 * steps.
 */
namespace Quillmoor.Screens;

/// <summary>Places and sizes for elements to follow, and a card that has its picture taken at each step.</summary>
public sealed partial class GalleryPlacesContext : GallerySteppingContext
{
    [PropertyName] public partial Vector2 Point { get; set; }
    [PropertyName] public partial Vector2 Extent { get; set; }
    [PropertyName] public partial float Ratio { get; set; }
    [PropertyName] public partial float Distance { get; set; }
    [PropertyName] public partial SimpleRectTransform? Spot { get; set; }
    [PropertyName] public partial FormationModel? Formation { get; set; }
    [PropertyName] public partial int Vanguard { get; set; }
    [PropertyName] public partial SceneObject? Leader { get; }
    [PropertyName] public partial UIScreenshotController? Card { get; }
    [PropertyName] public partial Image? Photo { get; }

    protected override void Fill()
    {
        var middle = new Vector2(0.5f);
        Point = new Vector2(OneOf(-50, 0, 50), 0);
        Extent = new Vector2(OneOf(60, 140), 60);
        Ratio = OneOf(2f, 1.2f);
        // This one does not wrap: step 3 gives -210, and each further step goes 70 lower.
        Distance = Step * -70;
        Vanguard = OneOf(2, 3, 1);
        Spot = new() { anchoredPosition = Point, sizeDelta = new Vector2(70), pivot = middle, anchorMin = middle, anchorMax = middle };
        // The two numbers always add up to 5: a vanguard of 2, 3 or 1 leaves 3, 2 or 4 behind.
        Formation = new FormationModel { vanguardNumber = Vanguard, rearguardNumber = 5 - Vanguard };
        // No picture is taken while Photo is null, since the right side is then not evaluated.
        Photo?.Sprite = Card?.ScreenShot();
    }
}
