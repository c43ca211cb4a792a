using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The sum of a run: its counts, its finds and its party. Without a quest's title it has no heading for one.</summary>
public partial class AutoPlayResultContext : Context
{
    const string HideStatusKey = "AutoPlayResultHideStatus";
    const int RewardsInPicture = 12, RewardsInBasket = 3, FewRewards = 4, FramesForPictures = 3;

    public Action? CloseCallback;

    /// <summary>Gets the picture that the player wants to share.</summary>
    public Action<Sprite>? Share;

    /// <summary>Until the player closes it. Battles wait that long.</summary>
    public bool IsShow { get; private set; } = true;

    [PropertyName] public partial string QuestIconAssetName { get; set; } = "";
    [PropertyName] public partial string QuestTitleText { get; set; } = "";
    [PropertyName] public partial int Difficult { get; set; }
    [PropertyName] public partial int Energy { get; set; }

    [PropertyName] public partial string WinText { get; set; } = "";
    [PropertyName] public partial string LoseText { get; set; } = "";
    [PropertyName] public partial string WinRateText { get; set; } = "";
    [PropertyName] public partial string TimeText { get; set; } = "";

    /// <summary>Whether one more battle, which had begun already, follows the panel.</summary>
    [PropertyName] public partial bool IsBattleLeft { get; set; }

    [PropertyName] public partial FormationModel? Formation { get; set; }
    [PropertyName] public partial string FormationLvText { get; set; } = "";
    [PropertyName] public partial Collection<AutoPlayResultMonsterContext> MonsterList { get; }
    [PropertyName] public partial bool HideStatus { get; private set; } = Preferences.GetBool(HideStatusKey);

    /// <summary>The most precious first.</summary>
    [PropertyName] public partial Collection<AutoPlayRewardContext> RewardList { get; }

    /// <summary>As many of them as the shared picture has room for.</summary>
    [PropertyName] public partial Collection<AutoPlayRewardContext> LimitedRewardList { get; }

    /// <summary>The first few, which the picture of the basket shows.</summary>
    [PropertyName] public partial Collection<AutoPlayRewardContext> BestRewardList { get; }
    [PropertyName] public partial bool HasRewards { get; set; }

    /// <summary>So few kinds that they stand large, in one row.</summary>
    [PropertyName] public partial bool HasFewRewards { get; set; }

    /// <summary>In percent, with at most two decimals.</summary>
    public static string FormatWinRate(int wins, int losses) => $"{(wins == 0 ? 0 : 100m * wins / (wins + losses)):0.##}";

    /// <summary>Hours go on counting past a day.</summary>
    public static string FormatTime(int seconds) => $"{seconds / 3600:D2}:{seconds / 60 % 60:D2}:{seconds % 60:D2}";

    /// <summary>The run as it stands now.</summary>
    public void Show(AutoPlayCounts counts, UserMonsterPartyModel party, IEnumerable<AutoPlayRewardContext> rewards)
    {
        WinText = Texts.Format("AUTOPLAY_WIN", counts.Wins);
        LoseText = Texts.Format("AUTOPLAY_LOSE", counts.Losses);
        WinRateText = Texts.Format("AUTOPLAYRESULT_WINRATE", FormatWinRate(counts.Wins, counts.Losses));
        TimeText = Texts.Format("AUTOPLAYRESULT_TIME", FormatTime((int)counts.Seconds));

        var formation = PartyFormation.Of(party);
        Formation = formation.Model;
        FormationLvText = Texts.Format("AUTOPLAYRESULT_FORMATIONLV", formation.Level);
        MonsterList.Refill(party.userMonsterIds.Select(User.GetUserMonster).OfType<UserMonsterModel>()
            .Select(monster => new AutoPlayResultMonsterContext(monster, HideStatus)));
        ShowRewards(AutoPlayRewardContext.Sort(rewards));
    }

    /// <summary>For the picture: the same values and the same cells, and no commands.</summary>
    public AutoPlayResultContext Clone()
    {
        var copy = new AutoPlayResultContext
        {
            QuestIconAssetName = QuestIconAssetName,
            QuestTitleText = QuestTitleText,
            Difficult = Difficult,
            Energy = Energy,
            WinText = WinText,
            LoseText = LoseText,
            WinRateText = WinRateText,
            TimeText = TimeText,
            Formation = Formation,
            FormationLvText = FormationLvText,
            HideStatus = HideStatus,
        };
        copy.MonsterList.AddRange(MonsterList);
        copy.ShowRewards(RewardList);
        return copy;
    }

    void ShowRewards(IEnumerable<AutoPlayRewardContext> sorted)
    {
        RewardList.Refill(sorted);
        LimitedRewardList.Refill(RewardList.Take(RewardsInPicture));
        BestRewardList.Refill(RewardList.Take(RewardsInBasket));
        HasRewards = RewardList.Count > 0;
        HasFewRewards = RewardList.Count <= FewRewards;
    }

    IEnumerator AutoPlayResultShare()
    {
        using var wait = new ConnectingScope();
        var card = Views.Load("AutoPlayResultPicture", Clone(), Hub.ContentParent).Object;
        try
        {
            for (int frame = 0; frame < FramesForPictures; frame++) yield return null;
            if (card.Get<UIScreenshotController>() is { IsDestroyed: false } camera) Share.SafeInvoke(camera.ScreenShot());
        }
        finally
        {
            card.Destroy();
        }
    }

    [EventMethod] protected void OnSelectShare() => Hub.StartCoroutine(AutoPlayResultShare());

    [EventMethod]
    protected void OnSelectHideStatus()
    {
        HideStatus = !HideStatus;
        foreach (var monster in MonsterList) monster.SetStatus(HideStatus);
        Preferences.SaveBool(HideStatusKey, HideStatus);
    }

    [EventMethod]
    protected void OnSelectClose()
    {
        IsShow = false;
        CloseCallback.SafeInvoke();
        Close();
    }
}
