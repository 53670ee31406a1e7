namespace Dialog3D;

/// <summary>Who may join a guild, as its <c>types</c> writes it.</summary>
public static class GuildDoor
{
    /// <summary>Anybody of the right level joins at once.</summary>
    public const string Open = "1";

    /// <summary>The president or a manager has to agree.</summary>
    public const string ByApplication = "2";

    public const string OpenName = "开放";
    public const string ByApplicationName = "申请";

    public static string NameOf(string? door) => door == Open ? OpenName : ByApplicationName;

    public static string FromName(string name) => name == OpenName ? Open : ByApplication;
}
