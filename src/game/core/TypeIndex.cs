using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Quillmoor.Core;

/// <summary>Finds an assembly's types by name, and loads only those. Loading all of the game's takes a tenth of a second.</summary>
sealed class TypeIndex
{
    readonly Module module;
    readonly Dictionary<string, List<int>> tokens = [];

    public TypeIndex(Assembly assembly)
    {
        module = assembly.ManifestModule;
        using var file = new PEReader(File.OpenRead(assembly.Location));
        var metadata = file.GetMetadataReader();
        foreach (var type in metadata.TypeDefinitions)
        {
            string name = metadata.GetString(metadata.GetTypeDefinition(type).Name);
            // The compiler's own, for lambdas and routines.
            if (name.StartsWith('<')) continue;
            tokens.TryAdd(name, []);
            tokens[name].Add(MetadataTokens.GetToken(type));
        }
    }

    public IEnumerable<string> Names => tokens.Keys;

    public IEnumerable<Type> Named(string name)
    {
        foreach (int token in tokens.GetValueOrDefault(name) ?? []) yield return module.ResolveType(token);
    }
}
