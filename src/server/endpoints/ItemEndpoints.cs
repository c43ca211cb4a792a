namespace Quillmoor.Server;

/// <summary>Using items.</summary>
sealed class ItemEndpoints(Player player)
{
    ItemTables Tables => player.Content.Items;

    [Post("/item/consume")]
    public ItemConsumeResponse Consume(ItemConsumeRequest request)
    {
        var item = Tables.Items.Find(request.itemId) ?? throw Refusal.Invalid("There is no such item.");
        if (request.amount < 1) throw Refusal.Invalid("At least one item is used.");
        player.Belongings.Take(new Reward(GameObjectType.Item, item.id, request.amount));

        var answer = new ItemUse(player, item, request).Apply();
        answer.user = player.User();
        answer.userItem = player.Items.Find(item.id);
        answer.userStarEvolutionMonsters = [.. player.Stars.Changed];
        answer.changedUserDataList = player.Changes();

        // The item is in the answer already; a used-up row that arrives twice is first removed, then taken for a new one.
        answer.changedUserDataList.userItems = [];
        return answer;
    }
}
