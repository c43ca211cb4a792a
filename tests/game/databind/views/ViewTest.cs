/*
 * Gives view tests a private stage and a short path from markup to assertions. Show wraps the
 * content in a page, Use writes it into the stage's data folder and installs a view library over
 * that folder, and the loaded page then runs until it has started. Shown, Named and Press read or
 * operate the resulting object tree, so they come after Show.
 */
namespace Quillmoor.Tests;

/// <summary>A stage whose views are those that the test writes.</summary>
public abstract class ViewTest : IDisposable
{
    protected TestStage TestStage { get; } = new();

    string Folder => Directory.CreateDirectory(Path.Combine(TestStage.Folders.Data, "views")).FullName;

    public void Dispose()
    {
        TestStage.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Save(string xml, string name = "Page") => File.WriteAllText(Path.Combine(Folder, name + ViewFiles.Extension), xml);

    protected void Use(string xml)
    {
        Save(xml);
        // A new library is provided after the file is written, so a second Use in one test reads
        // the new markup.
        Stage.Provide(new ViewLibrary([Folder], typeof(ViewTest).Assembly));
    }

    /// <summary>Builds and binds a page with this content, which must have no mistakes, and lets it start.</summary>
    protected SceneObject Show(Context model, string content, string attributes = "")
    {
        Use($"""<View model="{model.GetType().Name}" {attributes}>{content}</View>""");
        var page = Views.Load("Page", model).Object;
        TestStage.Steps();
        Assert.Empty(TestStage.Errors);
        return page;
    }

    /// <summary>
    /// Texts are joined in tree order; inactive elements and those without readable text leave no
    /// gap between the bars.
    /// </summary>
    protected static string Shown(SceneObject root) =>
        string.Join('|', root.SelfAndDescendants().Where(element => element.IsActive).Select(element => element.Get<IReadable>()?.PlainText)
            .OfType<string>());

    protected static SceneObject Named(SceneObject root, string name, int index = 0) =>
        root.SelfAndDescendants().Where(element => element.Name == name).ElementAt(index);

    protected void Press(SceneObject element, int frames = 1)
    {
        var pointer = Stage.Service<Pointer>();
        pointer.Press(element.CanvasRect.Center);
        TestStage.Steps(frames);
        // The centre is read again, so the release follows an element that moved while it was
        // held.
        pointer.Release(element.CanvasRect.Center);
        TestStage.Steps();
    }
}
