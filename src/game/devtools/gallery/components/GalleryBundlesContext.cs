/*
 * Picks one picture name from each folder, moving along the names as the step grows. The base
 * constructor already calls Fill, but Fill leaves all names alone until the asset bundles are
 * initialised. OpenStore therefore runs the setup and fills again, and later steps fill as usual.
 */
namespace Quillmoor.Screens;

/// <summary>The name of a picture from each folder of the file store.</summary>
public sealed partial class GalleryBundlesContext : GallerySteppingContext
{
    /// <summary>The store's lists are there, so pictures can be asked for.</summary>
    [PropertyName] public partial bool IsStoreOpen { get; private set; }

    [PropertyName] public partial string Banner { get; set; }
    [PropertyName] public partial string Dungeon { get; set; }
    [PropertyName] public partial string Egg { get; set; }
    [PropertyName] public partial string Quill { get; set; }
    [PropertyName] public partial string EvolutionItem { get; set; }
    [PropertyName] public partial string Gacha { get; set; }
    [PropertyName] public partial string Ticket { get; set; }
    [PropertyName] public partial string Guide { get; set; }
    [PropertyName] public partial string Item { get; set; }
    [PropertyName] public partial string LoginBonus { get; set; }
    [PropertyName] public partial string Monster { get; set; }
    [PropertyName] public partial string Arena { get; set; }
    [PropertyName] public partial string Reward { get; set; }
    [PropertyName] public partial string Skill { get; set; }
    [PropertyName] public partial string Story { get; set; }
    [PropertyName] public partial string Tutorial { get; set; }
    [PropertyName] public partial string Field { get; set; }
    [PropertyName] public partial string Present { get; set; }
    [PropertyName] public partial string StoreAddress { get; set; }
    [PropertyName] public partial string WebAddress { get; set; }

    public void OpenStore() => GlobalCoroutine.Instance.StartCoroutine(Opening());

    protected override void Fill()
    {
        // Without this check the first Fill, which runs during construction, would ask for names
        // before the setup in Opening has run.
        if (!AssetBundleManager.IsInitialized()) return;
        Banner = From("banners");
        Dungeon = From("dungeons");
        Egg = From("eggs");
        Quill = From("quill");
        EvolutionItem = From("evolutionitems");
        Gacha = From("gacha");
        Ticket = From("tickets");
        Item = From("items");
        Guide = From("interactivetutorials");
        LoginBonus = From("loginbonus");
        Monster = From("monsters");
        Arena = From("pvp");
        Reward = From("quest");
        Skill = From("skill");
        Story = From("stories");
        Tutorial = From("tutorial");
        Field = OneOf("meadow_back", "forest_back");
        // The folder is put back in front of the name here, unlike in the other properties. With
        // no names in the folder the value is just "presents/".
        Present = "presents/" + From("presents");
        // Monster must already hold this step's name, so this line has to stay below its
        // assignment.
        StoreAddress = $"{NetworkManager.Instance.Asset}monster/256/{Monster}.png";
        WebAddress = $"{NetworkManager.Instance.Asset}news/{OneOf("welcome", "festival")}.png";
    }

    /// <summary>
    /// The pattern demands at least one name, because OneOf takes the step modulo the number of
    /// choices and would divide by zero on an empty list. With three names, step 4 gives the
    /// second.
    /// </summary>
    string From(string folder) => Pictures.NamesIn(folder + "/") is [_, ..] names ? OneOf(names) : "";

    IEnumerator Opening()
    {
        yield return AssetBundleManager.Setup(Setting.Current);
        Fill();
        // Set after Fill, so whoever reacts to the change finds the names in place. It asks the
        // manager again, and so stays false if the setup ended without initialising.
        IsStoreOpen = AssetBundleManager.IsInitialized();
    }
}
