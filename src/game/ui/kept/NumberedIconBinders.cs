namespace Quillmoor.UI;

public sealed class UIElementIconBinder() : IconBinder<ElementType>(element => $"elements/{element}");
public sealed class UIHeaderIconBinder() : IconBinder<string?>(name => $"headers/{name}");
public sealed class UISkillIconBinder() : IconBinder<string?>(name => $"skill/{name}");
public sealed class UISkillTypeIconBinder() : IconBinder<SkillTypeIconType>(type => $"skilltypes/{Enum.GetName(type)}");

public sealed class UILimitOverArrowBinder() : LimitOverBinder("marks/arrow-");

/// <summary>Shows one of a row of pictures: the first for 1, and none for a number that the row doesn't reach.</summary>
/// <param name="beginning">Of the names of the usual pictures, which end in their numbers.</param>
public abstract class NumberedIconBinder(string beginning = "", int count = 0) : Binder<int>
{
    public SpriteContainer Container { get; set; } =
        new(Enumerable.Range(1, count).Select(number => BuiltInPictures.Instance.Find($"{beginning}{number}")));

    protected override void OnValueChanged(int value) => Object.GetOrAdd<Image>().Sprite = Container.Get(value - 1);
}

public sealed class UIRarityBinder() : NumberedIconBinder("blooms/", 6);
public sealed class UIGachaRarityBinder() : NumberedIconBinder("blooms/", 6);
public sealed class UIPvpRankingBinder() : NumberedIconBinder("medals/rank-", 3);
public sealed class UIChainTypeBinder : NumberedIconBinder;
