using Engine;

/// <summary>Sits at the mouth of an ingredient, and tells the tool over which cup it is.</summary>
public sealed class MaterialCollider : Component, ITriggerHandler, IStayHandler
{
    /// <summary>The name of the area above a cup.</summary>
    internal const string CupArea = "CupMaterialCollider";

    private MaterialTool? Tool => Object.Parent?.Parent?.Get<MaterialTool>();

    /// <summary>The area above a cup, if that is what was touched, else null.</summary>
    public static SceneObject? CupAreaOf(in Contact contact) =>
        contact.Other.Collider is { Name: CupArea } area ? area.Object : null;

    void ITriggerHandler.TriggerEntered(in Contact contact)
    {
        if (CupAreaOf(contact) is { } area)
            Tool?.OnMaterialEnter(area);
    }

    void ITriggerHandler.TriggerLeft(in Contact contact)
    {
        if (CupAreaOf(contact) is { } area)
            Tool?.OnMaterialExit(area);
    }

    void IStayHandler.Staying(in Contact contact)
    {
        if (CupAreaOf(contact) is { } area)
            Tool?.OnMaterialStay(area);
    }
}
