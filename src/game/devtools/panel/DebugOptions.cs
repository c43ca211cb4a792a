/*
 * Holds the options that send recovery and unlocking requests, tune input and wave timing, and
 * reset tips. OnStartup makes the instance, provides it to the stage and hands it to the panel,
 * which finds the members by reflection, those of the class's other part included. The buttons
 * share three helpers: Start runs a request, Report announces its success, and Forget deletes
 * stored preferences.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The debug panel's first tab: what a developer can give to the account, reset or tune. Nothing of it is saved.</summary>
/// <remarks>Apart from <see cref="EvolutionItemIsRanking"/>, the switches only keep their value: no part of the game reads them.</remarks>
public sealed partial class DebugOptions : OptionContainer
{
    const int FieldsOfATipVersion = 3;

    [UnusedByGame] public static DebugOptions Current => Stage.Get<DebugOptions>();

    /// <summary>
    /// The options of this category give no sort, so they share priority 0 and stand in the order
    /// of their source lines; moving one moves its control.
    /// </summary>
    [Option("DebugCommand", "ArticleId")] public int ArticleId { get; set; } = 269546;

    [Option("DebugCommand", "攻略記事を開く")]
    public void OpenWebView()
    {
        if (ArticleId != 0) Hub.OpenArticle(ArticleId);
    }

    [Option("DebugCommand", "ストアレビュー期間無視")] public bool IgnoreLastStoreReviewTime { get; set; }
    [Option("DebugCommand", "バトルログ送信フラグ")] public bool SendBattleLogFlag { get; set; }

    [Option("Egg", "卵を即時回復")] public bool IgnoreEggCastTime { get; set; }
    [Option("Egg", "卵割った時のエフェクトを非表示にする")] public bool IgnoreEggEffect { get; set; }

    [Option("MonsterUI", "スライムを左右反転用ダミー画像に切り替える", 1)] public bool ShowDummyMirrorMonsterOnSlime { get; set; }

    /// <summary>
    /// Changing the number only stores it. It takes effect when the button below passes it on, and
    /// the same holds for DragThreshold.
    /// </summary>
    [Option("PartyEdit D&D", "長押しとみなすフレーム数", 0)] public int LongPressFrameCount { get; set; }

    [Option("PartyEdit D&D", "フレーム数をセット", 1)]
    public void SetDebugFrameCountForLongPress() => DragAndDropContent.SetDebugFrameCountForLongPress(LongPressFrameCount);

    [Option("PartyEdit D&D", "ドラッグしたとみなす距離px", 2)] public int DragThreshold { get; set; }

    [Option("PartyEdit D&D", "ドラッグ判定距離をセット", 3)]
    public void SetDebugDragThreshold() => DragAndDropContent.SetDebugDragThreshold(DragThreshold);

    [Option("Pvp", "Reecover Pvp Energy", 0)]
    public void RecoverPvpEnergy() => Start(new DebugRecoverPvpEnergyApi().SendRequest(_ => Report("PVPのスタミナを回復しました")));

    [Option("Pvp", "Enable Debug Matching", 1)] public bool SelectPvpMatching { get; set; }
    [Option("Pvp", sort: 2)] public int PvpMatchingUserId { get; set; }
    [Option("Pvp", "モンスター詳細表示", 3)] public bool IsMonsterDetailView { get; set; }

    /// <summary>
    /// The setting is one flat comma-separated list in which the first of every three fields names
    /// a version. From "a,b,c,d,e,f" come the keys QuestTutorial-a and QuestTutorial-d. A change to
    /// the number of fields must be matched in FieldsOfATipVersion, or wrong keys are deleted.
    /// </summary>
    [Option("Quest", "初回クリア時Tipsをリセット", 2)]
    public void ResetFirstTips() => Forget(Master.GetOperationConfigString("quest_clear_tutorial_version_info")
        .Split(',')
        .Chunk(FieldsOfATipVersion)
        .Select(version => $"QuestTutorial-{version[0]}"));

    [Option("Quest", "初回イベントTipsをリセット", 3)] public void ResetEventFirstTips() => Forget([TipPages.Events.SeenKey]);
    [Option("Quest", "Show FPS", 4)] public bool ShowFPS { get; set; } = true;

    /// <summary>
    /// The value lives in the hub, not here, so the control shows the current time whenever it is
    /// refreshed, even if something else has set it.
    /// </summary>
    [Option("Quest", "ウェーブ間待ち時間(秒)", 5, Step = 0.1)]
    public double WaveWaitTime
    {
        get => Hub.GetWaveWaitTime();
        set => Hub.SetWaveWaitTime(value);
    }

    [Option("User", "Reecover Energy")]
    public void RecoverEnergy() => Start(new DebugRecoverEnergyApi().SendRequest(_ => Report("スタミナを回復しました")));

    [Option("User", "Unlock Quests")]
    public void UnlockQuests() => Start(new DebugUnlockQuestsApi().SendRequest(_ => Report("クエストを開放しました")));

    [Option("User", "イベントクエスト時間無視")] public bool IgnoreQuestTime { get; set; }
    [Option("User", "パスワードTipsをリセット")] public void ResetPasswordTips() => Forget([TipPages.Password.SeenKey]);

    public static void OnStartup() => DebugPanelContext.Current.AddOptionContainer(Stage.Provide(new DebugOptions()));

    /// <summary>
    /// An option container is a plain object and can't host a coroutine, so the global one does.
    /// </summary>
    static void Start(IEnumerator routine) => GlobalCoroutine.Instance.StartCoroutine(routine);

    static void Report(string success)
    {
        Log.Info(success);
        Hub.AddDebugText(success);
    }

    /// <summary>
    /// The keys may come from a lazy query, which runs in this loop. Saving once after the loop
    /// covers all the deletions.
    /// </summary>
    static void Forget(IEnumerable<string> preferences)
    {
        foreach (string key in preferences) Preferences.DeleteKey(key);
        Preferences.Save();
    }
}
