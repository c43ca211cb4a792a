namespace Quillmoor.Protocol;

/// <summary>A stretch of time that includes its start and not its end. Rows differ in what they make of a bound that is not set.</summary>
public readonly record struct Period(DateTime? Start, DateTime? End)
{
    public static Period Of(string startAt, string endAt) => new(WireTime.Parse(startAt), WireTime.Parse(endAt));

    /// <summary>Never open unless both bounds are set.</summary>
    public bool Contains(DateTime now) => Start <= now && now < End;

    /// <summary>Always open unless both bounds are set.</summary>
    public bool IsUndatedOrContains(DateTime now) => Start is null || End is null || Contains(now);

    /// <summary>An outer bound that isn't set holds nothing back.</summary>
    public bool LiesWithin(Period outer) => (outer.Start is null || Start >= outer.Start) && (outer.End is null || End <= outer.End);

    /// <summary>Each bound that is set holds by itself.</summary>
    public bool HasBegunAndNotEnded(DateTime now) => (Start is null || Start <= now) && (End is null || now < End);
}
