using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>What a person holds: a thing in each hand, or a dish in both.</summary>
public sealed class PersonHands(Person person)
{
    public const int Left = 1, Right = 2;

    public const string Cup = "Grass", Spoon = "Spoon", Popsicle = "Popsicle", Phone = "phone";

    /// <summary>Ways to hold a thing.</summary>
    public const int Drinking = 1, Spooning = 2, Licking = 3, Reading = 3, AtEar = 4, Typing = 5, Pouring = 11, Baking = 12;

    private const int OfBoys = 100;

    private static readonly Vector3 beforeChest = new(0, 3.3f, 1.5f);

    /// <summary>
    /// How a held thing is moved and turned, relative to its template's grip, by the hand and the way of holding it. Boys have an
    /// entry of their own, whose way is higher by 100, only where theirs differs.
    /// </summary>
    private static readonly Dictionary<(int Hand, int Way), (Vector3 Shift, Vector3 Angles)> grips = new()
    {
        // The arm reaches inwards, and the screen is turned back to the face.
        [(Left, Reading)] = (new(0, 0, 0), new(7, 10, -38)),
        // The fist holds the lower end, and the rest lies along the cheek up to the ear.
        [(Left, AtEar)] = (new(-0.39f, 0.45f, 0.11f), new(26, -72, -6)),
        [(Right, Drinking + OfBoys)] = (new(0, -0.04f, -0.06f), new(0, 0, 0)),
        [(Right, Spooning + OfBoys)] = (new(0, 0.06f, 0), new(0, -20, 0)),
        [(Right, Typing)] = (new(-0.2f, 0, 0), new(0, 0, 0)),
        [(Right, Baking + OfBoys)] = (new(0, 0.1f, 0), new(0, 0, 0)),
    };

    /// <summary>
    /// The things that were made for the hands. Those that were put down are only hidden, as a guest takes a cup again every few seconds.
    /// </summary>
    private readonly Dictionary<(int Hand, string Template), SceneObject> made = [];

    public SceneObject LeftHand => field ??= person.Object.FindDeep("Tpose1 L Hand")!;

    public SceneObject RightHand => field ??= person.Object.FindDeep("Tpose1 R Hand")!;

    public SceneObject? LeftObj1 { get; private set; }

    public SceneObject? RightObj1 { get; private set; }

    /// <summary>Whether the person holds a phone to the ear.</summary>
    public bool IsCalling { get; private set; }

    /// <summary>The dish that the person carries.</summary>
    public SceneObject? Plate { get; private set; }

    /// <summary>Where a thing lies in a hand, relative to the grip that its template has.</summary>
    public static (Vector3 Shift, Vector3 Angles) GripOf(int hand, int way, int gender) =>
        gender == Person.Boy && grips.TryGetValue((hand, way + OfBoys), out var ofBoys) ? ofBoys : grips.GetValueOrDefault((hand, way));

    public string GetTableWareName(string tableWare) => GetTableWareName(tableWare, person.plateNo);

    public static string GetTableWareName(string tableWare, int plateNo) => tableWare switch
    {
        Cup => "kafeibei" + plateNo,
        Spoon => "shaozi",
        Popsicle => "xuegao",
        _ => tableWare,
    };

    /// <summary>Puts a thing into a hand in place of what it held.</summary>
    /// <param name="tableWare"><see cref="Cup"/>, <see cref="Spoon"/>, <see cref="Popsicle"/> or <see cref="Phone"/>.</param>
    /// <param name="PosMode">How it is held, from <see cref="Drinking"/> to <see cref="Baking"/>.</param>
    /// <param name="bodyPart"><see cref="Left"/> or <see cref="Right"/>.</param>
    public void CreatHandObj(string tableWare, int PosMode, int bodyPart)
    {
        if (bodyPart == Left)
            DesLeftHandObj();
        else
            DesRightHandObj();

        string template = TemplateOf(tableWare);
        if (!made.TryGetValue((bodyPart, template), out var held))
        {
            var hand = bodyPart == Left ? LeftHand : RightHand;
            made[(bodyPart, template)] = held = person.World.Templates.Make(template, hand);
            held.Name = tableWare;
        }

        held.ActiveSelf = true;
        (held.LocalPosition, held.LocalAngles) = GripOf(bodyPart, PosMode, person.gender);
        SetHandObj(held, bodyPart);
        if (bodyPart == Left)
            IsCalling = PosMode == AtEar;
    }

    /// <summary>Notes what a hand holds, so that <see cref="DesHandObj"/> puts it away.</summary>
    public void SetHandObj(SceneObject obj, int bodyPart)
    {
        if (bodyPart == Left)
            LeftObj1 = obj;
        if (bodyPart == Right)
            RightObj1 = obj;
    }

    public void DesHandObj()
    {
        DesLeftHandObj();
        DesRightHandObj();
    }

    public void DesLeftHandObj()
    {
        LeftObj1?.ActiveSelf = false;
        LeftObj1 = null;
        IsCalling = false;
    }

    public void DesRightHandObj()
    {
        RightObj1?.ActiveSelf = false;
        RightObj1 = null;
    }

    public void CreatPlate()
    {
        DesHandObj();
        DesPlate();
        if (person.plateNo == 0)
            person.plateNo = KVX.Function.GetRandomNum(1, Dishes.Plates);

        Plate = person.Attach(Dishes.Template(person.plateNo, person.DishNo), beforeChest);

        // People cast none, so the plate's would lie on the floor by itself.
        foreach (var view in Plate?.GetAllBelow<ModelView>() ?? [])
            view.Shadow = ShadowKind.None;
    }

    public void DesPlate()
    {
        Plate?.Destroy();
        Plate = null;
    }

    /// <summary>The template of a thing in the hand. A cup or popsicle looks like the one that was on the plate.</summary>
    private string TemplateOf(string tableWare) => (tableWare is Cup or Popsicle ? Dishes.TemplateInHand(person.DishNo) : null)
        ?? Dishes.Folder + GetTableWareName(tableWare);
}
