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

/// <summary>A form that stands in the world, which the form manager doesn't open or close.</summary>
[PublicAPI]
public abstract class BaseSpriteForm : BaseForm;
