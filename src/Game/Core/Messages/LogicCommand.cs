/// <summary>The kind of message that commands receive.</summary>
public sealed class LogicCommand(string name, object? body = null, string? type = null) : INotification
{
    public string Name { get; } = name;
    /// <summary>
    /// ExecuteCommand hands the same object to each region's command, so a change shows in the
    /// next.
    /// </summary>
    public object? Body { get; set; } = body;
    public string? Type { get; set; } = type;

    /// <summary>
    /// Leaves out the type.
    /// </summary>
    public override string ToString() => $"LogicCommand Name: {Name}\nBody:{Body ?? "null"}";
}
