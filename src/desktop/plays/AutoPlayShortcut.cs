using Quillmoor.Api;
using Quillmoor.Screens;
using Quillmoor.Shell;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Desktop;

/// <summary>Straight into a run of auto-play, for tests and measures that are not about the way there. It begins at home.</summary>
static class AutoPlayShortcut
{
    /// <summary>With all the potions that the player holds. Ends as the run starts, before any call of it.</summary>
    public static AutoPlayRun RepeatQuest(this TestGame game, int questId)
    {
        game.Await("the quest", new QuestShowDetailApi { Request = { questId = questId } }.SendRequest());
        Quest.UpdateSelectedQuestId(questId);
        Quest.UpdateQuestSelect(QuestFromType.PartySelect);
        SystemManager.Instance.GoTo(SceneType.Quest);
        game.Do("tap Repeat", "wait 1s", "tap Most if there", "tap Yes");
        return AutoPlayController.Run ?? throw new PlayFailure($"Quest {questId} is not being repeated.");
    }
}
