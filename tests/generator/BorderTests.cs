using System.Runtime.CompilerServices;
using System.Xml.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Quillmoor.Protocol;

namespace Quillmoor.Generator.Tests;

/// <summary>The game is one assembly whose files all see each other, so the borders between its folders are kept here.</summary>
public class BorderTests
{
    /// <summary>Each room, a folder of src/game, with the others that it may name. All may name the engine and the protocol.</summary>
    static readonly Dictionary<string, string[]> Rooms = new()
    {
        ["core"] = [],
        ["save"] = ["core"],
        ["api"] = ["core", "save"],
        ["databind"] = ["core"],
        ["ui"] = ["core", "api", "databind"],
        ["battle"] = ["core", "api"],
        ["shell"] = ["core", "save", "api", "databind", "ui"],
        ["battle_view"] = ["core", "api", "databind", "ui", "shell", "battle"],
        ["pieces"] = ["core", "save", "api", "databind", "ui", "shell", "battle", "battle_view"],
        ["account"] = ["core", "save", "api", "databind", "ui", "shell", "pieces"],
        ["features"] = ["core", "save", "api", "databind", "ui", "shell", "battle", "battle_view", "pieces", "account"],
        ["devtools"] = ["core", "save", "api", "databind", "ui", "shell", "battle", "battle_view", "pieces", "account", "features"],
    };

    /// <summary>
    /// Each piece and each feature, with the neighbours that it may name. Whoever is named stands above, so no ring can form.
    /// </summary>
    static readonly Dictionary<string, string[]> Neighbours = new()
    {
        ["pieces/hatch"] = [],
        ["pieces/lists"] = [],
        ["pieces/missions"] = [],
        ["pieces/profile"] = [],
        ["pieces/purses"] = [],
        ["pieces/waves"] = [],
        ["pieces/monsters"] = ["lists", "purses"],
        ["pieces/rankings"] = ["monsters"],
        ["pieces/rewards"] = ["monsters"],
        ["pieces/stars"] = ["lists", "monsters"],
        ["pieces/parties"] = ["lists", "monsters", "stars"],
        ["pieces/duel"] = ["hatch", "rewards"],
        ["pieces/league"] = ["missions", "rankings", "rewards"],

        ["features/missions"] = [],
        ["features/monster_box"] = [],
        ["features/news"] = [],
        ["features/presents"] = [],
        ["features/profile"] = [],
        ["features/gacha"] = ["presents"],
        ["features/exchange"] = ["gacha", "presents"],
        ["features/login_bonus"] = ["gacha"],
        ["features/friends"] = ["monster_box"],
        ["features/star_box"] = ["monster_box"],
        ["features/wallet"] = ["profile"],
        ["features/token_search"] = ["profile", "wallet"],
        ["features/book"] = ["token_search"],
        ["features/auto_play"] = ["book", "news"],
        ["features/party"] = ["auto_play"],
        ["features/formation"] = ["party"],
        ["features/quest"] = ["auto_play", "news", "party"],
        ["features/damage_challenge"] = ["quest"],
        ["features/pvp"] = ["friends", "party"],
        ["features/event_arena"] = ["auto_play", "friends", "party", "pvp"],
        ["features/home"] = ["friends", "login_bonus", "news", "party", "presents"],
        ["features/tour"] = ["gacha", "home", "missions", "party", "quest"],
    };

    /// <summary>The files that may name one room more.</summary>
    static readonly (string Path, string Room)[] Passes =
    [
        ("core/sound/SoundManager.cs", "api"), // music comes in bundles
        ("save/SaveData.cs", "api"), // each server has an account of its own
        ("api/master/MasterDataCache", "battle"), // it is the battle's source of rows
        ("api/news/NewsBlockContexts.cs", "databind"), // a body is parsed straight into view models
        ("databind/views/", "api"), // view files name texts
        ("databind/views/", "ui"), // and pictures
    ];

    const string SharedBelongs = "What several screens share belongs into pieces.";
    const string ImplicitUsings = "global using System; global using System.Collections.Generic; global using System.Linq;";

    [Fact, Trait("Pace", "Slow")]
    public void A_folder_names_only_the_folders_that_it_may()
    {
        string root = GameFolder();
        var files = WrittenFiles.In(root, ".cs", SearchOption.AllDirectories)
            .Select(file => Parse(File.ReadAllText(file), RelativePath(root, file)))
            .ToList();
        var libraries = Sample.References.Where(library => Path.GetFileName(library.Display) != "Quillmoor.Game.dll");
        var game = CSharpCompilation.Create("Game", [.. files, Parse(ImplicitUsings, "")], libraries);
        var folders = files.Select(file => Folder.Of(file.FilePath)).OfType<Folder>().Distinct().ToList();
        Assert.Equal(Rooms.Keys.Order(), folders.Select(folder => folder.Room).Distinct().Order());

        List<Crossing> crossings = [.. files.AsParallel().AsOrdered().SelectMany(file => CrossingsIn(file, game)), .. CrossingsInViews(root)];
        string[] refused = [.. crossings.Where(crossing => !Passes.Any(crossing.IsCoveredBy)).Select(crossing => crossing.Message)];
        Assert.True(refused.Length == 0, string.Join('\n', refused));
        Assert.All(Passes, pass => Assert.Contains(crossings, crossing => crossing.IsCoveredBy(pass)));
    }

