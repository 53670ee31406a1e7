/*
 * Keeps the sliding game's progress, the state of the current play and its sounds. StartGame
 * creates both proxies, and the commands then reach the play state through
 * HrdCatDataProxy.Current, so they share one level index and one pause flag.
 */
using MiniGames;
using QVFW;

namespace HrdCatScene;

[Serializable]
public sealed class HrdCatArchive : LevelArchive;

public sealed class HrdCatArchiveProxy() : LevelArchiveProxy<HrdCatArchive>(NAME, PATH)
{
    public new const string NAME = nameof(HrdCatArchiveProxy);
    public const string PATH = "GameData//HrdCat//gameData.json";

    public HrdCatArchive HrdCat_Archive => Archive;
}

public sealed class HrdCatData : PlayData
{
    public bool isLevelFinish; // its result has been shown
}

public sealed class HrdCatDataProxy() : BaseDataProxy(NAME, new HrdCatData())
{
    public new const string NAME = nameof(HrdCatDataProxy);

    public bool switchOpen; // the cat has reached the door
    public bool passed;
    public bool bPause; // stops the countdown, but not the blocks
    public int currentLevelIdx = 1;

    public static HrdCatDataProxy Current => global::Facade.GetInstance().InstanceProxy<HrdCatDataProxy>();

    /// <summary>
    /// The cast holds because the constructor passes in a HrdCatData.
    /// </summary>
    public HrdCatData HrdCat_Data => (HrdCatData)Data!;
}

public enum MusicType { Bg, Fail, Sucess, Slide, OpenDoor }

public sealed class HrdCatAudioMgr : GameAudio<HrdCatAudioMgr>
{
    public void PlayMusic(MusicType type)
    {
        // The member's name is part of the id, so MusicType.Sucess asks for "HrdCatScene_Sucess";
        // renaming a member changes which sound is looked up.
        string id = $"HrdCatScene_{type}";
        if (type == MusicType.Bg)
            PlayLoop(id);
        else if (type is MusicType.Fail or MusicType.Sucess)
            PlayEffect(id);
        else
            PlayAlone(id);
    }
}
