/*
 * Builds a clip id from the kind, as in CatGameScene_Fall, and chooses how it plays; undefined
 * kinds are silent.
 */
using MiniGames;

namespace CatGameScene;

/// <summary>
/// Member names are part of the clip ids.
/// </summary>
public enum MusicType { Bg, Fail, Fall, Sucess, Fly, Slide, Catch }

public sealed class CatGameAudioMgr : GameAudio<CatGameAudioMgr>
{
    public void PlayMusic(MusicType type)
    {
        string id = $"CatGameScene_{type}";
        if (type == MusicType.Bg)
            PlayLoop(id);
        else if (type == MusicType.Slide)
            PlayAlone(id);
        else if (Enum.IsDefined(type))
            PlayEffect(id);
    }
}
