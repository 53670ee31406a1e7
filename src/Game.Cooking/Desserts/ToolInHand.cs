using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>The tool that the player holds. Its collider is off meanwhile, so that the pointer finds what lies below it.</summary>
public sealed class ToolInHand
{
    public ToolScript? Tool { get; private set; }

    /// <summary>0 for an empty hand.</summary>
    public int ToolID { get; private set; }

    /// <summary>
    /// Whether the touch that has taken the tool still goes on. The close-up opens under it, so what it does there is no stroke.
    /// </summary>
    public bool IsJustTaken { get; private set; }

    public ToolKind Kind => ToolKinds.Of(ToolID);

    public SceneObject? Toolobj => Tool?.Object;

    public Collider2D? ToolCollider => Toolobj?.Get<Collider2D>();

    /// <summary>A new touch begins, which may use the tool.</summary>
    public void BeginTouch() => IsJustTaken = false;

    /// <summary>Puts back what was held before.</summary>
    public void Take(SceneObject tool, string cooking = "")
    {
        PutBack();
        Tool = tool.Get<ToolScript>()!;
        ToolID = Tool.toolid;
        IsJustTaken = true;
        ToolCollider?.IsOn = false;
        Tool.Click_Tool(1, cooking);
    }

    public void Follow(Vector2 pointer) => Toolobj?.Position = new Vector3(pointer, ToolScript.HeldZ);

    /// <summary>Sends the tool back to its place.</summary>
    public void PutBack()
    {
        Tool?.Click_Tool(0);
        LetGo();
    }

    /// <summary>Leaves the tool where it is.</summary>
    public void LetGo(bool canBeTakenAgain = true)
    {
        Tool?.isClick = false;
        ToolCollider?.IsOn = canBeTakenAgain;
        Tool = null;
        ToolID = 0;
    }

    /// <summary>Lowers the lifted picture and glides the tool to a place in the world.</summary>
    public void SetDown(Vector3 place, float seconds)
    {
        var tool = Tool!;
        tool.toolobj.GlideY(0, seconds);
        tool.Object.MoveTo(place, seconds).Ease(Ease.OutSine);
        tool.Object.Grow(tool.StartScale, seconds);
        tool.ShadowDown();
        LetGo();
    }
}
