using Quillmoor.Engine;
using Quillmoor.Protocol;
using Quillmoor.Screens;

namespace Quillmoor.Desktop;

/// <summary>The skill timelines, and that every timeline and effect exists that the tables name.</summary>
sealed class TimelineContentCheck : IContentCheck
{
    static readonly string Folder = Path.Combine(ContentSource.Folder, "recipes", "timelines");

    public string Name => "timelines";

    public IEnumerable<string> Mistakes()
    {
        var tables = new TableFolder(Path.Combine(ContentSource.Folder, "tables"));
        var (skills, effects) = (tables.Read<SkillModel>("Skill"), tables.Read<EffectModel>("Effect"));
        return
        [
            .. Directory.GetFiles(Folder).Order().SelectMany(MistakesIn),
            .. from skill in skills
               where skill.performanceType != "" && !File.Exists(Path.Combine(Folder, $"{skill.performanceType}.xml"))
               select skills.Mistake(skill, $"There is no recipes/timelines/{skill.performanceType}.xml.").Message,
            .. from effect in effects
               where effect.performanceType != "" && !VisualEffectManager.Exists(effect.performanceType)
               select effects.Mistake(effect, $"No view file has an effect '{effect.performanceType}'.").Message,
        ];
    }

    static List<string> MistakesIn(string file)
    {
        List<string> mistakes = [];
        var timeline = Timeline.TryParse(File.ReadAllText(file), Path.GetFileName(file), mistakes.Add);
        foreach (var clip in timeline?.Tracks.SelectMany(track => track.Clips) ?? [])
        {
            try
            {
                SkillClips.Read(clip);
            }
            catch (FormatException mistake)
            {
                mistakes.Add($"{timeline?.Name}({clip.Line}): {mistake.Message}");
            }
        }

        return mistakes;
    }
}
