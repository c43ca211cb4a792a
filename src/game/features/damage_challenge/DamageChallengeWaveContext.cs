namespace Quillmoor.Screens;

/// <summary>The battle screen of a damage challenge: the running total stands where a quest shows the enemies' power.</summary>
public sealed partial class DamageChallengeWaveContext : WaveHudContext
{
    [PropertyName] public partial int TotalDamage { get; private set; }

    public void ShowTotal(int damage)
    {
        if (damage > TotalDamage) PlayRise();
        TotalDamage = damage;
    }

    [ViewEvent] public partial void PlayRise();
}
