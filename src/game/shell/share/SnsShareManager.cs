namespace Quillmoor.Shell;

/// <summary>Shares a moment the desktop's way: saves a picture of it, says where, and offers words to post with it.</summary>
public sealed class SnsShareManager : Singleton<SnsShareManager>
{
    const string Hashtags = " #quillmoor #クイルモア";

    /// <summary>For token monsters alone: of any other it would be untrue.</summary>
    const string TokenHashtag = " #NFT ";

    /// <summary>
    /// Where the next picture goes: not among the keys, as the player will look for it there. Earlier ones stay where they are.
    /// </summary>
    public static string ImageFile => Enumerable.Range(1, int.MaxValue)
        .Select(number => Path.Combine(Stage.Current.Platform.Folders.Data, "pictures", number == 1 ? "image.png" : $"image-{number}.png"))
        .First(file => !File.Exists(file));

    static string StoreLink => StorePage.PublicLink;

    public void ShareGetMonster(MonsterModel monster) => Share(Boast(monster.GetName()) + (monster.isToken ? TokenHashtag : ""), StoreLink);

    public void ShareGetStar(StarModel star) => Share(Boast(star.GetName()), StoreLink);

    public void ShareGetItem(CommonGameObjectParam item) => Share(Boast(item.Name), StoreLink);

    public void ShareAutoPlayResult(string questTitle, Sprite picture) =>
        Share(Texts.Format(ShellTexts.ShareQuestRun, questTitle), StoreLink, picture);

    public void ShareEventArenaAutoPlayResult(Sprite picture) => Share(Texts.Get(ShellTexts.ShareArenaRun), StoreLink, picture);

    /// <summary>Without a picture, shares the screen as it is.</summary>
    public void Share(string tweetText = "", string url = "", Sprite? picture = null)
    {
        picture ??= CaptureScreen();
        string file = ImageFile;
        try
        {
            SafeFile.Write(file, picture.ToPng());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture to share could not be saved: {error.Message}");
            Hub.OpenErrorDialog(new() { text = Texts.Get("SHARE_FAILED") });
            return;
        }

        Hub.DialogContentParent.OpenWindow(
            new ShareContext { Picture = picture, File = file, Post = $"{tweetText}\n{url}".Trim() });
    }

    static string Boast(string name) => Texts.Format(ShellTexts.ShareMonster, name) + Hashtags;

    static Sprite CaptureScreen()
    {
        Log.Info("Clicked Share Button");
        var aside = Canvas.Current.Layers.SelectMany(layer => layer.AllInChildren<LeftOutOfShares>())
            .Select(mark => mark.Object).Append(Hub.UITouch).ToArray();
        aside.ForEach(thing => thing.Alpha = 0);
        var screen = Renderer.Current.CaptureScreen();
        aside.ForEach(thing => thing.Alpha = 1);
        return screen;
    }
}
