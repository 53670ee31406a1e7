using System.Numerics;
using Engine;
using SkiaSharp;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>
/// The figure of a visitor, put together from parts by the table of looks. It comes and goes, talks, nods, and changes its face.
/// </summary>
public sealed partial class people : Component
{
    public static readonly string ResourcePath = "Prefabs/People/";
    public static readonly string ConfigPath = "Prefabs/People/spine";

    // The parts that the table of looks has, in its order. Then the rig, on which the features hang, and its bone that turns with the face.
    private const int Body = 0, Head = 1, Hair = 2, Brows = 3, Eyes = 4, Nose = 5, Mouth = 6, Spectacles = 7;
    private const int Rig = 8, Face = 9;

    // The skeletons in the templates of the parts, by their short names.
    private const string HeadShape = "tou", FrontHair = "tf", BackHair = "tf1", NoseShape = "bz", MouthShape = "zui", Glasses = "yj";
    private const string LeftBrow = "zmm", RightBrow = "ymm", LeftEye = "ztk", RightEye = "ytk", LeftLid = "zyp", RightLid = "yyp";
    private const float OutOfSight = 20000;
    private const float Enlarged = 1.2f;

    private static readonly string[] folders = ["s/", "t/", "f/", "m/", "y/", "b/", "z/", "j/"];

    // The pictures that have the colour of the skin. The lids have one for each mood.
    private static readonly (string Skeleton, string[] Slots)[] skin =
    [
        (HeadShape, ["lian"]),
        (LeftLid, ["zyp", "kaixinz", "nanguoz", "yihuoz", "jingyaz", "shengqiz"]),
        (RightLid, ["yyp", "kaixiny", "nanguoy", "yihuoy", "jingyay", "shengqiy"]),
        (NoseShape, ["bizi"]),
        (MouthShape, ["zui"]),
    ];

    private readonly SceneObject?[] node = new SceneObject?[10];
    private Lingjian look;
    private float bodySize = 1; // as the template has it

    internal bool HasBeenShown { get; private set; }

    /// <summary>Holds the shapes of the talking mouth.</summary>
    private SceneObject MouthObj => node[Mouth]!.Need("z");

    /// <summary>Builds the figure of a role, in place of the present one.</summary>
    /// <param name="name">The id of a role.</param>
    public void InitPeople(string name)
    {
        look = Appearances.Of(name);
        node[Body].Alive()?.DestroyNow(); // with all that hangs on it
        PlaceBody();
        PlaceHead();
        PlaceRig();
        PlaceHair();
        foreach (int part in (int[])[Brows, Nose, Mouth, Eyes, Spectacles])
            PlaceFeature(part);

        MouthObj.ActiveSelf = false;
        Edit_Color(look.f_color);
    }

    /// <summary>Colours the skin.</summary>
    public void Edit_Color(int colorID)
    {
        var color = colorID switch
        {
            2 => new SKColorF(0.965f, 0.922f, 0.884f),
            3 => new SKColorF(0.913f, 0.815f, 0.729f),
            _ => new SKColorF(1, 1, 1),
        };
        foreach (var (skeleton, slots) in skin)
            Tint(Bone(skeleton), slots, (SKColor)color);

        Tint(node[Body]!.Get<Skeleton>(), ["bozi", "zuo", "you"], (SKColor)color);
        ShowOn(Object, LayerNames.Number("UI"));
    }

    /// <summary>The position above which speech bubbles appear.</summary>
    public Vector3 GetNeck() => node[Body]!.FindDeep("1")!.Position + new Vector3(0, 0.3f, 0);

    /// <summary>Finds the first object with a name, the parent itself or one below it, hidden ones included.</summary>
    public static SceneObject? FindHideChildGameObject(SceneObject parent, string childName)
    {
        if (parent.Name == childName)
            return parent;

        foreach (var child in parent.Children)
            if (FindHideChildGameObject(child, childName) is { } found)
                return found;

        return null;
    }

    internal static string[] ReadAllFile(string FileName) => (World.Current.Content.ReadText(FileName) ?? "").Split('\n');

    protected override void Started()
    {
        Object.LocalScale = new Vector3(Object.LocalScale.X * Enlarged);
        HasBeenShown = true;
    }

    private static void ShowOn(SceneObject root, int layer)
    {
        root.Layer = layer;
        foreach (var child in root.Children)
            if (child.ActiveSelf)
                ShowOn(child, layer);
    }

    private static void Tint(Skeleton? skeleton, string[] slots, SKColor color)
    {
        foreach (string slot in slots)
            if (skeleton?.Joint(slot)?.Get<Visual>() is { } visual)
                visual.Tint = color.WithAlpha(visual.Tint.Alpha);
    }

    private static void PlayAnimation(Skeleton? sk, string ACname, bool clear, float timeScale)
    {
        if (sk == null)
            return;

        if (clear)
            sk.ClearAll();

        sk.TimeScale = timeScale;
        sk.Queue(0, ACname);
    }

