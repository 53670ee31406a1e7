/*
 * Tells PlayAudio what to repeat: Loop the clip and its fade, PingPong only the fade, back and
 * forth.
 */
namespace QVFW;

public enum AudioLoopEnum
{
    None = 0,
    Loop = 1,
    PingPong = 2,
}
