using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>What guests and staff have in common.</summary>
public abstract class Person : Walker
{
    public const int Girl = 1, Boy = 2;

    /// <summary>Ways to walk.</summary>
    public const int EmptyHanded = 1, WithDish = 2;

    private const float Pace = 4.5f;

    private static readonly Vector3 inHands = new(0, 3.3f, 1.5f);

    private SceneObject? dish;

    public CustomerCyc3D customerCyc { get; set; } = null!;

    public int gender { get; set; } = Girl;

    public float height => gender == Girl ? 156.4f : 173.6f;

    /// <summary>How they are turned at the end of their way.</summary>
    public Vector3 targetRx { get; set; } = new(0, ToViewer, 0);

    protected override string Movements => "Models/Guest";

    /// <param name="dis">How far before the place they halt.</param>
    public void MoveCustomer(Vector3 to, int walkMode, float dis = 0, Action? then = null) => Walk(to, walkMode == WithDish ? "carry" : "walk", Pace, () =>
    {
        Face(targetRx.Y);
        Act("stand");
        then?.Invoke();
    }, dis);

    /// <summary>Walks to one of the cafe's places and turns as people do there.</summary>
    protected void GoTo((Vector3 Place, float Yaw) spot, Action? then = null)
    {
        targetRx = new Vector3(0, spot.Yaw, 0);
        MoveCustomer(spot.Place, dish == null ? EmptyHanded : WithDish, then: then);
    }

    protected void TakeDish(int plateNo) => dish = Attach(CustomerCyc3D.Dish + plateNo, inHands);

    protected void DropDish()
    {
        dish?.Destroy();
        dish = null;
    }
}
