using System.Numerics;
using Dialog3D;
using Engine;
using KVX;
using QVFW;

namespace Davo3VScene;

/// <summary>What guests and staff have in common: they walk from place to place, hold things, speak and can be tapped.</summary>
public abstract class Person : Walker
{
    public const int Girl = 1, Boy = 2;

    /// <summary>The two tables of people, for <see cref="SetGender"/>.</summary>
    public const int Guests = 1, Staff = 2;

    /// <summary>The folder of the templates of guests and staff.</summary>
    internal const string Looks = "3d/Prefab/Char/Girl/new/";

    private const float Standing = 7, Sitting = 4;

    /// <summary>Where the head is above the feet, both for somebody who stands and who sits, and half of its width.</summary>
    private const float HeadHeight = 5.2f, HeadRadius = 1.15f;

    /// <summary>Heights between which somebody sits on a high stool of the cafe. The scene of the street lies far above.</summary>
    private const float Raised = 0.9f, Ceiling = 20;

    /// <summary>The degrees from which on the feet step during a turn, and from which on the person turns right round.</summary>
    private const float WideTurn = 40, AboutTurn = 135;

    private static readonly int[] girlGuests =
    [
        5, 9, 11, 12, 14, 16, 18, 19, 20, 31, 32, 33, 34, 35, 36, 39, 40, 41, 42, 43, 45, 46, 49, 50, 54, 55, 56, 57, 58, 60, 65, 66, 67,
        68, 69, 70, 71, 72, 74, 1019,
    ];

    private static readonly int[] girlClerks = [2, 5, 8, 11, 14, 15, 16, 17, 18, 19];

    private SceneObject? shadow;
    private (SceneObject Shadow, SceneObject Toe)[] feet = [];
    private Action? afterTurn;

    /// <summary>The cafe that the person is in; null for people in the street.</summary>
    public CustomerCyc3D? customerCyc { get; set; }

    public int gender { get; protected set; } = Girl;

    /// <summary>The plate of the dish that the person makes, carries or eats; 0 for none.</summary>
    [NotASetting]
    public int plateNo { get; internal set; }

    /// <summary>The number on the menu of the dish that the person makes, carries or eats; 0 for none.</summary>
    internal virtual int DishNo => 0;

    public PersonHands Hands => field ??= new PersonHands(this);

    public abstract PersonPoses Poses { get; }

    public SceneObject HeadPos => field ??= Object.FindDeep("Tpose1 Head")!;

    public CustomerMessageBlock? MessageBlock { get; private set; }

    protected override string Movements => "Models/Guest";

    /// <summary>The animator's states for walking and standing with what the person carries.</summary>
    protected internal virtual (string Walking, string Standing) Bearing => Hands.Plate == null ? ("walk", "stand") : ("carry", "hold");

    /// <summary>The usual speed of walking. Some walks are faster.</summary>
    protected abstract float Pace { get; }

    /// <summary>The speech bubble, made when it is first needed; null while nobody may speak.</summary>
    protected virtual CustomerMessageBlock? Bubble =>
        customerCyc is { messageOn: true, Staging.CameraMode: TableStaging.Normal } ? MessageBlock ?? CreatMessageBlock() : null;

    // Kept, so that walks and turns make no garbage.
    private Action Reached => field ??= CustomerRot;

    private Action Turned => field ??= EndTurn;

    /// <param name="characterMode"><see cref="Guests"/> or <see cref="Staff"/>.</param>
    public static int SetGender(int characterID, int characterMode) => characterMode switch
    {
        Guests when !girlGuests.Contains(characterID) => Boy,
        Staff when !girlClerks.Contains(characterID) => Boy,
        _ => Girl,
    };

    /// <summary>Makes a person from the template of a name. Without such a template, they look like a guest of the same gender.</summary>
    public static T Make<T>(string look, string name, SceneObject parent, int gender = Girl) where T : Person, new()
    {
        var templates = parent.World.Templates;
        if (!templates.Exists(Looks + look))
        {
            Log.Info($"Nobody looks like {look}");
            look = "cust" + (gender == Girl ? Function.GetRandomNum(18, 19) : Function.GetRandomNum(1, 3));
        }

        var person = templates.Make(Looks + look, parent).Add<T>();
        person.Object.Name = name;
        person.gender = gender;
        return person;
    }

