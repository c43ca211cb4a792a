namespace Quillmoor.Protocol;

/// <summary>The steps of a step-up gacha, and the one the player has reached.</summary>
[Updatable]
public sealed partial class StepUpModel
{
    public int userCount;
    public int maxCount;
    public StepUpCountModel[] stepupCounts = [];
}

/// <summary>One step, with what it promises.</summary>
[Updatable]
public sealed partial class StepUpCountModel
{
    public int stepupCount;
    public string descriptionJP = "";
    public string descriptionEN = "";
    public StepUpContentModel[] contents = [];
}

/// <summary>Something that a step can give.</summary>
[Updatable]
public sealed partial class StepUpContentModel : CommonGameObjectParam;

/// <summary>The chances within one step.</summary>
[Updatable]
public sealed partial class StepUpPercentageModel
{
    public int stepupCount;
    public string descriptionJP = "";
    public string descriptionEN = "";
    public StepUpPercentageContentModel[] gachaContentGroupPercentages = [];
}

/// <summary>The chance of one content of a step.</summary>
[Updatable]
public sealed partial class StepUpPercentageContentModel
{
    public ulong gachaStepupContentId;
    public double gachaStepupContentPercentage;
}
