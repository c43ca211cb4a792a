using System.Collections;
using Quillmoor.Api;
using Quillmoor.Core;
using Quillmoor.Protocol;
using Quillmoor.Screens;
using Quillmoor.Shell;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Desktop;

/// <summary>Straight into a quest's battle, for plays and measures that are not about the way there. It needs an account.</summary>
static class QuestShortcut
{
    /// <summary>Fetches what a battle needs of the title and the login, unless those have been passed.</summary>
    public static void LogInQuickly(this TestGame game)
    {
        if (User.User.id == 0) game.Await("the login", DeveloperTools.SkipTitle());
    }

    /// <summary>Ends when the scene stands, behind its cover.</summary>
    public static IngameStateManager StartQuest(this TestGame game, int questId, int partyNumber = 1)
    {
        game.LogInQuickly();
        game.Await("the party", new MonsterPartyListApi { Request = { partyType = $"{(int)MonsterPartyType.Quest}" } }.SendRequest());
        var party = User.GetUserMonsterPartyByTypeAndPartyNumber(MonsterPartyType.Quest, partyNumber)
            ?? throw new PlayFailure($"The player has no party {partyNumber}.");

        var start = new QuestStartQuestApi { Request = { questId = questId, userMonsterPartyId = party.id } };
        game.Await("the quest", new QuestShowDetailApi { Request = { questId = questId } }.SendRequest());
        game.Await("its start", start.SendRequest());
        if (!start.Succeeded) throw new PlayFailure($"The server does not start quest {questId}.");

        Quest.SelectedDungeonId = Quest.GetQuest(questId)?.dungeonId ?? 0;
        Quest.UpdateSelectedQuestId(questId);
        Quest.UpdateSelectedMosnterPartyId(party.id);
        return game.GoToBattle(SceneType.Ingame, () => (SceneLoader.Current as IngameScene)?.Manager);
    }

    /// <summary>The same for the quest that opens the next dungeon, with everything before it cleared.</summary>
    public static void StartLastQuestOf(this TestGame game, int dungeonId)
    {
        var quests = game.Server.Content.Quests;
        int questId = quests.QuestsOf(quests.Dungeons[dungeonId].row.id).Last().row.id;
        game.Server.Player.ClearRoadBefore(questId);
        game.StartQuest(questId);
    }

    /// <summary>Enters a battle's scene, and gives its manager as soon as that stands.</summary>
    public static T GoToBattle<T>(this TestGame game, SceneType scene, Func<T?> managerOnScreen) where T : class
    {
        var before = managerOnScreen();
        var manager = before;
        SystemManager.Instance.GoTo(scene);
        game.WaitUntil("the battlefield", () => (manager = managerOnScreen()) is not null && manager != before);
        return manager!; // just waited for
    }

    /// <summary>Says yes to every skill, until the quest is won or lost.</summary>
    /// <param name="step">Plays one frame.</param>
    public static void FightToTheEnd(this IngameStateManager scene, Action step)
    {
        while (!scene.IsDecided)
        {
            scene.IngameWaveContext.SkillConfirm.Answered.SafeInvoke(true);
            step();
        }
    }

    /// <summary>A whole quest, through the log, the gauges, a new rank, hatching eggs and the rewards, to the list of quests.</summary>
    public static void FightAndLeave(this TestGame game, int questId)
    {
        game.Server.Player.SetStamina(99);
        game.StartQuest(questId).FightToTheEnd(() => game.Steps());
        game.WaitUntil("the list of quests", () =>
        {
            game.Do("wait 1s", "tap #OK if there", "tap #NEXT if there", "tap #INGAME_TEXT6 if there");
            game.Do("tap NextPage if there", "tap Close if there"); // a tip
            return SceneLoader.Current is not IngameScene && !SystemManager.Instance.FadeController.IsCovering;
        });
    }

    public static void Await(this TestGame game, string what, IEnumerator routine)
    {
        var running = GlobalCoroutine.Instance.StartCoroutine(routine);
        game.WaitUntil(what, () => running.IsDone);
    }
}
