/*
 * Looks in each timeline file for names of things that don't exist, then checks the performance
 * types that the Skill and Effect tables name. MistakesIn handles one file: it parses it, asks for
 * the two tracks that BattleVisualController names, then walks all steps and clips. The Insist
 * helpers throw a FormatException, and Try turns it into a message with the line of that step or
 * clip, so one mistake doesn't hide those of the next.
 */
using Quillmoor.Core;
using Quillmoor.DataBind;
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
        // Loaded once and shared by all files, which only look up names in it.
        var monster = Views.Load(nameof(MonsterView)).Object;
        foreach (string mistake in WrittenFiles.In(Folder, ".xml").SelectMany(file => MistakesIn(file, monster))) yield return mistake;

        var tables = new TableFolder(Path.Combine(ContentSource.Folder, "tables"));
        var skills = tables.Read<SkillModel>("Skill");
        // An empty performance type asks for no timeline, so it is passed over.
        foreach (var skill in skills)
            if (skill.performanceType != "" && !File.Exists(Path.Combine(Folder, $"{skill.performanceType}.xml")))
                yield return skills.Mistake(skill, $"There is no recipes/timelines/{skill.performanceType}.xml.").Message;

        var effects = tables.Read<EffectModel>("Effect");
        foreach (var effect in effects)
            if (effect.performanceType != "" && !VisualEffectManager.Exists(effect.performanceType))
                yield return effects.Mistake(effect, $"No view file has an effect '{effect.performanceType}'.").Message;
    }

    /// <param name="monster">The view that they all move.</param>
    public static List<string> MistakesIn(string file, SceneObject monster)
    {
        List<string> mistakes = [];
        string name = Path.GetFileName(file);
        // The parser reports through mistakes.Add, so when it gives no timeline the list already
        // says why.
        if (Timeline.TryParse(File.ReadAllText(file), name, mistakes.Add) is not { } timeline) return mistakes;

        foreach (string track in new[] { BattleVisualController.OwnerTrack, BattleVisualController.ClipTrack })
            if (timeline.Track(track) is null) mistakes.Add($"{name}(1): There is no track '{track}'.");
        foreach (var step in timeline.Tracks.SelectMany(track => track.Steps))
            Try(step.Line, () =>
            {
                InsistOnPlace(step.Of);
                // A step names its sound by a member of SEType, while a clip names an asset that
                // must be among the packed files.
                if (step.Sound is { } sound) InsistOnSound(sound, Words.Member<SEType>(sound) is not null);
            });
        foreach (var clip in timeline.Tracks.SelectMany(track => track.Clips))
            Try(clip.Line, () =>
            {
                // Called for what it throws: the result is dropped, and a FormatException becomes
                // a mistake of this clip. The checks after it then don't run for the clip.
                SkillClips.Read(clip);
                InsistOnPlace(clip.Text("node"));
                if (clip.Kind == "Trigger") InsistOnMotion(clip.Text("name") ?? "");
                // The var pattern matches null too, so a clip without an assetName gets as far as
                // IsInStore, which says no, and is reported.
                if (clip.Kind == "SEAsset" && clip.Text("assetName") is var asset) InsistOnSound(asset, IsInStore(asset));
            });
        return mistakes;

        // Only a FormatException is taken for a mistake in the content. Anything else ends the
        // check.
        void Try(int line, Action read)
        {
            try
            {
                read();
            }
            catch (FormatException mistake)
            {
                mistakes.Add($"{name}({line}): {mistake.Message}");
            }
        }

        // A place may be left out: null passes.
        void InsistOnPlace(string? place)
        {
            if (place is not null && monster.FindRecursive(place) is null) throw new FormatException($"A monster's view has no '{place}'.");
        }

        void InsistOnMotion(string motion)
        {
            // Comparing with true also catches a view without an Animator, where the answer is
            // null.
            if (monster.Get<Animator>()?.Has(motion) != true) throw new FormatException($"A monster has no motion '{motion}'.");
        }

        static void InsistOnSound(string? sound, bool exists)
        {
            if (!exists) throw new FormatException($"There is no sound '{sound}'.");
        }
    }

    /// <summary>Whether the last build has packed this sound for download.</summary>
    static bool IsInStore(string? sound) => !string.IsNullOrEmpty(sound) && File.Exists(Path.Combine(
        Stage.Current.Platform.Folders.ReadOnly, "packed", "store", SoundManager.GenerateSEAssetBundleName(sound).ToLowerInvariant()));
}
