using System.Numerics;
using Engine;

/// <summary>Sits on the joint by which a person holds a cat, and raises it for somebody tall.</summary>
public sealed class InteractCatPosY : Component
{
    public const float GirlHeight = 156.4f, BoyHeight = 173.6f;

    private float m_height = GirlHeight;
    private SceneObject? collar;

    [NotASetting]
    public SceneObject? InteractObj
    {
        get;
        set
        {
            field = value;
            collar = value?.FindDeep("ring_M");
        }
    }

    public void Height(float height) => m_height = height;

    /// <summary>Raises the joint. Called after the person's clip has placed it in this frame.</summary>
    public void SetInteractObjPosY()
    {
        if (collar.Alive() is not { } ring)
            return;

        Object.LocalPosition += new Vector3(0, (m_height - GirlHeight) / GirlHeight * (ring.Position.Y - Object.Position.Y), 0);
    }

    protected override void LateTick() => SetInteractObjPosY();
}
