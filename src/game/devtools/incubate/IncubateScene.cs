/*
 * Plays the hatching of one egg and then leads to the main menu. OnSceneEnter attaches the page,
 * waits for the fade, and gives Perform either the argument's values or a fixed egg and monster.
 * Perform fills the page, opens it and starts the animation. From there the page drives the scene
 * through the delegates set in Perform: skipping changes the animation's speed, and OK runs
 * Decide.
 */
namespace Quillmoor.Screens;

/// <summary>What has come out of which incubator.</summary>
public sealed record IncubateSceneArgument(
    int EggRarity, string EggAssetName, ulong UserMonsterIncubatorId, UserMonsterModel UserMonster, MonsterModel Monster);

/// <summary>A hatching as a scene of its own. No screen leads here; without an argument, it shows a stand-in.</summary>
[Scene(SceneType.Incubate)]
public sealed class IncubateScene : SceneBase
{
    const float SkipSpeed = 100;
    const string StandInEgg = "003.png", StandInMonster = "quillura.png";

    readonly IncubateContext page = new();

    public override IEnumerator OnSceneEnter(object? argument)
    {
        Object.AddView(page);
        yield return Hub.FadeController.FadeIn(FadeController.ShortSeconds);
        // The pattern fails on null and on an argument of another type alike, so both end in the
        // fallback. Of the argument, UserMonster and UserMonsterIncubatorId are not used here.
        if (argument is IncubateSceneArgument hatch) Perform(hatch.EggRarity, hatch.EggAssetName, hatch.Monster);
        else Perform(0, StandInEgg, new() { name = "ドラゴン", modelAssetName = StandInMonster, iconAssetName = StandInMonster });
    }

    void Perform(int eggRarity, string eggAssetName, MonsterModel monster)
    {
        SoundManager.Instance.PlaySE(SEType.GetNew);
        page.AssetName = monster.iconAssetName;
        page.MonsterId = monster.id;
        // A null or an empty result from GetName fails the length pattern, and the row's own name
        // field is shown.
        page.Name = monster.GetName() is { Length: > 0 } name ? name : monster.name;
        page.EggRarity = eggRarity;
        page.EggAssetName = eggAssetName;
        page.Rarity = monster.rarity;
        page.IsToken = true;
        page.SelectSkip = () => page.ChangeSpeed(SkipSpeed);
        page.SelectOK = Decide;
        page.Open();
        // The flag goes up only when the view calls back, so Perform returns while the animation
        // is still to be played.
        page.Play(() => page.IsAfterAnimation = true);
    }

    void Decide()
    {
        page.Close();
        Hub.GoTo(SceneType.MainMenu, seconds: FadeController.ShortSeconds);
    }
}

/// <summary>The egg, and who is in it.</summary>
public sealed partial class IncubateContext : Context
{
    [EventMethod] public Action? SelectSkip;
    [EventMethod] public Action? SelectOK;

    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial int MonsterId { get; set; }
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial int EggRarity { get; set; }
    [PropertyName] public partial string EggAssetName { get; set; } = "";
    [PropertyName] public partial int Rarity { get; set; }
    [PropertyName] public partial bool IsToken { get; set; }
    [PropertyName] public partial bool IsAfterAnimation { get; set; }

    [ViewEvent("trgIncubate")] public partial void Play(Action done);
    [ViewEvent("Skip")] public partial void ChangeSpeed(float speed);
}
