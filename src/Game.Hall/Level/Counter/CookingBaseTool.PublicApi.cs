using System.Collections;
using Engine;

public partial class CookingBaseTool
{
    [PublicAPI]
    public const float back2StartPositionTime = 1;

    [PublicAPI]
    public ToolStateEnum GetState() => m_state;

    [PublicAPI]
    public virtual void DragStart() { }

    [PublicAPI]
    public void Back2StartPosition(bool destroy) => FlyBack(destroy);

    /// <summary>Saves the visitors at the counter and the things there, after some seconds.</summary>
    public IEnumerator Save(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        CookingController.Save();
    }
}
