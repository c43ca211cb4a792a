using Quillmoor.Battle;
using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>Finds the effects that a battle would have to leave out.</summary>
sealed class EffectCheck : IContentCheck
{
    public string Name => "effects";

    public IEnumerable<string> Mistakes()
    {
        var effects = new TableFolder(Path.Combine(ContentSource.Folder, "tables")).Read<EffectModel>("Effect");
        return from row in effects
               let problem = ProblemOf(row)
               where problem is not null
               select effects.Mistake(row, problem).Message;
    }

    public static string? ProblemOf(EffectModel row)
    {
        if (!Enum.IsDefined(EffectUtil.GetTargetSide(row.targetType)))
            return $"targetType {row.targetType} names no side: 1 opponents, 2 friends, 3 the user, 4 all.";
        if (row.count < 1 || row.maxRange < 1 || row.hitRate < 1) return "count, maxRange and hitRate must be 1 or more, or it never hits.";
        try
        {
            EffectFactory.Create(row);
            return null;
        }
        catch (Exception mistake) when (mistake is FormatException or OverflowException)
        {
            return $"with the option '{row.option}', {mistake.Message}";
        }
    }
}
