namespace Gloabal;

/// <summary>When the count of a task starts anew.</summary>
public enum TaskResetType
{
    /// <summary>Never: what the player did before counts too.</summary>
    Normal = 0,

    /// <summary>With the shop level that unlocks the task.</summary>
    Level = 1,

    /// <summary>When the task becomes the one that is shown.</summary>
    Appear = 2,
}
