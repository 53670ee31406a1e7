/*
 * Delayed forms of PlayClipAtPoint, which look up the clip and the player's settings only once the
 * delay is over.
 */
using Engine;

namespace QVFW;

public sealed partial class AudioComponent
{
    [PublicAPI]
    public static void PlayClipAtPointAsync(string audioName, SoundTypeEnum soundType, float delayTime) =>
        KVX.VantorFunction.WaitThread(delayTime, () => PlayClipAtPoint(audioName, soundType));

    [PublicAPI]
    public static void PlayClipAtPointAsync(SceneObject sceneObject, string audioName, SoundTypeEnum soundType, float delayTime) =>
        KVX.VantorFunction.WaitThread(delayTime, () =>
        {
            // The object may be destroyed during the delay, and PlayClipAtPoint needs its World.
            if (!sceneObject.IsDestroyed)
                PlayClipAtPoint(sceneObject, audioName, soundType);
        });
}
