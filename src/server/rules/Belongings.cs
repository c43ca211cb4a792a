/*
 * Gains and payments pass through here, so the limits on holdings are kept in one place. Give
 * sends monsters, stars, experience and gacha tickets to the parts of the player that handle them,
 * and books the rest on a stock. Take checks the price against Count before it changes anything,
 * then lowers a stock or spends gems. Both end in Add, which writes through the reference that
 * StockOf finds, except that gem prices go to SpendGems.
 */
namespace Quillmoor.Server;

/// <summary>The one way by which a player gains anything, or pays anything but monsters.</summary>
sealed class Belongings(Player player)
{
    const int Most = 999_999_999;

    Profile Profile => player.Profile;

    /// <summary>
    /// A thing without a row counts as 0, and no row is created by asking. Monsters and stars are
    /// counted by rows, which StockOf cannot lower.
    /// </summary>
    public int Count(GameObjectType kind, int id = 0) => kind switch
    {
        GameObjectType.Gold => Profile.gold,
        GameObjectType.Gem => Profile.gems.GetGemCountFor(id),
        GameObjectType.Item => player.Items.Find(id)?.amount ?? 0,
        GameObjectType.EvolutionItem => player.EvolutionItems.Find(id)?.amount ?? 0,
        GameObjectType.GachaTicketItem => player.Tickets.Find(id)?.count ?? 0,
        GameObjectType.Monster => player.Monsters.Count(monster => monster.monsterId == id),
        GameObjectType.Star => player.Stars.Count(star => star.starEvolutionMonsterId == id),
        _ => throw new ArgumentException($"{kind} is nothing that a player holds.", nameof(kind)),
    };

    /// <summary>A full box does not stop it: whoever must mind the box asks before.</summary>
    /// <returns>The monster that was born, if the reward is one.</returns>
    public UserMonsterModel? Give(Reward reward)
    {
        switch (reward.Kind)
        {
            case GameObjectType.Monster:
                // ToList makes each Add run; LastOrDefault on the lazy sequence might evaluate
                // just the last. An amount of 0 gives null.
                return Enumerable.Range(0, reward.Amount).Select(_ => player.Box.Add(reward.Id)).ToList().LastOrDefault();
            case GameObjectType.Star:
                for (int given = 0; given < reward.Amount; given++) new StarBox(player).Add(reward.Id);
                break;
            case GameObjectType.UserExp:
                player.Ranks.Gain(reward.Amount);
                break;
            case GameObjectType.GachaTicket:
                // Such a ticket is drawn as it leaves the present box, where the player sees the show.
                player.PresentBox.Send(reward, player.Texts.Get("PRESENT_TICKET"), keeps: null);
                break;
            default:
                Add(reward.Kind, reward.Id, reward.Amount);
                break;
        }
        return null;
    }

    /// <summary>Free gems are spent before paid ones.</summary>
    /// <param name="agreedPaidGems">The most of these that the player has agreed to; null if nobody knows.</param>
    public void Take(Reward price, int? agreedPaidGems = null)
    {
        // This check is what keeps a stock from going below zero, since Add has no lower bound.
        if (Count(price.Kind, price.Id) < price.Amount) throw Refusal.Notify(ShortageCode(price.Kind), $"This takes {price}.");
        if (price.Kind == GameObjectType.Gem) SpendGems(price, agreedPaidGems);
        else Add(price.Kind, price.Id, -price.Amount);
    }

    public ConsumedGemsModel GemsLeft() => new()
    {
        free = Profile.gems.freeGemCount,
        paidIos = Profile.gems.paidIosGemCount,
        paidAndroid = Profile.gems.paidAndroidGemCount,
        paidApppay = Profile.gems.paidApppayGemCount,
    };

    static int ShortageCode(GameObjectType kind) => kind switch
    {
        GameObjectType.Gold => ServerErrorCode.NotEnoughGold,
        GameObjectType.Gem => ServerErrorCode.NotEnoughGems,
        _ => ServerErrorCode.NotEnoughItems,
    };

    /// <summary>
    /// With a price of 50 of which 30 are owed in paid gems, 20 leave the free ones; a first purse
    /// of 10 then pays 10, and the second pays the other 20.
    /// </summary>
    void SpendGems(Reward price, int? agreedPaidGems)
    {
        int owed = Profile.gems.GetPaidGemCountIn(price.Amount, price.Id);
        // A comparison with null is false, so an unknown agreement lets the payment through. It
        // stands before the first subtraction, so a refusal costs nothing.
        if (owed > agreedPaidGems) throw Refusal.Invalid("The player was told that it takes fewer paid gems.");
        Profile.gems.freeGemCount -= price.Amount - owed;
        Spend(ref Profile.gems.paidAndroidGemCount, ref owed);
        Spend(ref Profile.gems.paidApppayGemCount, ref owed);
    }

    /// <summary>
    /// Pays what the purse can and leaves the rest in owed for the next purse.
    /// </summary>
    static void Spend(ref int purse, ref int owed)
    {
        int paid = Math.Min(purse, owed);
        purse -= paid;
        owed -= paid;
    }

    void Add(GameObjectType kind, int id, int amount)
    {
        ref int stock = ref StockOf(kind, id);
        // The sum is made as a long, so it cannot overflow before it is capped: 999,999,990 plus
        // 20 becomes 999,999,999.
        stock = (int)Math.Min(Most, (long)stock + amount);
    }

    /// <summary>
    /// Returns the field itself, not a copy, so that Add changes the holding in place. A missing
    /// row is added first.
    /// </summary>
    ref int StockOf(GameObjectType kind, int id)
    {
        int userId = (int)player.Id;
        switch (kind)
        {
            case GameObjectType.Gold:
                return ref Profile.gold;
            // This must come before the plain gem case, which takes gems of any other id as free
            // ones.
            case GameObjectType.Gem when id == GemModel.PAID_GEM_ID:
                return ref Profile.gems.paidAndroidGemCount;
            case GameObjectType.Gem:
                return ref Profile.gems.freeGemCount;
            case GameObjectType.Item:
                return ref player.Items.FindOrAdd(id, () => new() { id = id, userId = userId, itemId = id }).amount;
            case GameObjectType.EvolutionItem:
                return ref player.EvolutionItems.FindOrAdd(id, () => new() { id = id, userId = userId, evolutionItemId = id }).amount;
            case GameObjectType.GachaTicketItem:
                return ref player.Tickets.FindOrAdd(id, () => new() { id = id }).count;
            default:
                throw new ArgumentException($"{kind} is nothing that a player holds.", nameof(kind));
        }
    }
}
