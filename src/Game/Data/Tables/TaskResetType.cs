namespace Gloabal;

/// <summary>When the count of a task starts anew.</summary>
public enum TaskResetType
{
    Normal = 0,
    Level = 1,
    Appear = 2,
}
