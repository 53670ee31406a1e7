using Engine;

namespace Dialog3D;

/// <summary>An emblem that a guild can have.</summary>
public sealed class GuildIconData
{
    public const int Count = 40;

    /// <summary>The emblem's number, which is also the name of its picture.</summary>
    public string headId { get; set; } = "";

    public bool isUnlock { get; set; }

    public bool isCurrent { get; set; }

    /// <summary>Whether it is the one that the request for the list names.</summary>
    public bool isSelect { get; set; }

    public long buyTime { get; set; }

    /// <summary>Each emblem's picture is named by its number.</summary>
    public static string IdOf(Image emblem) => emblem.Picture?.Name.Split('/')[^1] ?? "";
}

public sealed class SekectGuildIconData
{
    public string? selectHeadId { get; set; }

    public List<GuildIconData> headList { get; set; } = [];
}
