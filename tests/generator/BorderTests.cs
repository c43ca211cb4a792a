using System.Runtime.CompilerServices;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Quillmoor.Generator.Tests;

/// <summary>The game is one assembly whose files all see each other, so the borders between its rooms are kept here.</summary>
public class BorderTests
{
    /// <summary>Each room, a folder of src/game, with the others that it may name. All may name the engine and the protocol.</summary>
    static readonly Dictionary<string, string[]> MayName = new()
    {
        ["core"] = [],
        ["api"] = ["core"],
        ["databind"] = ["core"],
        ["ui"] = ["core", "api", "databind"],
        ["battle"] = ["core", "api"],
        ["shell"] = ["core", "api", "databind", "ui"],
        ["battle_view"] = ["core", "api", "databind", "ui", "shell", "battle"],
        ["account"] = ["core", "api", "databind", "ui", "shell", "features"],
        ["features"] = ["core", "api", "databind", "ui", "shell", "battle", "battle_view", "account"],
        ["devtools"] = ["core", "api", "databind", "ui", "shell", "battle", "battle_view", "account", "features"],
    };

    /// <summary>The files that may name one room more.</summary>
    static readonly (string Path, string Room)[] Passes =
    [
        ("core/sound/SoundManager.cs", "api"), // music comes in bundles
        ("api/master/MasterDataCache", "battle"), // it is the battle's source of rows
        ("api/news/NewsBlockContexts.cs", "databind"), // a body is parsed straight into view models
        ("databind/views/", "api"), // view files name texts
        ("databind/views/", "ui"), // and pictures
    ];

    const string ImplicitUsings = "global using System; global using System.Collections.Generic; global using System.Linq;";

    [Fact, Trait("Pace", "Slow")]
    public void A_room_names_only_the_rooms_that_it_may()
    {
        string root = GameFolder();
        var files = Directory.GetFiles(root, "*.cs", SearchOption.AllDirectories)
            .Select(file => Parse(File.ReadAllText(file), Path.GetRelativePath(root, file).Replace('\\', '/')))
            .ToList();
        var libraries = Sample.References.Where(library => Path.GetFileName(library.Display) != "Quillmoor.Game.dll");
        var game = CSharpCompilation.Create("Game", [.. files, Parse(ImplicitUsings, "")], libraries);
        Assert.Equal(MayName.Keys.Order(), files.Select(RoomOf).OfType<string>().Distinct().Order());

        var crossings = files.AsParallel().AsOrdered().SelectMany(file => CrossingsIn(file, game)).ToList();
        string[] refused = [.. crossings.Where(crossing => !Passes.Any(crossing.IsCoveredBy)).Select(crossing => crossing.Message)];
        Assert.True(refused.Length == 0, string.Join('\n', refused));
        Assert.All(Passes, pass => Assert.Contains(crossings, crossing => crossing.IsCoveredBy(pass)));
    }

    static IEnumerable<Crossing> CrossingsIn(SyntaxTree file, Compilation game)
    {
        if (RoomOf(file) is not { } own) return [];
        var model = game.GetSemanticModel(file);
        return from name in file.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>()
               let symbol = name.IsVar ? null : model.GetSymbolInfo(name).Symbol
               where symbol is not (null or INamespaceSymbol)
               let rooms = symbol.Locations.Select(declared => RoomOf(declared.SourceTree)).OfType<string>().ToList()
               where rooms.Count > 0 && !rooms.Exists(room => room == own || MayName[own].Contains(room))
               let line = name.GetLocation().GetLineSpan().StartLinePosition.Line + 1
               select new Crossing(file.FilePath, rooms[0], $"{file.FilePath}({line}): {own} may not name {name}, which is of {rooms[0]}.");
    }

    /// <summary>Null for what lies in no folder, and so puts the rooms together.</summary>
    static string? RoomOf(SyntaxTree? file) => file?.FilePath.Split('/') is [var room, _, ..] ? room : null;

    static SyntaxTree Parse(string source, string path) => CSharpSyntaxTree.ParseText(source, path: path);

    static string GameFolder([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(here, "../../../src/game"));

    sealed record Crossing(string Path, string Room, string Message)
    {
        public bool IsCoveredBy((string Path, string Room) pass) =>
            Room == pass.Room && Path.StartsWith(pass.Path, StringComparison.Ordinal);
    }
}
