/*
 * Holds one stat's part of the filter dialog: the inherited switches for the number of monsters,
 * plus a percentage picked from a list. SelectAmount builds that list from the master data. A pick
 * and a loaded filter both go through Configure, so the number and its shown text change together.
 */
namespace Quillmoor.Screens;

/// <summary>The group of a stat that a passive skill can raise: for how many monsters, and by how much.</summary>
public sealed partial class FilterStatUpContext(AmountType type) : FilterTargetsContext
{
    [PropertyName] public partial string AmountNumText { get; set; } = Describe(0);

    /// <summary>In percent; 0 for any.</summary>
    public int AmountNum { get; private set; }

    (EffectType Effect, string Title) Amounts => type switch
    {
        AmountType.SpeedUp => (EffectType.SpeedUp, Texts.Get("FILTER_SPEED_UP_MAG_TITLE")),
        AmountType.PhysicalAtk => (EffectType.AttackUp, Texts.Get("FILTER_PHYSICAL_ATK_MAG_TITLE")),
        AmountType.PhysicalDef => (EffectType.DefenseUp, Texts.Get("FILTER_PHYSICAL_DEF_MAG_TITLE")),
        AmountType.MagicAtk => (EffectType.MagicAttackUp, Texts.Get("FILTER_MAGIC_ATK_MAG_TITLE")),
        AmountType.MagicDef => (EffectType.MagicDefenseUp, Texts.Get("FILTER_MAGIC_DEF_MAG_TITLE")),
    };

    public void Configure(TargetNumFlag targets, int amountNum)
    {
        Targets = targets;
        AmountNum = amountNum;
        AmountNumText = Describe(amountNum);
    }

    /// <summary>
    /// Zero means that no amount was chosen, so it reads as the FILTER_ALL text, while 15 reads
    /// "15%".
    /// </summary>
    static string Describe(int percent) => percent == 0 ? Texts.Get("FILTER_ALL") : $"{percent}%";

    [EventMethod]
    void SelectAmount()
    {
        var (effect, title) = Amounts;
        // Zero goes in front of the known magnitudes so that the player can drop the amount again.
        // A pick passes the current Targets back in, which leaves the switches as they were.
        var choices = Caches.Master.GetPassiveSkillEffectMagnitudes(effect).Prepend(0).Select(percent => new SelectItemContext
        {
            Text = Describe(percent),
            IsCheck = percent == AmountNum,
            OnSelectEvent = () => Configure(Targets, percent),
        });
        Hub.OpenSelectItemList(title, choices, opener: this);
    }
}
