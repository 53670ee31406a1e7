using Dialog3D;

namespace LocalServer;

/// <summary>A guild of the town. The first ones come from a table, and players found more.</summary>
internal sealed class Guild
{
    public int Id { get; set; }
    public string Name { get; set; } = "";

    /// <summary>The number of the picture.</summary>
    public string Emblem { get; set; } = "1";

    /// <summary>Whether anybody may join, see <see cref="GuildDoor"/>.</summary>
    public string Door { get; set; } = GuildDoor.Open;

    public string Motto { get; set; } = "";

    /// <summary>The lowest level of a cafe whose owner may join.</summary>
    public int Level { get; set; }

    /// <summary>How many members it can have.</summary>
    public int Most { get; set; } = 20;

    /// <summary>The neighbour who founded it; 0 for the guilds of players.</summary>
    public int Founder { get; set; }

    /// <summary>On which day of the town a neighbour founds it.</summary>
    public int After { get; set; }

    /// <summary>When it was founded, in Unix seconds.</summary>
    public long Since { get; set; }

    /// <summary>Until when it is known which neighbours wanted to join.</summary>
    public long Settled { get; set; }
}

/// <summary>A member as others see them.</summary>
internal sealed class Member
{
    public required int Id { get; init; }
    public required string Name { get; init; }
    public required string Head { get; init; }
    public required int ShopLevel { get; init; }

    /// <summary>The fame of the cafe.</summary>
    public required long Score { get; init; }

    public required bool IsVip { get; init; }

    /// <summary>When they joined.</summary>
    public required long Since { get; init; }
    public required long LastSeen { get; init; }

    /// <summary>See <see cref="GuildRank"/>.</summary>
    public required int Rank { get; set; }

    /// <summary>Null for somebody who plays here.</summary>
    public required Neighbour? Neighbour { get; init; }
}

/// <summary>Somebody wants to join a guild that picks its members.</summary>
internal sealed class Application
{
    /// <summary>The chat shows the application under this number.</summary>
    public int Id { get; set; }

    /// <summary>Who applies, and to which guild, by their ids.</summary>
    public int Person { get; set; }
    public int Guild { get; set; }

    public long Time { get; set; }
    public bool IsRefused { get; set; }
}
