using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Notes how things stand before the battle, clears the field and uncovers it. A repeated quest starts here again.</summary>
public sealed class IngameStateBriefing(IngameStateManager owner) : IngameState(owner)
{
    protected override void OnEnter(object? argument)
    {
        Hub.CloseMenu();
        Hub.Header.Close();

        if (QuestRun.FromCaches() is not { } run)
        {
            Log.Error($"Quest {Quest.SelectedQuestId} can't be fought: its row, its party or its waves are missing.");
            Hub.BackToHome();
            return;
        }

        Owner.IsDecided = false;
        RememberPlayer(run.Party);
        Owner.Battle.Begin(run);
        Scene.StartCoroutine(Process());
    }

    void RememberPlayer(UserMonsterPartyModel party)
    {
        Owner.BeforeUser = WireJson.Copy(User.User);
        Owner.BeforeUserMonsters = [.. party.userMonsterIds.Select(User.GetUserMonster).OfType<UserMonsterModel>().Select(WireJson.Copy)];
        Owner.BeforeUserStars =
            [.. party.equippedUserStarEvolutionMonsterIds.Select(User.GetUserStar).OfType<UserStarModel>().Select(WireJson.Copy)];
    }

    IEnumerator Process()
    {
        // Should the book not come, at least nobody in the box is greeted as new.
        Owner.NotNewMonsterIds.UnionWith(User.GetUserMonsterList().Select(owned => owned.monsterId));
        yield return new MonsterBookListApi().SendRequest(
            answer => Owner.NotNewMonsterIds.UnionWith(answer.userMonsterBooks.Select(page => page.monsterId)));
        yield return Hub.FadeController.FadeIn();
        Owner.ChangeState(IngameStateType.Setup);
    }
}
