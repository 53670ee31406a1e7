using QVFW;

namespace Dialog3D;

/// <summary>The server's last answers about guilds.</summary>
public class GuildData : BaseData
{
    public GuildListResponse? guildListResponse; // the recommended ones
    public GuildListResponse? guildSerchListResponse;
    public List<GuildChatSimpleMsg> listMsg = [];
    public int guildidentity;

    /// <summary>The guild that was looked at last. Ranks are read from it, so it has to be the player's own where they matter.</summary>
    public GuildDetailData? guildDetailData;

    public void Leave() => listMsg.Clear();
}
