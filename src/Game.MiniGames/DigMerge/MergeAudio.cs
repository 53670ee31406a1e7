/*
 * Plays a merging game's sounds by kind, under ids joined from the game's prefix and a name; the
 * background loops, the others are effects.
 */
namespace MiniGames.Merge;

/// <param name="prefix">How the ids of the game's clips begin.</param>
public abstract partial class MergeAudio<T>(string prefix) : GameAudio<T>, IMergeAudio where T : MergeAudio<T>, new()
{
    /// <summary>
    /// Indexed by the value of MusicType, so the order must match it.
    /// </summary>
    private static readonly string[] names = ["Bg", "Fail", "ClickCell", "Lowhp", "Hex", "Tnt"];

    public void PlayMusic(MusicType type, float? pitch = null)
    {
        if (type == MusicType.Bg)
            PlayLoop(prefix + names[0]);
        else
            PlayEffect(prefix + names[(int)type], pitch);
    }
}
