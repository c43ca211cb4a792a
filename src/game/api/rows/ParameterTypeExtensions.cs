namespace Quillmoor.Protocol;

/// <summary>The stats that a formation raises, in the words of the text table.</summary>
public static class ParameterTypeExtensions
{
    public static string ToTextString(this ParameterType type) => type switch
    {
        ParameterType.Attack => TextStringManager.Instance.GetText("FORMATION_BUFF_ATTACK"),
        ParameterType.Defense => TextStringManager.Instance.GetText("FORMATION_BUFF_DEFENSE"),
        _ => "",
    };
}
