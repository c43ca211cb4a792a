namespace Quillmoor.UI;

// Plain windows with a name of their own, by which code can find them.
public sealed class UIGlobalHeader : UIBase;
public sealed class UIHumberger : UIBase;
public sealed class UIIncubate : UIBase;
public sealed class UIIncubateResult : UIBase;
public sealed class UIMonsterBoxList : UIBase;
public sealed class UIMonsterDetail : UIBase;
public sealed class UIMonsterGrow : UIBase;
public sealed class UIMonsterGrowSkillResultText : UIBase;
public sealed class UIMonsterSkillGrowCutIn : UIBase;
public sealed class UIMonsterSkillResult : UIBase;
public sealed class UIQuestDetail : UIBase;
public sealed class UISkillLevelSuccessRates : UIBase;
public sealed class UIStarBoxList : UIBase;
public sealed class UIStarDetail : UIBase;
