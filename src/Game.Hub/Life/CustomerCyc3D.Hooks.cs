/// <summary>Calls that other features may make at any time, and to which the cafe doesn't react.</summary>
public sealed partial class CustomerCyc3D
{
    /// <summary>Called when the player has used leaflets. They don't change how many guests come.</summary>
    public void UseFlyers() { }
}

/// <param name="id">The guest's number.</param>
public sealed record CustomerStateionData(int id);
