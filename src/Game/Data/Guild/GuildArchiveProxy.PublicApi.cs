/*
 * Adds setters for the guild archive, of which only SaveGuildInfo calls Save itself.
 */
namespace Dialog3D;

public partial class GuildArchiveProxy
{
    [PublicAPI]
    public void SetDefault() => data = new GuildArchive();

    [PublicAPI]
    public void SaveGuildInfo(string id)
    {
        data.guildID = id;
        Save();
    }

    [PublicAPI]
    public void SetFirstActiveTimeStamp(long times) => data.firstActiveTimestamp = times;
}
