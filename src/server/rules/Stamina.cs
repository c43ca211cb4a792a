namespace Quillmoor.Server;

/// <summary>What quests cost. It comes back by itself up to the rank's maximum; gifts can lift it to twice that.</summary>
sealed class Stamina(Player player)
{
    public const int SecondsPerPoint = 180;

    Profile Profile => player.Profile;

    bool IsRecovering => FullTime > player.Now;

    DateTime FullTime =>
        Recovery.FullTime(ref Profile.staminaFullAt, ref Profile.staminaCountedAt, player.Now, Maximum * SecondsPerPoint);

    public int Maximum => player.Content.Ranks[player.Ranks.Current].maxEnergy;

    public int Limit => StaminaCalculator.LimitOf(Maximum);

    public int Current =>
        Math.Max(0, StaminaCalculator.CalculateCurrentStamina(Maximum, FullTime, SecondsPerPoint, player.Now))
        + Profile.spareStamina;

    /// <summary>Empty while it is full.</summary>
    public string FullAt => IsRecovering ? WireTime.Format(FullTime) : "";

    public void Spend(int points)
    {
        if (Current < points) throw Refusal.Notify(ServerErrorCode.NotEnoughStamina, $"This takes {points} stamina.");
        Set(Current - points);
    }

    /// <summary>The seconds already waited for the next point are not lost.</summary>
    public void Set(int points)
    {
        int secondsLeft = IsRecovering ? (int)(FullTime - player.Now).TotalSeconds : 0;
        int secondsWaited = (SecondsPerPoint - secondsLeft % SecondsPerPoint) % SecondsPerPoint;
        int missing = Maximum - Math.Min(points, Limit);

        Profile.spareStamina = Math.Max(0, -missing);
        Profile.staminaFullAt = missing > 0 ? player.Now.AddSeconds(missing * SecondsPerPoint - secondsWaited) : player.Now;
        Profile.staminaCountedAt = player.Now;
    }
}
