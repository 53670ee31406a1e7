namespace Game.Testing;

/// <summary>What the journey's player does at the beginning of each sitting, tasks or not. It lies beside its feature's tests.</summary>
public abstract class Habit
{
    private DateTime lastDay;

    /// <summary>Begins in the hub with no dialog open, and must not end the sitting.</summary>
    public abstract void Indulge(JourneyPlayer player);

    /// <summary>What pays best while only gold is missing for the shop's next level. Once a sitting, from the hub.</summary>
    public virtual void EarnGold(JourneyPlayer player)
    {
    }

    /// <summary>What is left to do before the player closes the game.</summary>
    public virtual void TakeLeave(JourneyPlayer player)
    {
    }

    /// <summary>Whether a day has begun since this was last asked, for what takes its time and brings most once a day.</summary>
    protected bool IsNewDay(JourneyPlayer player)
    {
        var today = player.World.Time.Date.Date;
        bool isNew = today != lastDay;
        lastDay = today;
        return isNew;
    }
}
