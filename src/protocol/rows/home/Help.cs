namespace Quillmoor.Protocol;

/// <summary>A chapter of the help.</summary>
[Updatable]
public sealed partial class HelpCategoryModel
{
    public int id;
    public string categoryText = "";
    public int priority;
}

/// <summary>A page of the help.</summary>
[Updatable]
public sealed partial class HelpTitleModel
{
    public int id;
    public int categoryId;
    public string title = "";
    public string description = "";
    public int priority;
}

/// <summary>One page of a story.</summary>
[Updatable]
public sealed partial class StoryModel
{
    public int id;
    public StoryGroup groupId;
    public string iconAssetName = "";
    public string textTag = "";
}
