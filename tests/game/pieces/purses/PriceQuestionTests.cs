using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class PriceQuestionTests : HubTest
{
    [Fact]
    public void The_server_is_told_what_the_question_has_shown_and_not_what_has_become_of_it()
    {
        (long growth, User.LeaderId) = (5, 1);
        var question = Hub.OverContentParent.OpenWindow(new GrowQuestionContext([]) { Growth = () => growth });
        (growth, User.LeaderId) = (6, 2);

        var request = new StarGrowRequest { AskedBy = question };

        Assert.Equal((5L, 1UL), (request.growth!.Value, request.leaderId!.Value));
    }
}
