/*
 * Describes the cat game to the shared game shell and defines the names and data it runs with.
 * Progress lives in an archive proxy tied to a JSON path, while the data of the current play sits
 * in a second proxy. Each proxy is known by its own NAME.
 */
using MiniGames;
using QVFW;

namespace CatGameScene;

/// <summary>The cat game: limp cats slide, bounce and drop, and the player catches them in a bowl.</summary>
public sealed class CatGame : MiniGame
{
    public override string Id => "1";

    public override string SceneName => Gloabal.ProConst.GameScene.SCENE_CatGameScene;

    public override Type Entry => typeof(StartGame);

    public override IGameArchive Archive => Proxy<CatGameArchiveProxy>();

    public override int TopLevel => Main.levelCount;
}

public static class ProConst
{
    public static class UIForm
    {
        public const string CatMainUIForm = "CatMainUIForm";
    }

    public static class Notify
    {
        public const string COMMAND_ShowMain = "ShowMain";
        public const string COMMAND_ShowFinish = "ShowFinish";
    }
}

[Serializable]
public sealed class CatGameArchive : LevelArchive;

public sealed class CatGameArchiveProxy() : LevelArchiveProxy<CatGameArchive>(NAME, PATH)
{
    public const string PATH = "GameData//CatGame//gameData.json";
    /// <summary>
    /// Hides the inherited NAME, and the base constructor receives this one, so the two proxies do
    /// not share a name.
    /// </summary>
    public new const string NAME = nameof(CatGameArchiveProxy);

    public CatGameArchive CatGame_Archive => Archive;
}

public sealed class CatGameData : PlayData;

public sealed class CatGameDataProxy() : BaseDataProxy(NAME, new CatGameData())
{
    public new const string NAME = nameof(CatGameDataProxy);

    public static CatGameData Current => global::Facade.GetInstance().InstanceProxy<CatGameDataProxy>().CatGame_Data;

    /// <summary>
    /// The cast holds because the constructor hands the base a CatGameData.
    /// </summary>
    public CatGameData CatGame_Data => (CatGameData)Data!;
}
