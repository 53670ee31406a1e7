/*
 * Plays a one-off sound by its id, apart from the music's source.
 */
namespace QVFW;

public sealed partial class GlobalAudioManager
{
    [PublicAPI]
    public void PlaySound(string name) => AudioComponent.PlayClipAtPoint(name, SoundTypeEnum.Sound);
}