    private Skeleton? Bone(string name) => FindHideChildGameObject(Object, $"Skeleton ({name})")?.Get<Skeleton>();

    private SceneObject Load(int part, SceneObject under)
    {
        string folder = part == Rig ? ResourcePath : ResourcePath + folders[part];
        string name = part == Rig ? "wg" : $"{look.n_id[part]}";
        var made = PlayGameFactory.GetAssetFactory().LoadPrefabResource(folder, name)
            ?? throw new InvalidOperationException($"There is no part \"{folder}{name}\" for a visitor");
        made.SetParent(under, keepPlace: false);
        return node[part] = made;
    }

    private void PlaceBody()
    {
        var body = Load(Body, Object);
        float size = body.LocalScale.X;
        body.LocalPosition = new Vector3(OutOfSight, 0, 0);
        body.LocalScale = new Vector3(
            size - 0.4f + (0.8f * Value(Body, Appearances.Width)), size - 0.4f + (0.8f * Value(Body, Appearances.Height)), 1);
        var skeleton = body.Get<Skeleton>()!;
        skeleton.ClearAll();
        skeleton.Queue(0, Idle, delay: 0.1f);
        bodySize = size;
    }

    private void PlaceHead()
    {
        var head = Load(Head, node[Body]!.FindDeep("1")!);
        head.LocalPosition = PlaceOf(Head, -0.01f);
        head.LocalScale = SizeOf(Head) / new Vector3(bodySize, bodySize, 1);
        head.LocalAngles = new Vector3(0, 0, TiltOf(Head));
    }

    private void PlaceRig()
    {
        var rig = Load(Rig, node[Head]!);
        rig.LocalPosition = new Vector3(0, 0, -0.01f);
        node[Face] = FindHideChildGameObject(rig, "bone14");
    }

    private void PlaceHair()
    {
        var hair = Load(Hair, node[Head]!);
        hair.LocalPosition = PlaceOf(Hair, -0.08f);
        hair.LocalScale = SizeOf(Hair);
        hair.LocalAngles = new Vector3(0, 0, TiltOf(Hair));

        // There may be a second layer of hair behind the head.
        foreach (string layer in (string[])[BackHair, "tf2"])
        {
            if (Bone(layer)?.Object is not { } behind)
                continue;

            // The interface draws objects in the order of the tree, so the hair behind the head has to come before the head.
            behind.SetParent(node[Head], keepPlace: true);
            behind.Index = 0;
        }
    }

    private void PlaceFeature(int part)
    {
        var placed = Load(part, node[Face]!);
        placed.LocalPosition = PlaceOf(part, part switch { Brows or Spectacles => -0.05f, Eyes => -0.01f, _ => -0.02f });

        switch (part)
        {
            case Brows:
                PlacePair(part, LeftBrow, RightBrow);
                break;
            case Eyes:
                PlacePair(part, LeftEye, RightEye);
                foreach (var eye in EyeSkeletons)
                    PlayAnimation(eye, Idle, clear: true, 1);
                break;
            case Nose:
                Fit(NoseShape, SizeOf(part), TiltOf(part));
                break;
            case Mouth:
                Fit(MouthShape, SizeOf(part), TiltOf(part));
                break;
            default:
                Fit(Glasses, SizeOf(part) with { Y = (0.6f * Value(part, Appearances.Height)) + 0.6f }, TiltOf(part));
                break;
        }
    }

    private void PlacePair(int part, string left, string right)
    {
        float apart = (Value(part, Appearances.Spacing) - 0.5f) * 0.6f;
        Fit(left, SizeOf(part), TiltOf(part)).LocalPosition -= new Vector3(apart, 0, 0);
        Fit(right, SizeOf(part), -TiltOf(part)).LocalPosition += new Vector3(apart, 0, 0);
    }

    private SceneObject Fit(string skeleton, Vector3 size, float tilt)
    {
        var fitted = Bone(skeleton)!.Object;
        fitted.LocalScale = size;
        fitted.LocalAngles = new Vector3(0, 0, tilt);
        return fitted;
    }

    // In the table of looks -200 and 200 leave a part in its place, and 0.5 leaves its size and its tilt as they are drawn.
    private Vector3 PlaceOf(int part, float z) =>
        new((Value(part, Appearances.X) + 200) * 0.002f, (Value(part, Appearances.Y) - 200) * 0.002f, z);

    private Vector3 SizeOf(int part) =>
        new((0.8f * Value(part, Appearances.Width)) + 0.6f, (0.8f * Value(part, Appearances.Height)) + 0.6f, 1);

    private float TiltOf(int part) => (80 * Value(part, Appearances.Tilt)) - 40;

    private float Value(int part, int column) => look.n_value[part, column];
}
