/*
 * Binds the tile match's level archive to its proxy name and file path, and exposes the base's
 * Archive under a name of its own.
 */
using MiniGames;

namespace RedidAdidovOzara;

[Serializable]
public sealed class MatchMasterArchive : LevelArchive;

public sealed class MatchMasterArchiveProxy() : LevelArchiveProxy<MatchMasterArchive>(NAME, PATH)
{
    public new const string NAME = nameof(MatchMasterArchiveProxy);
    public const string PATH = "GameData//MatchMaster//gameData.json";

    public MatchMasterArchive MatchMaster_Archive => Archive;
}