    /// <summary>Lets a tap on the person open a dialog.</summary>
    public void OnTap(string dialog, object body)
    {
        Object.Add<BoxCollider>().Centre = new Vector3(0, Standing / 2, 0);
        SetTapBox(isSeated: false);

        // The head is twice as wide as the box.
        var head = Object.Add<SphereCollider>();
        head.Centre = new Vector3(0, HeadHeight, 0);
        head.Radius = HeadRadius;
        Object.Add<BaseSpriteClickScript>().OnSpriteClick = () =>
        {
            AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Dialog_Open);
            Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(dialog, body);
        };
    }

    /// <summary>Walks to a place and turns to the direction that it asks for. <paramref name="then"/> runs after the turn.</summary>
    /// <param name="keep">How far before the place the person halts.</param>
    public void GoTo(Spot spot, Action? then = null, float keep = 0, float? speed = null)
    {
        afterTurn = then;
        Walk(spot, Bearing.Walking, speed ?? Pace, Reached, keep);
    }

    public CustomerMessageBlock CreatMessageBlock() => MessageBlock ??= CustomerMessageBlock.Over(this);

    public void MessageOn(string message) => Bubble?.MessageOn(message);

    /// <summary>Switches the swinging of a skirt, which stops while its wearer sits or crouches.</summary>
    public void SetqunziDynamicBone(bool isOn) => Object.FindDeep(SkirtSpring.Joint)?.GetOrAdd<SkirtSpring>().IsOn = isOn;

    internal static float Between(float least, float most) => (float)Function.RandomDoubleNum(least, most);

    internal void SetTapBox(bool isSeated) => Get<BoxCollider>()?.Size = new Vector3(1.2f, isSeated ? Sitting : Standing, 1);

    protected override void Created()
    {
        base.Created();
        Body.Object.GetOrAdd<CustomerAni>();
        shadow = Object.FindDeep("shadow");
        if (shadow != null)
            feet = [Foot("leftLegShadow", "Tpose1 L Toe0"), Foot("rightLegShadow", "Tpose1 R Toe0")];

        SetqunziDynamicBone(true);

        (SceneObject, SceneObject) Foot(string spot, string toe) => (Object.FindDeep(spot)!, Object.FindDeep(toe)!);
    }

    protected override void LateTick() => ShadowMoveWithFeet();

    protected override void Destroyed() => MessageBlock.Alive()?.Object.Destroy();

    /// <summary>
    /// Keeps the shadows on the ground, below the toes and below somebody on a high stool. This is necessary in each frame, as poses move
    /// them.
    /// </summary>
    private void ShadowMoveWithFeet()
    {
        var at = Object.Position;
        if (at.Y is > Raised and < Ceiling)
        {
            at.Y = Spot.Floor;
            shadow?.Position = at;
        }

        foreach (var (spot, toe) in feet)
            spot.Position = toe.Position with { Y = at.Y };
    }

    /// <summary>Begins the turn at the end of a walk.</summary>
    private void CustomerRot()
    {
        float yaw = GetTargetRot() ?? Object.LocalAngles.Y;
        float angle = AngleTo(yaw);
        bool carriesThing = Bearing.Standing != "stand";
        if (MathF.Abs(angle) <= WideTurn || carriesThing)
            Poses.ani_walkOver();
        else if (angle < 0)
            Poses.ani_turnUp(PersonPoses.StepLeft);
        else
            Poses.ani_turnUp(angle > AboutTurn ? PersonPoses.StepRound : PersonPoses.StepRight);

        Face(yaw, Turned);
    }

    private void EndTurn()
    {
        if (Body.State.StartsWith("turnUp", StringComparison.Ordinal))
            Poses.ani_walkOver();

        afterTurn?.Invoke();
    }
}
