using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>An egg that the server has laid, with something inside.</summary>
public sealed record FilledEgg(UserEggModel Row, EggModel Shell, DateTime ReadyAt)
{
    /// <summary>As reports and hatch results name it.</summary>
    public int Id => unchecked((int)Row.id);

    public bool IsOfTheTree => Row.eggType == UserEggType.HATCH_NORMAL;

    /// <summary>The server counts the field's nests from 0, without the tree's.</summary>
    public int Place => Row.eggType == UserEggType.HATCH_COUNT ? Row.placeIndex + EggField.MaxUserEggsCount : Row.placeIndex;

    public bool IsToken => Row.userTokenMonsterId > 0;

    public RewardItemModel? Reward => IsToken ? null : Master.GetRewardItem(Row.rewardItemId);

    public bool HoldsMonster => IsToken || Reward?.Monster is not null;

    public int Gold => Reward is { Kind: GameObjectType.Gold } gold ? gold.gameObjectAmount : 0;
}

/// <summary>The server's eggs as it has last listed them, and which of them were opened during this visit.</summary>
sealed class FilledEggs
{
    readonly HashSet<int> hatchedUserEggId = [];
    readonly Dictionary<int, int> userEggIdToMonsterIdForHatchedTokenMonster = [];
    FilledEgg[] userEggs = [];

    public void Receive(UserEggModel[] rows, EggHatchResultModel[] results)
    {
        userEggs =
        [
            .. from row in rows
               let shell = Master.GetEgg(row.eggId)
               where shell is not null
               select new FilledEgg(row, shell, WireTime.Parse(row.endIncubateAt) ?? DateTime.MinValue),
        ];
        foreach (var result in results)
        {
            if (result.monster is { id: not 0 } token) userEggIdToMonsterIdForHatchedTokenMonster.TryAdd(result.userEggId, token.id);
        }
    }

    public FilledEgg? ReadyIn(int place)
    {
        foreach (var egg in userEggs)
        {
            if (egg.Place == place && egg.ReadyAt < Time.UtcNow && !hatchedUserEggId.Contains(egg.Id)) return egg;
        }
        return null;
    }

    public void Open(FilledEgg egg) => hatchedUserEggId.Add(egg.Id);

    public void PutBack(FilledEgg egg) => hatchedUserEggId.Remove(egg.Id);

    /// <summary>False once it lies in its nest again, because the server has not taken its hatch.</summary>
    public bool IsOpen(FilledEgg egg) => hatchedUserEggId.Contains(egg.Id);

    /// <summary>Whether the server has named it in its last list. It does so once more as the tree's egg hatches.</summary>
    public bool IsListed(FilledEgg egg) => Array.Exists(userEggs, other => other.Id == egg.Id);

    /// <summary>The egg as the server describes it now, if it still does.</summary>
    public FilledEgg Latest(FilledEgg egg) => Array.Find(userEggs, other => other.Id == egg.Id) ?? egg;

    public MonsterModel? MonsterIn(FilledEgg egg) =>
        egg.IsToken ? Master.GetMonster(userEggIdToMonsterIdForHatchedTokenMonster.GetValueOrDefault(egg.Id)) : egg.Reward?.Monster;
}
