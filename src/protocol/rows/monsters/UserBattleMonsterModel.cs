namespace Quillmoor.Protocol;

/// <summary>What a battle needs to know of an owned monster.</summary>
[Updatable]
public sealed partial class UserBattleMonsterModel
{
    public ulong id;
    public int monsterId;
    public int level;
    public int hp;
    public int bp;
    public int attack;
    public int magicAttack;
    public int magicDefense;
    public int defense;
    public int speed;
    public int nature;
    public int skillLevel;
    public int limitOverMonsterCount;
}
