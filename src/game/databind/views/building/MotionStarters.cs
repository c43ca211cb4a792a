namespace Quillmoor.DataBind;

/// <summary>Plays the motion that is named like an event of the view model. If the event ends with a completion, that is called.</summary>
sealed class MotionTrigger : DataTrigger
{
    protected override Delegate Callback => (UntypedCallback)(arguments => Play(arguments is [.., Action done] ? done : null));

    protected override void OnInvoke() => Play(null);

    void Play(Action? done) => Object.GetOrAdd<Animator>().Play(EventName, done);
}

/// <summary>Plays a motion each time its element appears; the first time at its start, when the view model is bound.</summary>
sealed class MotionOnAppear(string name) : Component
{
    bool hasStarted;

    protected override void Start()
    {
        hasStarted = true;
        OnEnable();
    }

    protected override void OnEnable()
    {
        if (hasStarted) Object.GetOrAdd<Animator>().Play(name);
    }
}
