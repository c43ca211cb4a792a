using System.Globalization;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Quillmoor.Generator.Tests;

/// <summary>What the compiler says to a view model's author. What the written code does is tested with the game's bindings.</summary>
public class ViewModelGeneratorTests
{
    const string Preamble = """
        using System;
        using Quillmoor.DataBind;
        partial class Shop : Context { [PropertyName] public partial int Gold { get; set; } }
        [Flags] enum Ware { None, Egg, Berry }

        """;

    [Theory]
    [InlineData("[PropertyName] int Price { get; set; }", "Price", "must be partial")]
    [InlineData("""[PropertyName("Gold")] partial int Coins { get; set; }""", "Coins", "publishes 'Gold' twice")]
    [InlineData("[PropertyName] partial Collection<Shop> Rows { get; set; }", "Rows", "take its setter away")]
    [InlineData("[ViewEvent] void Cheer() { }", "Cheer", "have no body")]
    [InlineData("[EventMethod] public int Buy;", "Buy", "must be an Action")]
    [InlineData("[EventMethod] public Func<System.Collections.IEnumerator> Buy;", "Buy", "would never run")]
    [InlineData("[EventMethod] static void Buy() { }", "Buy", "can't be static")]
    [InlineData("[EventMethod] System.Collections.IEnumerator Buy() { yield break; }", "Buy", "would never run")]
    [InlineData("""[EventMethod] void Buy() { } [EventMethod("Buy")] void Pay(int sum) { }""", "Pay", "the same parameters")]
    [InlineData("partial class Row { [EventMethod] void Buy() { } }", "Row", "must derive from Context")]
    [InlineData("""[EventMethod("Buy*", Each = "Egg Bery")] void Buy(Ware ware) { }""", "Buy", "Ware has no 'Bery'. It has: None, Egg, Berry.")]
    [InlineData("""[EventMethod("Buy", Each = "Egg")] void Buy(Ware ware) { }""", "Buy", "needs a star")]
    [InlineData("""[EventMethod("Buy*", Each = "Egg")] void Buy(int ware) { }""", "Buy", "take one member of an enumeration")]
    [InlineData("""[PropertyName("Has*", Each = "Egg")] Ware Wares { get; set; }""", "Wares", "must be partial")]
    [InlineData("""[PropertyName("*", Each = "Egg")] partial Ware Wares { get; set; } int Egg;""", "Wares", "has 'Egg' already")]
    public void A_mistake_is_told_at_the_name_that_makes_it(string members, string name, string expected)
    {
        string source = Preamble + $"partial class Stall : Shop {{ {members} }}";
        var mistake = Assert.Single(Generate(source).Mistakes);
        Assert.Contains(expected, mistake.GetMessage(CultureInfo.InvariantCulture));
        Assert.Equal(name, source[mistake.Location.SourceSpan.Start..mistake.Location.SourceSpan.End]);
    }

    [Theory]
    [InlineData("partial class Stall : Shop { [Quillmoor.DataBind.EventMethod] void Buy() { } }")]
    [InlineData("partial class Stall : Shop { [EventMethodAttribute] void Buy() { } }")]
    [InlineData("""partial class Stall : Shop { [EventMethod("Buy")] public Action<Shop, int> OnBuy; }""")]
    [InlineData("partial class Market<T> { partial class Stall : Shop { [EventMethod] void Buy(T ware) { } } }")]
    [InlineData("""partial class Stall : Shop { [EventMethod("*", Each = "Egg Buy=Berry")] void Take(Ware ware) { } }""")]
    [InlineData("""
        partial class Stall : Shop { [EventMethod] void Buy() { } }
        partial class Stall { [ViewEvent] public partial void Cheer(int @event, Action done); }
        """)]
    public void A_sound_class_gets_its_handler_and_compiles(string declaration)
    {
        var (whole, mistakes) = Generate(Preamble + declaration);
        Assert.Empty(mistakes);
        var compiled = whole.GetDiagnostics(TestContext.Current.CancellationToken);
        Assert.DoesNotContain(compiled, said => said.DefaultSeverity == DiagnosticSeverity.Error);
        Assert.Single(whole.SyntaxTrees, file => $"{file}".Contains("\"Buy\" =>"));
    }

    [Fact]
    public void A_change_elsewhere_writes_nothing_again()
    {
        var written = Sample.Compile(Preamble + "partial class Stall : Shop { [ViewEvent] void Mistake() { } }");
        var elsewhere = CSharpSyntaxTree.ParseText("class Elsewhere;", cancellationToken: TestContext.Current.CancellationToken);
        var driver = CSharpGeneratorDriver
            .Create([new ViewModelGenerator().AsSourceGenerator()], driverOptions: new(default, trackIncrementalGeneratorSteps: true))
            .RunGenerators(written, TestContext.Current.CancellationToken)
            .RunGenerators(written.AddSyntaxTrees(elsewhere), TestContext.Current.CancellationToken);

        var steps = driver.GetRunResult().Results[0].TrackedOutputSteps.SelectMany(kind => kind.Value).ToList();
        Assert.NotEmpty(steps);
        Assert.All(steps.SelectMany(step => step.Outputs), output => Assert.Equal(IncrementalStepRunReason.Cached, output.Reason));
    }

    static (Compilation Whole, IEnumerable<Diagnostic> Mistakes) Generate(string source)
    {
        var written = Sample.Compile(source);
        CSharpGeneratorDriver.Create(new ViewModelGenerator()).RunGeneratorsAndUpdateCompilation(written, out var whole, out var mistakes);
        return (whole, mistakes);
    }
}
