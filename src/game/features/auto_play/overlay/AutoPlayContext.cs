using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The strip that lies over the game while it plays by itself: how the run stands, and what to read meanwhile.</summary>
public partial class AutoPlayContext : Context
{
    [EventMethod("OnSelectStop")] public Action? SelectStop;
    [EventMethod("OnSelectQuestDrop")] public Action? SelectQuestDrop;
    [EventMethod("OnSelectRanking")] public Action? SelectRanking;
    [EventMethod] public Action? SelectArticle;

    readonly string showRewardKey;

    /// <param name="showRewardKey">The preference that remembers whether the finds are unfolded.</param>
    /// <param name="function">Picks the article behind the help button.</param>
    public AutoPlayContext(string showRewardKey, FunctionIdType function)
    {
        this.showRewardKey = showRewardKey;
        IsShowReward = Preferences.GetBool(showRewardKey);
        PotionAssetName = Master.GetItem(AutoPlayController.PotionItemId)?.iconAssetName ?? "";
        ShowNews(News.HasNewNewsContentStrictly());
        UpdateByUser();

        if (Master.GetFunctionArticle(function) is not { } article) return;
        IsShowArticle = true;
        SelectArticle = () => Hub.OpenArticle(article.articleId);
    }

    [PropertyName] public partial bool IsPlaying { get; set; } = true;
    [PropertyName] public partial string WinText { get; set; } = "";
    [PropertyName] public partial string LoseText { get; set; } = "";
    [PropertyName] public partial string PotionAssetName { get; set; } = "";
    [PropertyName] public partial string PotionCount { get; set; } = "";
    [PropertyName] public partial string MonsterBoxCount { get; set; } = "";

    [PropertyName] public partial int Exp { get; set; }
    [PropertyName] public partial int ExpMax { get; set; }
    [PropertyName] public partial float ExpRate { get; set; }

    /// <summary>What this kind of run calls the energy that its battles cost.</summary>
    [PropertyName] public partial string StaminaText { get; set; } = Texts.Get("STAMINA");
    [PropertyName] public partial int Stamina { get; set; }
    [PropertyName] public partial int StaminaMax { get; set; }
    [PropertyName] public partial float StaminaRate { get; set; }

    /// <summary>Monsters and evolution items, in the order in which they were first found.</summary>
    [PropertyName] public partial Collection<AutoPlayRewardContext> RewardMonsterList { get; }
    [PropertyName] public partial Collection<AutoPlayRewardContext> RewardItemList { get; }
    [PropertyName] public partial bool HasRewards { get; set; }
    [PropertyName] public partial bool IsShowReward { get; set; }
    [PropertyName] public partial string RewardButtonText { get; set; } = Texts.Get("AUTOPLAY_SHOW");

    [PropertyName] public partial bool IsShowRanking { get; set; }
    [PropertyName] public partial string EvolutionItemIcon { get; set; } = "";

    /// <summary>The player's place among those who gather that item, and how many they have.</summary>
    [PropertyName] public partial RankingPlaceContext OwnRanking { get; set; } = new(0, 0);

    [PropertyName] public partial bool HasNewNotification { get; set; }
    [PropertyName] public partial bool IsShowQuestDrop { get; set; }
    [PropertyName] public partial bool IsShowArticle { get; set; }

    public IEnumerable<AutoPlayRewardContext> Rewards => RewardMonsterList.Concat(RewardItemList);

    public void OfferDrops(int questId)
    {
        IsShowQuestDrop = true;
        SelectQuestDrop = () => Hub.OpenQuestDrop(questId);
    }

    public void OfferRanking(int evolutionItemId)
    {
        IsShowRanking = true;
        EvolutionItemIcon = Master.GetEvolutionItem(evolutionItemId)?.iconAssetName ?? "";
        SelectRanking = () => Hub.OpenEvolutionItemRanking(evolutionItemId);
    }

    public void Show(AutoPlayCounts counts)
    {
        WinText = Texts.Format("AUTOPLAY_WIN", counts.Wins);
        LoseText = Texts.Format("AUTOPLAY_LOSE", counts.Losses);
        PotionCount = $"{counts.Potions}/{counts.PotionsAtFirst}";
    }

    public void ShowStamina(int stamina, int maximum)
    {
        StaminaMax = maximum;
        Stamina = stamina;
        StaminaRate = maximum > 0 ? (float)stamina / maximum : 0;
    }

    public void UpdateByUser()
    {
        var player = User.User;
        if (Master.GetPlayerRank(player.rank) is not { } rank) return;
        ExpMax = rank.requiredExpToNext;
        Exp = player.exp;
        ExpRate = rank.RateOf(Exp);
        MonsterBoxCount = User.MonsterBoxUse;
        HasNewNotification = News.HasNewNewsContentWithFlag();
    }

    public void UpdateByRanking(EvolutionItemRankingModel? own)
    {
        int place = own?.ranking ?? 0;
        int amount = own?.amount ?? 0;
        if (place != OwnRanking.Place || amount != OwnRanking.Score) OwnRanking = new(place, amount);
    }

    public void AddAutoPlayReward(EggHatchResultModel[] rewardMonsters, RewardItemModel[] rewardItems)
    {
        foreach (var monster in rewardMonsters.Select(AutoPlayRewardContext.Of).OfType<AutoPlayRewardContext>())
            Collect(RewardMonsterList, monster, 1);
        foreach (var item in rewardItems.Where(reward => reward.IsItem))
        {
            var list = item.Kind == GameObjectType.Item ? RewardItemList : RewardMonsterList;
            Collect(list, AutoPlayRewardContext.Of(item), item.gameObjectAmount);
        }
    }

    void Collect(Collection<AutoPlayRewardContext> list, AutoPlayRewardContext found, int amount)
    {
        var known = list.FirstOrDefault(reward => reward.AssetName == found.AssetName);
        (known ?? found).Add(amount);
        if (known is null) list.Add(found);
        HasRewards = true;
    }

    // The cache's flag is renewed only at a battle's end, and would undo the badge with the next answer.
    void ShowNews(bool hasUnread)
    {
        News.UpdateHasNewNewsContentFlag(hasUnread);
        HasNewNotification = hasUnread;
    }

    [EventMethod]
    protected void OnSelectReward()
    {
        IsShowReward = !IsShowReward;
        Preferences.SaveBool(showRewardKey, IsShowReward);
    }

    [EventMethod] protected void OnSelectNotification() => Hub.StartCoroutine(Hub.OpenNewsDialogFromAutoPlay(ShowNews));

    [EventMethod] protected void SelectDictionary() => Hub.OpenDictionaryPopUpFromAutoPlay();
}
