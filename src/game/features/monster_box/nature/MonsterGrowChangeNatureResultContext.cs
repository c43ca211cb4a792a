namespace Quillmoor.Screens;

/// <summary>A monster's old nature beside its new one, which is uncovered stat by stat.</summary>
public sealed partial class MonsterGrowChangeNatureResultContext : MonsterDetailContext
{
    public MonsterGrowChangeNatureResultContext(UserMonsterModel before, UserMonsterModel after)
    {
        Fill(after);
        BeforeNature = PlayerLanguage.Pick(before.Nature.name, before.Nature.nameTag);
        AfterNature = PlayerLanguage.Pick(after.Nature.name, after.Nature.nameTag);
        float[] old = before.Nature.GetFactors();
        Changes.AddRange(after.Nature.GetFactors().Select((factor, stat) => new NatureChangeContext(stat, old[stat], factor)));
    }

    [PropertyName] public partial string BeforeNature { get; set; }
    [PropertyName] public partial string AfterNature { get; set; }
    [PropertyName] public partial Collection<NatureChangeContext> Changes { get; }

    /// <summary>The new nature's name would give the stats away, so it comes with the last of them.</summary>
    [PropertyName] public partial bool IsRevealed { get; set; }

    [PropertyName] public partial bool IsCloseButtonView { get; set; }

    /// <summary>First the stats that the new nature leaves alone, one by one; then those that it changes, together.</summary>
    public IEnumerator Reveal()
    {
        yield return new WaitForSeconds(1);
        foreach (var change in Changes.Where(change => change.Lean == NatureLean.Even))
        {
            change.IsRevealed = true;
            yield return new WaitForSeconds(0.2f);
        }
        yield return new WaitForSeconds(0.8f);

        foreach (var change in Changes) change.IsRevealed = true;
        IsRevealed = true;
        yield return new WaitForSeconds(0.5f);
        IsCloseButtonView = true;
    }
}

/// <summary>What the old and the new nature do to one stat.</summary>
public sealed partial class NatureChangeContext(int stat, float before, float after) : Context
{
    // In the order of a StatSet.
    static readonly string[] HeaderKeys =
        ["MONSTERBOX_TEXT40", "MONSTERBOX_TEXT41", "MONSTERBOX_TEXT42", "MONSTERBOX_TEXT43", "MONSTERBOX_TEXT44", "MONSTERBOX_TEXT45"];

    [PropertyName] public partial string Header { get; set; } = Texts.Get(HeaderKeys[stat]);
    [PropertyName] public partial string Before { get; set; } = NatureFactorContext.Write(before);
    [PropertyName] public partial string After { get; set; } = NatureFactorContext.Write(after);
    [PropertyName] public partial NatureLean Lean { get; set; } = NatureFactorContext.LeanOf(after);
    [PropertyName] public partial bool IsRevealed { get; set; }
}
