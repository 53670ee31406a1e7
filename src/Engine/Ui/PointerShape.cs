namespace Engine;

/// <summary>How the window shows the pointer: as a hand where a press does something, and as a bar where one can write.</summary>
public enum PointerShape
{
    Arrow,
    Hand,
    Bar,
}
