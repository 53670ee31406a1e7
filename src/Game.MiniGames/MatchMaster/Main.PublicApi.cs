/*
 * Offers two static shortcuts: one ends the game, the other is an iterator that starts the music
 * only on its second step.
 */
using System.Collections;

namespace RedidAdidovOzara;

public sealed partial class Main
{
    /// <summary>Starts the music a tick later.</summary>
    [PublicAPI]
    public static IEnumerator PlayBgMusic()
    {
        yield return null;
        Audio.PlayMusic(MusicType.Bg);
    }

    [PublicAPI]
    public static void GameOver() => Game.GameOver();
}
