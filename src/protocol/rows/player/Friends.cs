/*
 * Carries what is shown of other players: a row for the lists, and the monster put on show with
 * its level, stats and individual values. Neither class computes anything.
 */
namespace Quillmoor.Protocol;

/// <summary>Another player, as the friend lists show them.</summary>
[Updatable]
public sealed partial class FriendListUserModel
{
    /// <summary>
    /// Text here, whereas UserModel.id is a ulong, so comparing the two takes a conversion.
    /// </summary>
    public string id = "";
    public string name = "";
    public int rank;
    public int rate;
    public int leaderMonsterId;
    public string lastAccessAt = "";
}

/// <summary>The monster that a player shows to friends.</summary>
public sealed class LeaderMonsterModel
{
    public ulong id;
    public int monsterId;
    public int level;
    public int exp;
    public int hp;
    public int bp;
    public int attack;
    public int magicAttack;
    public int magicDefense;
    public int defense;
    public int speed;
    /// <summary>
    /// The individual values, as in UserMonsterModel.
    /// </summary>
    public int hpUnique;
    public int attackUnique;
    public int magicAttackUnique;
    public int magicDefenseUnique;
    public int defenseUnique;
    public int speedUnique;
    public int nature;
    public int skillLevel;
    public int limitOverMonsterCount;
}
