using System.Numerics;
using Engine;

namespace Davo3VScene;

public abstract partial class Walker
{
    /// <summary>Tilts the figure forward by <paramref name="x"/> degrees.</summary>
    [PublicAPI]
    public Tween ChangeRotHeight(float x, float time) => Object.TurnTo(Object.LocalAngles + new Vector3(x, 0, 0), time).Ease(Ease.Linear);

    /// <summary>Moves the figure to where its model is, after a clip that has moved the model away from it.</summary>
    [PublicAPI]
    public void ReSetPersonPOS()
    {
        var model = Body.Object;
        Object.Position = model.Position;
        Object.Rotation = model.Rotation;
        model.LocalPosition = Vector3.Zero;
        model.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Lets others walk through the figure until it next walks or halts.</summary>
    [PublicAPI]
    public void navObstacleOff() => navAgent.IsObstacle = false;

    /// <summary>A random free point of a floor area; the origin when there is no such area.</summary>
    [PublicAPI]
    public Vector3 GetRandomLocation(string areaName) =>
        World.Navigation.TryFindRandom(areaName, World.Random, out var point) ? point : Vector3.Zero;
}
