/// <summary>The kind of message that mediators receive.</summary>
public sealed class UINotification(string name, object? body = null, string? type = null) : INotification
{
    public string Name { get; } = name;
    /// <summary>
    /// Body and Type stay writable, and View hands one instance to both its tables, so later
    /// observers see changes.
    /// </summary>
    public object? Body { get; set; } = body;
    public string? Type { get; set; } = type;

    public override string ToString() => $"UINotification Name: {Name}\nBody:{Body ?? "null"}";
}