    [Fact]
    public void Each_piece_and_each_feature_has_a_row()
    {
        string root = GameFolder();
        var folders = new[] { "pieces", "features" }
            .SelectMany(room => Directory.GetDirectories(Path.Combine(root, room)))
            .Where(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Any())
            .Select(folder => RelativePath(root, folder))
            .ToList();
        string[] mistakes =
        [
            .. folders.Except(Neighbours.Keys)
                .Select(folder => $"Add a row for {folder} to Neighbours. If it names no neighbour: [\"{folder}\"] = [],"),
            .. Neighbours.Keys.Except(folders).Select(folder => $"There is no {folder}: drop its row of Neighbours."),
        ];
        Assert.True(mistakes.Length == 0, string.Join('\n', mistakes));
    }

    [Fact]
    public void No_ring_of_folders_can_form()
    {
        var above = new HashSet<string>();
        foreach (var (folder, neighbours) in Neighbours)
        {
            string room = folder[..(folder.IndexOf('/') + 1)];
            Assert.All(neighbours, neighbour => Assert.Contains(room + neighbour, above));
            above.Add(folder);
        }
    }

    static IEnumerable<Crossing> CrossingsIn(SyntaxTree file, Compilation game)
    {
        if (Folder.Of(file.FilePath) is not { } own) return [];
        var model = game.GetSemanticModel(file);
        return from name in file.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>()
               let symbol = name.IsVar ? null : model.GetSymbolInfo(name).Symbol
               where symbol is not (null or INamespaceSymbol)
               let folders = FoldersOf(symbol)
               where folders.Count > 0 && !folders.Exists(own.MayName)
               let line = name.GetLocation().GetLineSpan().StartLinePosition.Line + 1
               let message = $"{file.FilePath}({line}): {own} may not name {name}, which is of {folders[0]}. {Advice(symbol)}"
               select new Crossing(file.FilePath, folders[0], message);
    }

    /// <summary>The same for views, which name each other as elements.</summary>
    static IEnumerable<Crossing> CrossingsInViews(string root)
    {
        var files = WrittenFiles.In(root, ".view.xml", SearchOption.AllDirectories)
            .Select(file => (Path: RelativePath(root, file), Root: XElement.Load(file)))
            .ToList();
        var homes = (from file in files
                     from view in file.Root.Name == "Views" ? file.Root.Elements("View") : [file.Root]
                     let name = (string?)view.Attribute("name") ?? Path.GetFileName(file.Path).Replace(".view.xml", "")
                     select (name, Folder.Of(file.Path)!)).ToDictionary();
        return from file in files
               let own = Folder.Of(file.Path)!
               from element in file.Root.Descendants()
               from name in new[] { element.Name.LocalName, (string?)element.Attribute("as") ?? "" }
               where !IsPrivate(element, name) && homes.TryGetValue(name, out var home) && !own.MayName(home)
               let message = $"{file.Path}: {own} may not use <{name}>, which is of {homes[name]}. {SharedBelongs}"
               select new Crossing(file.Path, homes[name], message);
    }

    /// <summary>Whether the view stands inside another one of the same file, which hides those of that name elsewhere.</summary>
    static bool IsPrivate(XElement element, string name) =>
        element.Ancestors().Where(outer => outer.Name != "Views").SelectMany(outer => outer.Elements("View"))
            .Any(view => (string?)view.Attribute("name") == name);

    /// <summary>The interface by which everybody may ask for the same thing, if it has one.</summary>
    static string Advice(ISymbol symbol)
    {
        var type = symbol as INamedTypeSymbol ?? symbol.ContainingType;
        var open = type?.AllInterfaces.FirstOrDefault(other => FoldersOf(other).Exists(folder => folder.Room == "api"));
        return open is null ? SharedBelongs : $"Did you mean {open.Name}?";
    }

    static List<Folder> FoldersOf(ISymbol symbol) =>
        [.. symbol.Locations.Select(declared => Folder.Of(declared.SourceTree?.FilePath)).OfType<Folder>()];

    static string RelativePath(string root, string file) => Path.GetRelativePath(root, file).Replace('\\', '/');

    static SyntaxTree Parse(string source, string path) => CSharpSyntaxTree.ParseText(source, path: path);

    static string GameFolder([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(here, "../../../src/game"));

    /// <param name="Name">Of the piece or feature; empty in all other rooms.</param>
    sealed record Folder(string Room, string Name)
    {
        /// <summary>Null for what lies in no folder, and so puts the rooms together.</summary>
        public static Folder? Of(string? path) => path?.Split('/') switch
        {
            [("pieces" or "features") and var room, var name, _, ..] => new(room, name),
            [var room, _, ..] => new(room, ""),
            _ => null,
        };

        public bool MayName(Folder other) => other == this
            || (other.Room == Room ? Neighbours.GetValueOrDefault($"{this}", []).Contains(other.Name) : Rooms[Room].Contains(other.Room));

        public override string ToString() => Name == "" ? Room : $"{Room}/{Name}";
    }

    sealed record Crossing(string Path, Folder Folder, string Message)
    {
        public bool IsCoveredBy((string Path, string Room) pass) =>
            Folder.Room == pass.Room && Path.StartsWith(pass.Path, StringComparison.Ordinal);
    }
}
