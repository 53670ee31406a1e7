/*
 * Looks up a clip by its name without the game's prefix, which is added here.
 */
using Engine;

namespace MiniGames.Merge;

public abstract partial class MergeAudio<T>
{
    [PublicAPI]
    public SoundClip? GetAudio(string name) => QVFW.AudioMgr.GetInstance().GetAudio(prefix + name);
}
