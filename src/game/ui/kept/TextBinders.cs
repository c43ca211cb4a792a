using System.Globalization;

namespace Quillmoor.DataBind;

/// <summary>Shows any value as a text, alone or as argument 0 of a format.</summary>
public class RichTextBinder : Binder
{
    /// <summary>The one on its own element, unless another is given.</summary>
    public Label? Text { get; set; }

    public string Format { get; set; } = "";

    protected override void OnStart() => Text ??= Object.Get<Label>();

    protected override void OnValueChanged(object? value) =>
        Text?.Text = string.Format(CultureInfo.InvariantCulture, Format == "" ? "{0}" : Format, value);
}

/// <summary>Shows a date in its short form.</summary>
public sealed class DateTimeRichTextBinder : RichTextBinder
{
    protected override void OnValueChanged(object? value) =>
        base.OnValueChanged((value as DateTime?)?.ToString("d", CultureInfo.CurrentCulture));
}

/// <summary>Shows a span of time as hours, minutes and seconds. Whole days are left out.</summary>
public abstract class DurationBinder<T> : Binder<T>
{
    public string HourFormat { get; set; } = "{0}h";
    public string MinuteFormat { get; set; } = "{0}m";
    public string SecondFormat { get; set; } = "{0}s";
    public string EndText { get; set; } = "";

    protected void Show(TimeSpan span, bool hours, bool minutes) => Object.Get<Label>()?.Text =
        (hours ? Part(HourFormat, span.Hours) : "")
        + (hours || minutes ? Part(MinuteFormat, span.Minutes) : "")
        + Part(SecondFormat, span.Seconds);

    protected void ShowEnd() => Object.Get<Label>()?.Text = EndText;

    static string Part(string format, int amount) => string.Format(CultureInfo.InvariantCulture, format, amount);
}

/// <summary>Shows a span once, always with its hours.</summary>
public sealed class TimeSpanBinder : DurationBinder<TimeSpan>
{
    protected override void OnValueChanged(TimeSpan value)
    {
        if (value.TotalSeconds <= -1) ShowEnd();
        else Show(value, hours: true, minutes: true);
    }
}

/// <summary>Counts down to a moment that is given in ticks, UTC.</summary>
public sealed class TimeCountDownBinder : DurationBinder<ulong>, IUpdate
{
    long end;
    long? shownSeconds;

    public void Update()
    {
        long seconds = Math.Max(0, (end - Time.UtcNow.Ticks) / TimeSpan.TicksPerSecond);
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        var left = TimeSpan.FromSeconds(seconds);
        if (seconds == 0) ShowEnd();
        else Show(left, left.Hours > 0, left.Minutes > 0);
    }

    protected override void OnValueChanged(ulong value)
    {
        end = (long)value;
        Update();
    }
}
