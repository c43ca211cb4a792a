namespace Quillmoor.Server;

/// <summary>What quests cost. It comes back by itself up to the rank's maximum; gifts can lift it to twice that.</summary>
sealed class Stamina(Player player)
{
    public const int SecondsPerPoint = 180;

    Profile Profile => player.Profile;

    bool IsRecovering => FullTime > player.Now;

    /// <summary>If the clock has been put back since the stamina was counted, the wait moves back with it.</summary>
    DateTime FullTime
    {
        get
        {
            if (Profile.staminaCountedAt > player.Now) WaitUntil(Profile.staminaFullAt - (Profile.staminaCountedAt - player.Now));
            var latest = player.Now.AddSeconds(Maximum * SecondsPerPoint);
            if (Profile.staminaFullAt > latest) WaitUntil(latest);
            return Profile.staminaFullAt;
        }
    }

    public int Maximum => player.Content.Ranks[Profile.rank].maxEnergy;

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
        WaitUntil(missing > 0 ? player.Now.AddSeconds(missing * SecondsPerPoint - secondsWaited) : player.Now);
    }

    void WaitUntil(DateTime fullAt)
    {
        Profile.staminaFullAt = fullAt;
        Profile.staminaCountedAt = player.Now;
    }
}
