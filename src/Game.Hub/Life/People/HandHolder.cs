using Engine;

namespace Davo3VScene;

/// <summary>A person who holds things in their hands, which are destroyed when they let go.</summary>
public abstract class HandHolder : Component
{
    /// <summary>What the left hand holds.</summary>
    public SceneObject? LeftObj1 { get; private set; }

    /// <summary>What the right hand holds.</summary>
    public SceneObject? RightObj1 { get; private set; }

    public void DesHandObj()
    {
        DesLeftHandObj();
        DesRightHandObj();
    }

    public void DesLeftHandObj()
    {
        LeftObj1.Alive()?.DestroyNow();
        LeftObj1 = null;
    }

    public void DesRightHandObj()
    {
        RightObj1.Alive()?.DestroyNow();
        RightObj1 = null;
    }

    /// <summary>Makes a thing in a hand, in place of what the hand held.</summary>
    /// <param name="bodyPart">1 for the left hand, 2 for the right.</param>
    protected SceneObject Hold(SceneObject hand, int bodyPart, string template, string name)
    {
        bool isLeft = bodyPart == PersonHands.Left;
        if (isLeft)
            DesLeftHandObj();
        else
            DesRightHandObj();

        var thing = World.Templates.Make(template, hand);
        thing.Name = name;
        if (isLeft)
            LeftObj1 = thing;
        else
            RightObj1 = thing;

        return thing;
    }
}
