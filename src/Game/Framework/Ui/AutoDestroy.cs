using Engine;

namespace QVFW;

/// <summary>Removes its object after some seconds.</summary>
public sealed class AutoDestroy : Component
{
    /// <summary>Destroys the object after some seconds; below 0 nothing happens.</summary>
    public void DestroyGameObject(float delayTime)
    {
        if (delayTime > 0)
            After(delayTime, Object.DestroyNow);
        else if (delayTime == 0)
            Object.DestroyNow();
    }
}
