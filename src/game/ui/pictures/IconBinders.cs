namespace Quillmoor.UI;

/// <summary>Shows the small picture whose name follows from the value.</summary>
public abstract class IconBinder<T>(Func<T, string> nameOf) : Binder<T>
{
    protected override void OnValueChanged(T value) => Object.GetOrAdd<PictureLoader>().Show(nameOf(value));
}

/// <summary>A mark of a raised limit in the monster's element. No element stands for a limit that can't be raised further.</summary>
public abstract class LimitOverBinder(string beginning)
    : IconBinder<ElementType>(element => beginning + (element == ElementType.None ? "max" : $"{element}"));

public sealed class UILimitOverIconBinder() : LimitOverBinder("medals/");
