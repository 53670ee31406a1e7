using MiniGames;

namespace HrdCatScene;

[Serializable]
public sealed class HrdCatArchive : LevelArchive;

public sealed class HrdCatArchiveProxy() : LevelArchiveProxy<HrdCatArchive>(NAME, PATH)
{
    public new const string NAME = nameof(HrdCatArchiveProxy);
    public const string PATH = "GameData//HrdCat//gameData.json";

    public HrdCatArchive HrdCat_Archive => Archive;
}
