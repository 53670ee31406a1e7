namespace Game.Testing;

/// <summary>What the journey's player does at the beginning of each sitting, tasks or not. It lies beside its feature's tests.</summary>
public abstract class Habit
{
    /// <summary>Begins in the hub with no dialog open, and must not end the sitting.</summary>
    public abstract void Indulge(JourneyPlayer player);
}
