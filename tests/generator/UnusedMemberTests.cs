using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Quillmoor.Protocol;

namespace Quillmoor.Generator.Tests;

/// <summary>The other half of <see cref="UnusedByGameAnalyzer"/>: what nothing in the game uses is marked as that, or gone.</summary>
public partial class UnusedMemberTests
{
    [GeneratedRegex(@"\w+")]
    private static partial Regex Word { get; }

    /// <summary>Finds only names that stand nowhere else in sources and views: the others would take a compilation of the whole.</summary>
    [Fact]
    public void What_is_named_nowhere_else_is_marked()
    {
        string root = SourceFolder();
        var sources = WrittenFiles.In(root, ".cs", SearchOption.AllDirectories).ToDictionary(file => file, File.ReadAllText);
        var views = WrittenFiles.In(root, ".xml", SearchOption.AllDirectories).Select(File.ReadAllText);
        var timesNamed = sources.Values.Concat(views).SelectMany(text => Word.Matches(text)).CountBy(word => word.Value).ToDictionary();

        // The kept view components need no mark: their folder says it.
        string kept = Path.Combine(root, "game", "ui", "kept");
        string[] unmarked =
        [
            .. from room in new[] { "game", "protocol" }
               from file in sources
               where file.Key.StartsWith(Path.Combine(root, room), StringComparison.Ordinal)
                   && !file.Key.StartsWith(kept, StringComparison.Ordinal)
               from member in CSharpSyntaxTree.ParseText(file.Value).GetRoot().DescendantNodes().OfType<MemberDeclarationSyntax>()
               where NameOf(member) is { } name && timesNamed[name] == 1 && !IsExcused(member)
               select $"{Path.GetRelativePath(root, file.Key)}: nothing uses {NameOf(member)}. Delete it, or mark it as [UnusedByGame].",
        ];
        Assert.True(unmarked.Length == 0, string.Join('\n', unmarked));
    }

    /// <summary>Null for what is reached without its name: overrides, and the classes around extension members.</summary>
    static string? NameOf(MemberDeclarationSyntax member) => member switch
    {
        _ when member.Modifiers.Any(SyntaxKind.OverrideKeyword) => null,
        MethodDeclarationSyntax { ExplicitInterfaceSpecifier: null } method => method.Identifier.Text,
        PropertyDeclarationSyntax { ExplicitInterfaceSpecifier: null } property => property.Identifier.Text,
        ClassDeclarationSyntax type when !type.Modifiers.Any(SyntaxKind.StaticKeyword) => type.Identifier.Text,
        _ => null,
    };

    /// <summary>By the mark on its class, or by any attribute of its own: most others have it called by name.</summary>
    static bool IsExcused(MemberDeclarationSyntax member) => member.AttributeLists.Count > 0
        || member.Ancestors().OfType<TypeDeclarationSyntax>().Any(type => $"{type.AttributeLists}".Contains("[UnusedByGame]"));

    static string SourceFolder([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(here, "../../../src"));
}
