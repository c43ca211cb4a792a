/*
 * Reads the compiled assemblies beside the program and collects the texts and field names in their
 * method bodies. The constructor goes through the files, Read through the methods of one, and
 * ReadInstruction takes one instruction at a time, filling the three sets. Each instruction has to
 * be consumed to its exact length, or all that follow in the method would be misread. Types are
 * named without their namespace, so types of the same name count as one.
 */
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Quillmoor.Desktop;

/// <summary>What the program's compiled code says: its texts, and the fields that it reads and writes, written "Type.field".</summary>
sealed class ProgramCode
{
    /// <summary>
    /// A code that begins with this byte has a second one: 0xFE and 0x01 are put together as
    /// 0xFE01.
    /// </summary>
    const int FirstOfTwoBytes = 0xFE;

    /// <summary>
    /// OpCode.Value is a signed short, so 0xFE01 would be the key -511. The cast to ushort keeps it
    /// 0xFE01, as ReadInstruction builds it.
    /// </summary>
    static readonly Dictionary<int, OpCode> Instructions = typeof(OpCodes).GetFields()
        .Select(field => field.GetValue(null)).OfType<OpCode>().ToDictionary(code => (int)(ushort)code.Value);

    public ProgramCode()
    {
        foreach (string file in Directory.GetFiles(AppContext.BaseDirectory, "Quillmoor*.dll"))
            if (!file.EndsWith(".Tests.dll", StringComparison.Ordinal)) Read(file);
    }

    /// <summary>A constant that is never used is not among them.</summary>
    public HashSet<string> Texts { get; } = [];

    /// <summary>
    /// Holds the field of every field instruction but Stfld, so taking a field's address counts as
    /// reading it.
    /// </summary>
    public HashSet<string> FieldsRead { get; } = [];
    public HashSet<string> FieldsWritten { get; } = [];

    void Read(string assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly));
        var metadata = file.GetMetadataReader();
        foreach (var method in metadata.MethodDefinitions.Select(metadata.GetMethodDefinition))
        {
            // No address means no body, as with an abstract method.
            if (method.RelativeVirtualAddress == 0) continue;

            // A row's constructor sets all of its own fields, and its Update copies them, which tells nothing.
            var type = metadata.GetTypeDefinition(method.GetDeclaringType());
            // The dot at the end keeps a type from matching another whose name only begins the
            // same.
            string? passedOver = metadata.GetString(method.Name) is "Update" or ".ctor" ? metadata.GetString(type.Name) + '.' : null;
            var code = file.GetMethodBody(method.RelativeVirtualAddress).GetILReader();
            while (code.RemainingBytes > 0) ReadInstruction(ref code, metadata, passedOver);
        }
    }

    /// <summary>
    /// The reader is a struct that moves as it reads. Without ref, the caller's copy would stay in
    /// place and its loop would never end.
    /// </summary>
    void ReadInstruction(ref BlobReader code, MetadataReader metadata, string? passedOver)
    {
        int number = code.ReadByte();
        var instruction = Instructions[number == FirstOfTwoBytes ? number << 8 | code.ReadByte() : number];
        switch (instruction.OperandType)
        {
            case OperandType.InlineString:
                Texts.Add(metadata.GetUserString((UserStringHandle)MetadataTokens.Handle(code.ReadInt32())));
                break;
            case OperandType.InlineField:
                string field = NameOf(MetadataTokens.EntityHandle(code.ReadInt32()), metadata);
                // Leaves only after the operand has been read, so the reader already stands at the
                // next instruction.
                if (passedOver is not null && field.StartsWith(passedOver, StringComparison.Ordinal)) break;
                (instruction == OpCodes.Stfld ? FieldsWritten : FieldsRead).Add(field);
                break;
            case OperandType.InlineSwitch:
                // A switch has a count and then that many jumps of four bytes: 3 targets take 4 +
                // 12 bytes.
                int targets = code.ReadInt32();
                code.Offset += targets * sizeof(int);
                break;
            default:
                code.Offset += SizeOf(instruction.OperandType);
                break;
        }
    }

    /// <summary>
    /// Bytes of the operand alone. The rest, such as long branches, tokens, ints and short floats,
    /// take four.
    /// </summary>
    static int SizeOf(OperandType operand) => operand switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        _ => 4,
    };

    static string NameOf(EntityHandle field, MetadataReader metadata)
    {
        // A field of the same assembly is usually a definition. One from elsewhere, or of a
        // constructed generic type, is a member reference.
        if (field.Kind == HandleKind.FieldDefinition)
        {
            var own = metadata.GetFieldDefinition((FieldDefinitionHandle)field);
            return $"{metadata.GetString(metadata.GetTypeDefinition(own.GetDeclaringType()).Name)}.{metadata.GetString(own.Name)}";
        }

        var other = metadata.GetMemberReference((MemberReferenceHandle)field);
        // A parent that is no plain type reference, such as a constructed generic type, leaves the
        // type name empty, so the result begins with the dot.
        var type = other.Parent.Kind == HandleKind.TypeReference
            ? metadata.GetTypeReference((TypeReferenceHandle)other.Parent).Name
            : default;
        return $"{metadata.GetString(type)}.{metadata.GetString(other.Name)}";
    }
}
