namespace Quillmoor.Protocol;

/// <summary>The draws that a gacha offers.</summary>
public enum GachaType
{
    Default = 1,
    ONLY_ONETIME = 2,
    ONLY_TENTIME = 3,
}

/// <summary>Whether an exchange's materials are fixed or chosen by the player.</summary>
public enum ExchangeType
{
    Strict = 1,
    MultiSelection = 2,
}

/// <summary>The tab under which an exchange is listed.</summary>
public enum ExchangeDispalyType
{
    Normal = 1,
    Event = 2,
}
