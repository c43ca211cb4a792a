namespace Quillmoor.Protocol;

/// <summary>The stats that a formation raises, in the words of the text table.</summary>
public static class ParameterTypeExtensions
{
    public static string ToTextString(this ParameterType type) => type switch
    {
        ParameterType.Attack => Texts.Get("FORMATION_BUFF_ATTACK"),
        ParameterType.Defense => Texts.Get("FORMATION_BUFF_DEFENSE"),
        _ => "", // data may be newer than the program
    };
}
