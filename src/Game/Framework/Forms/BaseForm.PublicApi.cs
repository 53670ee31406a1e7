using Engine;

namespace QVFW;

public abstract partial class BaseForm
{
    [PublicAPI]
    public void UnRegisterAudioComponent(string childName, AudioComponent audioManager) =>
        UnRegisterAudioComponent(Object.FindDeep(childName), audioManager);

    [PublicAPI]
    public void UnRegisterAudioComponent(SceneObject? target, AudioComponent audioManager)
    {
        if (audioManager.Object == target)
            audioManager.Destroy();
    }
}
