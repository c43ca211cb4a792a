namespace Quillmoor.UI;

/// <summary>Plays the climb of the <see cref="IExpContext"/> that it stands in. Hidden or removed, it reports the end at once.</summary>
[Settles(nameof(ExpContext.PlayExp))]
public abstract class UIExpGuage : DataTrigger
{
    Tween? climb;
    Action? arrive;

    protected UIExpGuage() => Path = nameof(ExpContext.PlayExp);

    protected override Delegate Callback => PlayExp;

    protected override void OnInvoke() => throw new NotSupportedException($"{Path} needs its rates.");

    protected override void OnDisable() => Finish();

    void PlayExp(float beforeRate, float afterRate, int afterExp, float duration, Action? done)
    {
        Finish();
        arrive = done;
        if (!Object.IsActive || Context is not ContextBehaviour { BindContext: IExpContext model })
        {
            Finish();
            return;
        }

        int firstLevel = model.Level;
        arrive = (() => model.Exp = afterExp) + done;
        climb = Tween.Float(Object, beforeRate, afterRate, duration, rate => model.ShowFill(firstLevel + (int)rate, rate % 1))
            .OnComplete(Finish);
    }

    void Finish()
    {
        climb?.Kill();
        var arrived = arrive;
        arrive = null;
        climb = null;
        arrived.SafeInvoke();
    }
}

// One for each thing that has levels. What a level takes is asked of the view model.
public sealed class UIMonsterGrowExpGuage : UIExpGuage;
public sealed class UIMonsterExpGuage : UIExpGuage;
public sealed class UIStarExpGuage : UIExpGuage;
public sealed class UIUserExpGuage : UIExpGuage;
