namespace Quillmoor.Screens;

/// <summary>The page about anybody's token monster.</summary>
public sealed partial class TokenMonsterDetailContext : MonsterWindowContext
{
    public TokenMonsterDetailContext(UserMonsterModel tokenMonster)
    {
        Fill(tokenMonster, splitsBond: true);
        if (IsToken) TokenID = $"#{tokenMonster.tokenId}";
    }

    [PropertyName] public partial string TokenID { get; set; } = "";

    [EventMethod] void SelectBack() => Close();
}
