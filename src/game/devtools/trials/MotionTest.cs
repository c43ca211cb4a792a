namespace Quillmoor.Screens;

/// <summary>Plays a skill's timeline on one monster, alone on the field and without any effects to deliver.</summary>
public sealed class MotionTest : ToolPage<MotionTestContext>
{
    const string MonsterAssetName = "koeda.png";

    protected override IEnumerator Load()
    {
        Page.Field.BackgroundImage = "meadow_back";
        Page.Field.ForegroundImage = "meadow_front";
        var battle = BattleContext.Create();
        var controller = new BattleVisualController(battle, Page.Field.GetHolder());
        controller.SetFormation(BattleSide.Player, formation: null);
        controller.SetFormation(BattleSide.Enemy, formation: null);

        var monster = new MonsterModel { iconAssetName = MonsterAssetName, modelAssetName = MonsterAssetName };
        var unit = battle.AddCharacter(BattleSide.Player, waveNo: 0, formationId: 1, formationIndex: 0, monster, level: 1, null);
        controller.CreateMonster(new MonsterViewContext(), unit);

        Page.Timeline = new(Caches.Master.Skills.Select(skill => skill.performanceType).Where(name => name != "").Distinct());
        Page.SelectPlay = () => StartCoroutine(Play(controller, unit, Page.Timeline.Selected));
        Page.IsReady = true;
        yield break;
    }

    IEnumerator Play(BattleVisualController controller, BattleCharacter unit, string timeline)
    {
        Page.IsReady = false;
        yield return controller.PlaySkill(timeline, unit.BattleId, []);
        Page.IsReady = true;
    }
}

/// <summary>A battlefield, and the choice of what to play on it.</summary>
public sealed partial class MotionTestContext : ToolPageContext
{
    [EventMethod] public Action? SelectPlay;

    [PropertyName] public partial DropdownContext? Timeline { get; set; }
    [PropertyName] public partial BattleFieldContext Field { get; set; } = new();
}
