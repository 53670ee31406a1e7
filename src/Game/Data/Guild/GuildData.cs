using QVFW;

namespace Dialog3D;

/// <summary>The server's last answers about guilds.</summary>
public partial class GuildData : BaseData
{
    public GuildListResponse? guildListResponse; // the recommended ones

    /// <summary>The guilds that a search has found.</summary>
    public GuildListResponse? guildSerchListResponse;
    public List<GuildChatSimpleMsg> listMsg = [];
    public int guildidentity;

    /// <summary>
    /// The guild that was looked at last, which may be a foreign one. Ranks of members are read from it, so load the player's own guild
    /// before asking for the player's rank.
    /// </summary>
    public GuildDetailData? guildDetailData;
}
