namespace Quillmoor.Screens;

public abstract partial class GrowContext
{
    const int HighestCommonRarity = 3;

    enum BulkChoice { None, AllElement, SameElement, SameLv1, SameAll }

    [PropertyName] public partial bool IsSelectedAllElement { get; set; }
    [PropertyName] public partial bool IsSelectedSameElement { get; set; }
    [PropertyName] public partial bool IsSelectedSameLv1 { get; set; }
    [PropertyName] public partial bool IsSelectedSameAll { get; set; }

    // Token monsters are too precious for "choose all".
    static bool IsCommon(MonsterMaterialContext cell) => cell.Rarity <= HighestCommonRarity && !cell.Monster.isToken;

    string WhyNobody(bool isEnough)
    {
        if (isEnough) return CanGrow ? MonsterTexts.EnoughMaterials : HintKey;
        if (IsNobodySpare) return "GROW_HINT_NOBODY_SPARE";
        return IsActiveSameMonsterTab || List.IsEmpty ? "GROW_HINT_NO_KIN_FITS" : "GROW_HINT_NOBODY_FITS";
    }

    void ShowBulkChoice(BulkChoice bulk)
    {
        IsSelectedAllElement = bulk == BulkChoice.AllElement;
        IsSelectedSameElement = bulk == BulkChoice.SameElement;
        IsSelectedSameLv1 = bulk == BulkChoice.SameLv1;
        IsSelectedSameAll = bulk == BulkChoice.SameAll;
    }

    /// <summary>Clears the page, and unless the bulk choice was on, takes from it one by one until there is enough.</summary>
    void Toggle(BulkChoice bulk, bool wasOn, Func<MonsterMaterialContext, bool> takes, Func<bool> isEnough)
    {
        Deselect(List.Cells);
        if (wasOn) return;

        foreach (var cell in List.Cells)
        {
            // Asked anew for each, as the last one may have filled the target or lifted its level cap.
            if (isEnough()) break;
            if (!cell.IsInvalid && takes(cell)) Select(cell);
        }

        if (List.Cells.Any(cell => cell.IsSelected))
        {
            ShowBulkChoice(bulk);
            Hop();
        }
        else Explain(WhyNobody(isEnough()));
    }

    [EventMethod("SelectAll")]
    void OnSelectAll() => Toggle(BulkChoice.AllElement, IsSelectedAllElement, IsCommon, () => Level.IsLevelMax);

    [EventMethod("SelectSame")]
    void OnSelectSame() => Toggle(
        BulkChoice.SameElement, IsSelectedSameElement, cell => IsCommon(cell) && cell.ElementType == ElementType, () => Level.IsLevelMax);

    [EventMethod("SelectSameLv1")]
    void OnSelectSameLv1() => Toggle(BulkChoice.SameLv1, IsSelectedSameLv1, cell => cell.Level == 1, () => IsFullyGrown);

    [EventMethod("SelectSameAll")]
    void OnSelectSameAll() => Toggle(BulkChoice.SameAll, IsSelectedSameAll, _ => true, () => IsFullyGrown);

    [EventMethod("SelectCancelAll")]
    void OnSelectCancelAll()
    {
        choice.Clear();
        UpdateForecast();
    }
}
