using Quillmoor.Desktop;
using Quillmoor.Server;

namespace Quillmoor.Tests;

public sealed class QuestLandsTests
{
    [Fact]
    public void Every_battle_tune_is_heard_in_some_land()
    {
        using var stage = new TestStage();
        var quests = GameContent.Load(ContentSource.Folder, DateTimeOffset.UnixEpoch).Quests.Quests;
        var tunes = Enum.GetValues<BGMType>().Where(type => $"{type}".StartsWith(nameof(BGMType.Ingame)));
        Assert.Equal(tunes, quests.Select(quest => QuestLands.TuneOf(quest.row)).Distinct().Order());
    }
}
