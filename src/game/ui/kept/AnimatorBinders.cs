namespace Quillmoor.UI;

/// <summary>Plays the motion of its element that the value names.</summary>
public sealed class AnimatorTriggerBinder() : SettingBinder<string?>((element, name) => element.Get<Animator>()?.SetTrigger(name ?? ""));

/// <summary>Plays the motion of its element for a number: "Rarity" and 3 mean "Rarity3".</summary>
public sealed class AnimatorIntBinder : Binder<int>
{
    public string Name { get; set; } = "";

    protected override void OnValueChanged(int value) => Object.Get<Animator>()?.SetInteger(Name, value);
}

/// <summary>Plays a motion of its element for an event of another name.</summary>
public sealed class AnimatorTriggerDataTrigger : DataTrigger
{
    public string TrgName { get; set; } = "";

    protected override void OnInvoke() => Object.GetOrAdd<Animator>().Play(TrgName);
}

/// <summary>Plays a motion for an event with a completion, which is called when it ends, is cut short or can't be seen.</summary>
public sealed class AnimatorTriggerWaitDataTrigger : DataTrigger<Action?>
{
    public string TrgName { get; set; } = "";

    protected override void OnInvoke(Action? done)
    {
        if (Object.IsActive) Object.GetOrAdd<Animator>().Play(TrgName, done);
        else done.SafeInvoke();
    }
}
