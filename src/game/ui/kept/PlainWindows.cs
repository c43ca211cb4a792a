/*
 * Declares window types that add no members to UIBase, so their behaviour is all inherited and
 * only the type tells one from another. A change to UIBase therefore reaches every one of them,
 * and since they are sealed, none can be derived from another.
 */
namespace Quillmoor.UI;

// Plain windows with a name of their own, by which code can find them.
[UnusedByGame]
public sealed class UIGlobalHeader : UIBase;
public sealed class UIHumberger : UIBase;
public sealed class UIIncubate : UIBase;
[UnusedByGame]
public sealed class UIIncubateResult : UIBase;
[UnusedByGame]
public sealed class UIMonsterBoxList : UIBase;
public sealed class UIMonsterDetail : UIBase;
[UnusedByGame]
public sealed class UIMonsterGrow : UIBase;
[UnusedByGame]
public sealed class UIMonsterGrowSkillResultText : UIBase;
[UnusedByGame]
public sealed class UIMonsterSkillGrowCutIn : UIBase;
[UnusedByGame]
public sealed class UIMonsterSkillResult : UIBase;
public sealed class UIQuestDetail : UIBase;
[UnusedByGame]
public sealed class UISkillLevelSuccessRates : UIBase;
[UnusedByGame]
public sealed class UIStarBoxList : UIBase;
[UnusedByGame]
public sealed class UIStarDetail : UIBase;
