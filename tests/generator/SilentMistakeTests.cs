using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Quillmoor.Generator.Tests;

/// <summary>Code that compiles and then does nothing, shows a bare key, or misleads its reader.</summary>
public class SilentMistakeTests
{
    [Theory]
    [InlineData("void Tap() { Send(); }", 1)]
    [InlineData("void Tap() => Send();", 1)]
    [InlineData("void Tap(Shop other) { other?.Send(); }", 1)]
    [InlineData("Action Tap() => () => Send();", 1)]
    [InlineData("IEnumerator Buy() { yield return Send(); }", 0)]
    [InlineData("Func<IEnumerator> Buy() => () => Send();", 0)]
    [InlineData("void Tap() { _ = Send(); }", 0)]
    public async Task A_routine_that_is_dropped_stops_the_build(string member, int mistakes)
    {
        var shop = Sample.Compile($"using System; using System.Collections; class Shop {{ IEnumerator Send() => null; {member} }}");
        Assert.Equal(mistakes, await MistakesIn(shop, new DroppedRoutineAnalyzer()));
    }

    [Theory]
    [InlineData("int Sell() => Haggle();", 1)]
    [InlineData("Func<int> Sell() => Haggle;", 1)]
    [InlineData("int Sell() => new Stall().Price;", 2)]
    [InlineData("int Sell() => Stall.Rent;", 1)]
    [InlineData("[UnusedByGame] int Sell() => Haggle();", 0)]
    [InlineData("[UnusedByGame] int Sale => new Stall().Price;", 0)]
    public async Task What_is_marked_as_unused_stops_the_build_once_the_game_uses_it(string member, int mistakes)
    {
        var shop = Sample.Compile($$"""
            using System; using Quillmoor.Protocol;
            class Shop { [UnusedByGame] int Haggle() => 1; {{member}} }
            [UnusedByGame] class Stall { public const int Rent = 3; public int Price => Rent; }
            """);
        Assert.Equal(mistakes, await MistakesIn(shop, new UnusedByGameAnalyzer()));
    }

    [Theory]
    [InlineData("count = 1", 1)]
    [InlineData("count = 1, AskedBy = null", 0)]
    [InlineData("count = 1, paidGems = 3", 0)]
    public async Task A_purchase_that_does_not_say_what_the_player_was_shown_stops_the_build(string request, int mistakes)
    {
        var shop = Sample.Compile($$"""
            class ToyRequest : Quillmoor.Protocol.AgreedRequest { public int count; public object AskedBy { set { } } }
            class ToyApi { public ToyRequest Request { get; } = new(); }
            class Shop { object Buy() => new ToyApi { Request = { {{request}} } }; }
            """);
        Assert.Equal(mistakes, await MistakesIn(shop, new UnaskedRequestAnalyzer()));
    }

    [Theory]
    [InlineData("""Say("HELLO")""", "HELLO false")]
    [InlineData("""Say(Farewell, other: "not a key")""", "BYE false")]
    [InlineData("""Say(n > 0 ? "MANY" : n switch { 0 => "NONE", _ => $"DEBT{n}" })""", "MANY false, NONE false")]
    [InlineData("""new Sign("gacha")""", "headers/gacha true")]
    [InlineData("""Hang(new("quest"))""", "headers/quest true")]
    public void Constants_that_name_content_are_listed_with_their_place(string call, string expected)
    {
        var shop = Sample.Compile($$"""
            using Quillmoor.Protocol;
            class Shop { void Tap(int n) => {{call}};
                const string Farewell = "BYE";
                void Say([TextKey] string key, string other = "") { }
                void Hang(Sign sign) { } }
            class Sign([PictureName("headers/")] string icon);
            """);
        Assert.Equal(expected, ListedInSecondLine(shop));
    }

    [Fact]
    public void A_class_of_text_keys_is_listed_whole()
    {
        var keys = Sample.Compile("""
            using Quillmoor.Protocol;
            [TextKey] class ShopTexts { const string Buy = "SHOP1", Sell = "SHOP2"; } class Shop { const string Name = "not a key"; }
            """);
        Assert.Equal("SHOP1 false, SHOP2 false", ListedInSecondLine(keys));
    }

    static async Task<int> MistakesIn(Compilation sample, DiagnosticAnalyzer analyzer) =>
        (await sample.WithAnalyzers([analyzer]).GetAnalyzerDiagnosticsAsync(TestContext.Current.CancellationToken)).Length;

    static string ListedInSecondLine(Compilation sample)
    {
        var run = CSharpGeneratorDriver.Create(new NamedContentGenerator()).RunGenerators(sample, TestContext.Current.CancellationToken);
        string written = $"{run.GetRunResult().GeneratedTrees[0]}";
        var entries = Regex.Matches(written, """\("(.*)", (\w+), "Sample.cs\(2\)"\)""");
        return string.Join(", ", entries.Select(entry => $"{entry.Groups[1]} {entry.Groups[2]}"));
    }
}
