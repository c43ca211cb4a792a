namespace Quillmoor.UI;

/// <summary>What a <see cref="UIExpGuage"/> needs of the view model whose climb it plays.</summary>
public interface IExpContext
{
    int Level { get; }
    int Exp { get; set; }

    /// <summary>One moment of a climb.</summary>
    void ShowFill(int level, float fill);
}
