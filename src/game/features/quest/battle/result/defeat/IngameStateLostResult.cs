using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Comforts the player with advice, and offers another try or the way back.</summary>
public sealed class IngameStateLostResult(IngameStateManager owner) : IngameResultState(owner)
{
    QuestAttempt Lost => Owner.Battle.Attempt;

    protected override void OnEnter(object? argument) => Run(OnProcess());

    IEnumerator OnProcess()
    {
        yield return new UserGetInfoApi().SendConnecting(_ => Hub.UpdateHeader());
        var advice = new IngameLostResultContext
        {
            SelectQuest = () => LeaveForQuests(QuestFromType.IngameResult),
            SelectRetry = OnSelectRetry,
        };
        if (!QuestDeparture.IsFarTooWeak(Lost.Quest, Owner.IngameWaveContext.SelfBP))
            advice.Blame(new Opposition(Lost.Waves.SelectMany(wave => wave.enemies)), Lost.Members);

        // One hint at a time.
        advice.HasSavedSkills = BattleSwitches.SavesSkills && !advice.HasWeakOnes;
        advice.HasSkillScroll = !BattleSwitches.SavesSkills && !advice.HasWeakOnes && HoldsUsefulScroll();
        ShowStep(advice);
        if (AutoPlayController.IsPlaying) OnSelectRetry();
    }

    // A skill level decides much, and no battle power shows it.
    bool HoldsUsefulScroll() => Master.GetItems().Any(item =>
        Master.GetItemEffect(item.itemEffectId) is { effectTarget: ItemEffectTarget.SkillLevel } effect
        && User.GetUserItemByItemId(item.id) is { amount: > 0 }
        && Lost.Members.Any(monster =>
            effect.Suits(item, monster.Species) && monster.skillLevel < Master.GetMaxSkillLevel(monster.Species.skillLevelGroupId)));

    void OnSelectRetry() => LeaveForQuests(QuestFromType.IngameLose);

    void LeaveForQuests(QuestFromType route)
    {
        if (CloseWindow()) QuestScene.ReturnBy(route);
    }
}
