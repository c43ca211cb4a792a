namespace Quillmoor.Screens;

/// <summary>The keys of the texts about what a quest can give.</summary>
[TextKey]
static class RewardTexts
{
    public const string MayJoin = "QUEST_TEXT33";
    public const string GuestMonsters = "QUEST_TEXT42";
    public const string CampaignIncluded = "QUEST_CAMPAIGN_INCLUDED";
}
