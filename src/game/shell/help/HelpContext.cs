namespace Quillmoor.Shell;

/// <summary>The help: categories that unfold into questions, and questions that unfold into their answers.</summary>
public sealed partial class HelpContext : Context
{
    [EventMethod] public Action? SelectBack;

    public HelpContext(GetHelpResponse help) => HelpContent.AddRange(
        from category in help.helpCategories
        orderby category.priority descending
        select new HelpCategoryContext(category, help.helpTitles));

    [PropertyName] public partial Collection<HelpCategoryContext> HelpContent { get; }
}

/// <summary>A category of the help. Its questions remember whether they were unfolded.</summary>
public sealed partial class HelpCategoryContext : Context
{
    public HelpCategoryContext(HelpCategoryModel category, IEnumerable<HelpTitleModel> allTitles)
    {
        Category = category.categoryText;
        Titles.AddRange(
            from title in allTitles
            where title.categoryId == category.id
            orderby title.priority descending
            select new HelpTitleContext(title));
    }

    [PropertyName] public partial string Category { get; set; } = "";
    [PropertyName] public partial Collection<HelpTitleContext> Titles { get; }

    /// <summary>Whether it is unfolded.</summary>
    [PropertyName] public partial bool IsEnable { get; set; }

    [EventMethod] void OnSelect() => IsEnable = !IsEnable;
}

/// <summary>A question of the help.</summary>
public sealed partial class HelpTitleContext(HelpTitleModel question) : Context
{
    [PropertyName] public partial string Title { get; set; } = question.title;
    [PropertyName] public partial HelpTextContext Answer { get; set; } = new() { Text = FillIn(question.description) };

    /// <summary>Whether the answer shows.</summary>
    [PropertyName] public partial bool IsEnable { get; set; }

    /// <summary>One of the answers names the folder in which the player's files lie.</summary>
    static string FillIn(string answer) =>
        TextStringManager.ReplaceMessage(answer.Replace("<NewLine>", "\n"), Path.GetFullPath(Stage.Current.Platform.Folders.Data));

    [EventMethod] void OnSelect() => IsEnable = !IsEnable;
}

/// <summary>The answer to a question. It may link to the terms, the privacy policy and the contact form.</summary>
public sealed partial class HelpTextContext : Context
{
    [PropertyName] public partial string Text { get; set; } = "";
}
