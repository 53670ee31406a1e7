/*
 * Describes bounce ball to the host of the mini-games and declares its two stores: the level
 * archive, bound to a JSON path, and the data of the current play. The form and the blocks reach
 * the play data through Current, which asks the facade for its proxy.
 */
using MiniGames;
using QVFW;

namespace BounceBallScene;

/// <summary>Bounce ball: a stream of balls wears down numbered blocks before they reach the bottom line.</summary>
public sealed class BounceBallGame : MiniGame
{
    public override string Id => "8";

    public override string SceneName => Gloabal.ProConst.GameScene.SCENE_BounceBallScene;

    public override Type Entry => typeof(StartGame);

    public override IGameArchive Archive => Proxy<BounceBallArchiveProxy>();

    public override int TopLevel => Gloabal.ProConst.SmallGameTopLevel.BounceBall;
}

[Serializable]
public sealed class BounceBallArchive : LevelArchive;

public sealed class BounceBallArchiveProxy() : LevelArchiveProxy<BounceBallArchive>(NAME, PATH)
{
    public const string PATH = "GameData//BounceBall//gameData.json";
    /// <summary>
    /// Hides the inherited NAME; without it the constructor would pass on the base's name.
    /// </summary>
    public new const string NAME = nameof(BounceBallArchiveProxy);

    public BounceBallArchive BounceBall_Archive => Archive;
}

public sealed class BounceBallData : PlayData;

public sealed class BounceBallDataProxy() : BaseDataProxy(NAME, new BounceBallData())
{
    public new const string NAME = nameof(BounceBallDataProxy);

    public static BounceBallData Current => global::Facade.GetInstance().InstanceProxy<BounceBallDataProxy>().BounceBall_Data;

    /// <summary>
    /// The cast holds because the constructor hands over a BounceBallData.
    /// </summary>
    public BounceBallData BounceBall_Data => (BounceBallData)Data!;
}
