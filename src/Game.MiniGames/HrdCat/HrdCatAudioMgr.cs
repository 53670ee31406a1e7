using MiniGames;

namespace HrdCatScene;

public sealed class HrdCatAudioMgr : GameAudio<HrdCatAudioMgr>
{
    public void PlayMusic(MusicType type)
    {
        string id = $"HrdCatScene_{type}";
        if (type == MusicType.Bg)
            PlayLoop(id);
        else if (type is MusicType.Fail or MusicType.Sucess)
            PlayEffect(id);
        else
            PlayAlone(id);
    }
}
