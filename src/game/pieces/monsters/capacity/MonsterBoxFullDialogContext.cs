using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Says that the box is full, or has too little room for all who are to move in, and offers the two ways to make room.</summary>
public sealed partial class MonsterBoxFullDialogContext : Context
{
    [PropertyName] public partial string Text { get; set; } = Texts.Get(User.IsMonsterBoxFull ? MonsterTexts.BoxFull : MonsterTexts.TooLittleRoom);

    [PropertyName] public partial int MonsterCount { get; set; } = User.MonstersWithHatched;
    [PropertyName] public partial int Capacity { get; set; } = User.MonsterBox.GetMonsterBoxCount();

    [EventMethod] void SelectCancel() => Close();

    [EventMethod]
    void SelectMonsterBox()
    {
        Close();
        Hub.GoTo(SceneType.MonsterBox);
    }

    [EventMethod]
    void SelectExpansion()
    {
        Close();
        Hub.OpenMonsterBoxExpansionDialog();
    }
}
