/*
 * Turns a MusicType into a clip name. Members other than Bg and Click go into it by their own
 * names, so renaming one changes the clip asked for.
 */
using MiniGames;

namespace RedidAdidovOzara;

public sealed class MasterAudioMgr : GameAudio<MasterAudioMgr>
{
    public void PlayMusic(MusicType type)
    {
        if (type == MusicType.Bg)
            PlayLoop("RedidAdidovOzara_Bg");
        else
            PlayEffect(type == MusicType.Click ? "System_Click" : $"RedidAdidovOzara_{type}");
    }
}
