namespace Quillmoor.Screens;

/// <summary>The caption over the result of a growth, of a monster or of a star.</summary>
public sealed partial class MonsterGrowResultTextContext : Context
{
    [PropertyName] public partial bool IsSuccess { get; set; }
    [PropertyName] public partial bool IsSpecialSuccess { get; set; }

    /// <summary>It has grown by a berry, which can't fail.</summary>
    [PropertyName] public partial bool IsMeal { get; set; }

    [ViewEvent] public partial void PlaySuccess(Action? done);
    [ViewEvent] public partial void PlaySpecialSuccess(Action? done);

    /// <summary>Once it is open. The caption stays when it has played.</summary>
    public IWait Play(MonsterGrowSuccessType successType)
    {
        bool isDone = false;
        IsSpecialSuccess = successType == MonsterGrowSuccessType.GreatSuccess;
        IsSuccess = !IsSpecialSuccess;
        if (IsSpecialSuccess) PlaySpecialSuccess(() => isDone = true);
        else PlaySuccess(() => isDone = true);
        return new WaitUntil(() => isDone);
    }
}
