using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Quillmoor.Generator.Tests;

/// <summary>A few lines of code that may use the game.</summary>
static class Sample
{
    public static readonly MetadataReference[] References =
    [
        .. $"{AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")}".Split(Path.PathSeparator)
            .Select(file => MetadataReference.CreateFromFile(file)),
    ];

    public static Compilation Compile(string source) => CSharpCompilation.Create(
        "Sample", [CSharpSyntaxTree.ParseText(source, path: "Sample.cs")], References, new(OutputKind.DynamicallyLinkedLibrary));
}
