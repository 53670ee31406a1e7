using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Davo3VScene;

/// <summary>What guests and staff have in common: they walk from place to place, carry dishes and hold things.</summary>
public abstract class Person : Walker
{
    public const int Girl = 1, Boy = 2;

    protected const string LeftHand = "Tpose1 L Hand", RightHand = "Tpose1 R Hand";

    private const string Looks = "3d/Prefab/Char/Girl/new/";
    private const string InHand = "held";

    /// <summary>The speed for which the steps of the walk are made.</summary>
    private const float Stride = 4.5f;

    private static readonly Vector3 inHands = new(0, 3.3f, 1.5f);

    private SceneObject? dish;

    /// <summary>None for the people in the street.</summary>
    public CustomerCyc3D? customerCyc { get; set; }

    public int gender { get; protected set; } = Girl;

    protected override string Movements => "Models/Guest";

    /// <summary>How they walk and stand with what they carry.</summary>
    protected virtual (string Walking, string Standing) Bearing => dish == null ? ("walk", "stand") : ("carry", "hold");

    /// <summary>Makes the figure of that name, or any guest's where it has none.</summary>
    public static T Make<T>(string look, string name, SceneObject parent) where T : Person, new()
    {
        var templates = parent.World.Templates;
        var made = templates.Make(Looks + (templates.Exists(Looks + look) ? look : "cust" + Function.GetRandomNum(1, 3)), parent);
        made.Name = name;
        return made.Add<T>();
    }

    /// <summary>Lets a tap on them open a dialog.</summary>
    public void OnTap(string dialog, object body)
    {
        var box = Object.Add<BoxCollider>();
        (box.Centre, box.Size) = (new Vector3(0, 3.5f, 0), new Vector3(1.2f, 7, 1));
        Object.Add<BaseSpriteClickScript>().OnSpriteClick = () =>
        {
            AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Dialog_Open);
            Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(dialog, body);
        };
    }

    /// <summary>Walks there and turns as the place asks; what follows comes after the turn.</summary>
    /// <param name="keep">How far before the place they halt.</param>
    public void GoTo(Spot spot, Action? then = null, float keep = 0, float? speed = null)
    {
        float pace = speed ?? (gender == Boy ? 4 : dish != null ? 3.6f : Function.IsInRate(50) ? 3.7f : 4.3f);
        Body.SetFloat("walkSpeed", pace / Stride);
        Walk(spot.Place, Bearing.Walking, pace, () =>
        {
            Act(Bearing.Standing);
            Face(spot.Yaw ?? Object.LocalAngles.Y, then);
        }, keep);
    }

    protected static float Between(float least, float most) => (float)Function.RandomDoubleNum(least, most);

    protected void TakeDish(int plateNo)
    {
        DesHandObj();
        DropDish();
        dish = Attach(Dishes.Template(plateNo), inHands);
    }

    protected void DropDish()
    {
        dish?.Destroy();
        dish = null;
    }

    /// <summary>The thing's template says how it lies in a hand.</summary>
    protected void Hold(string hand, string thing) => World.Templates.Make(Dishes.Folder + thing, Object.FindDeep(hand)).Name = InHand;

    protected void DesHandObj()
    {
        while (Object.FindDeep(InHand) is { } held) held.DestroyNow();
    }
}
