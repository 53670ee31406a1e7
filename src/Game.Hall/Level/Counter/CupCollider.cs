/*
 * Passes trigger contacts on to the CookingCup on this object's parent. The other object is
 * classed as mat, bin or visitor, and the cup's matching enter or exit method is called. The cup
 * then decides whether the contact counts, for example only while it is dragged.
 */
using Engine;

/// <summary>Tells a cup which mat, bin or visitor it is over.</summary>
public sealed partial class CupCollider : Component, ITriggerHandler
{
    private CookingCup? Cup => Object.Parent?.Get<CookingCup>();

    public static bool IsMat(SceneObject obj) => obj.Name is "CupMat1" or "CupMat2" or "CupMat3";

    public static bool IsTrash(SceneObject obj) => obj.Name == "Trash";

    public static bool IsVisitor(SceneObject obj) => obj.Get<VisitorController>() != null;

    void ITriggerHandler.TriggerEntered(in Contact contact)
    {
        if (Cup is not { } cup || contact.Other.Collider?.Object is not { } other)
            return;

        if (IsMat(other))
            cup.OnMatEnter(other);
        else if (IsTrash(other))
        {
            // During the cooking guide the cup never learns of the bin, so it can't be thrown away
            // there.
            if (!GuideController.Instance.IsBeingCookingGuide())
                cup.OnCupEnter(other);
        }
        else if (IsVisitor(other))
            cup.OnVisitorEnter(other);
    }

    void ITriggerHandler.TriggerLeft(in Contact contact)
    {
        if (Cup is not { } cup || contact.Other.Collider?.Object is not { } other)
            return;

        if (IsMat(other))
            cup.OnMatExit(other);
        else if (IsTrash(other))
            cup.OnCupExit(other);
        else if (IsVisitor(other))
            cup.OnVisitorExit(other);
    }
}
