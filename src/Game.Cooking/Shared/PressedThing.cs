using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>What a press in a kitchen began on, and where.</summary>
internal readonly record struct PressedThing(SceneObject? Thing, Vector2 At)
{
    /// <summary>The thing, if it still lies there. A tap also takes a cake out of the oven, and a cup from the machine.</summary>
    public SceneObject? InPlace => Thing?.Alive() is { } thing && thing.World.Physics.FirstAt(At)?.Object == thing ? thing : null;

    /// <summary>Whether the press has ended where it began, so that nothing was dragged.</summary>
    public bool IsTap(Vector2 end) => Vector2.Distance(At, end) < KitchenMoves.LongestTap;
}
