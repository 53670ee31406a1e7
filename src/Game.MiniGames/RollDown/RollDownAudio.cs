/*
 * Turns the game's events into sound names, the background as a loop and the rest as effects.
 */
using MiniGames;

namespace RollDownScene;

/// <summary>The sounds of the tower of rolling balls.</summary>
public enum MusicType { Bg, Fail, Sucess, Click, GetScore, FallDown }

public sealed class RollDownAudio : GameAudio<RollDownAudio>
{
    /// <summary>
    /// In the order of MusicType, whose value is the index: GetScore is 4. FallDown, 5, has no
    /// entry, so PlayMusic skips it.
    /// </summary>
    private static readonly string[] ids =
        ["RollDownScene_Bg", "RollDownScene_Fail", "RollDownScene_Sucess", "RollDownScene_ClickCell", "RollDownScene_Score"];

    public void PlayMusic(MusicType type)
    {
        if (type == MusicType.Bg)
            PlayLoop(ids[0]);
        else if (type != MusicType.FallDown)
            PlayEffect(ids[(int)type]);
    }

    public void PlayFallDownMusic(bool isBig) => PlayEffect(isBig ? "FalldownHeight" : "FallDown");
}
