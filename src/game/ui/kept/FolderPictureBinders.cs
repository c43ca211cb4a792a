namespace Quillmoor.UI;

/// <summary>Shows the downloaded picture of one folder that the value names, with or without an extension.</summary>
public abstract class UIImageAssetBinder(string folder) : PictureBinder
{
    protected override string PictureFor(string value) => folder + System.IO.Path.GetFileName(value);

    protected void TakePictureSize() => Loader.Shown += _ => Object.Get<Image>()?.SetNativeSize();
}

/// <summary>A picture of one folder, whose element takes the picture's own size.</summary>
public abstract class UIImageBinder(string folder) : UIImageAssetBinder(folder)
{
    protected override void OnStart() => TakePictureSize();
}

/// <summary>A picture of one folder, which stays until another is named.</summary>
public abstract class UISpriteAssetBinder(string folder) : UIImageAssetBinder(folder)
{
    protected override bool IgnoresEmpty => true;
}

/// <summary>A picture at its own size, which stays until another is named.</summary>
public abstract class UIScalableImageAssetBinder(string folder) : UISpriteAssetBinder(folder)
{
    protected override void OnStart() => TakePictureSize();
}

public sealed class UIBannerImageBinder() : UIImageAssetBinder("banners/");
public sealed class UIDungeonImageBinder() : UIImageAssetBinder("dungeons/");
public sealed class UIEggBinder() : UIImageAssetBinder("eggs/");
public sealed class UIQuillBinder() : UIImageAssetBinder("quill/");
public sealed class UIEvolutionItemBinder() : UIImageAssetBinder("evolutionitems/");
public sealed class UIGachaBannerImageBinder() : UIImageAssetBinder("gacha/");
public sealed class UIGachaTicketBinder() : UIImageAssetBinder("tickets/");
public sealed class UIInteractiveTutorialIconBinder() : UIImageAssetBinder("interactiveTutorials/");
public sealed class UIItemBinder() : UIImageAssetBinder("items/");
public sealed class UILoginBonusBinder() : UIImageAssetBinder("loginbonus/");
public sealed class UIMonsterBinder() : UIImageAssetBinder("monsters/");
public sealed class UIPvPBannerImageBinder() : UIImageAssetBinder("pvp/");
public sealed class UIQuestImageBinder() : UIImageAssetBinder("quests/");
public sealed class UISkillImageIconBinder() : UIImageAssetBinder("skill/");
public sealed class UIStarBinder() : UIImageAssetBinder("stars/");
public sealed class UIStarIconBinder() : UIImageAssetBinder("icons/stars/");
public sealed class UIStoryBinder() : UIImageAssetBinder("stories/");
public sealed class UITutorialImageBinder() : UIImageAssetBinder("tutorial/");

// "quest" holds the tables of rewards, "quests" the quests' faces.
public sealed class UIQuestRewardImageBinder() : UIImageBinder("quest/");
public sealed class UIPvPRewardImageBinder() : UIScalableImageAssetBinder("pvp/");
