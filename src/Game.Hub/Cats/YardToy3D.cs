using System.Numerics;
using Engine;

/// <summary>A toy or nest in the yard: where its cat goes in each of up to three ways to play, and how it moves meanwhile.</summary>
public sealed class YardToy3D : Component
{
    /// <summary>
    /// Kinds of toys with a behaviour of their own: cats leap at the tumbler and away over it, the pumpkin shuts its eyes, the egg moves
    /// aside.
    /// </summary>
    public const int Tumbler = 2, Pumpkin = 8, EggNest = 11;

    /// <summary>The other toys, each of which a cat plays with in its own pose.</summary>
    public const int Yarn = 1, Wand = 3, SpringFish = 4, Track = 5, Mushroom = 6, Bubbles = 7, FishLamp = 18;

    /// <summary>Nests in which the place where a cat lies decides its pose. In all others the pose is random.</summary>
    public const int ToastNest = 9, DoughnutNest = 15;

    private const int FirstNest = Pumpkin, LastNest = 17;

    /// <summary>Where a cat lands that leaps over the tumbler, relative to the toy.</summary>
    public static readonly Vector3 endbox_cat_pos = new(2.144f, 0, 0);

    private readonly Marks[] catMarks = new Marks[3];
    private readonly Marks[] propMarks = new Marks[2];
    private Animator? toyAni;

    /// <summary>The kind's number times 100, plus the number of the piece.</summary>
    [NotASetting]
    public int toyID { get; set; }

    /// <summary>Whether a cat uses the toy.</summary>
    [NotASetting]
    public bool IsPlay { get; set; }

    /// <summary>The cat that uses the toy, or that was the last to do so.</summary>
    [NotASetting]
    public int catID { get; set; }

    /// <summary>Where the toy was placed. All marks are relative to it.</summary>
    [NotASetting]
    public Vector3 px { get; set; }

    /// <summary>How many ways to play it offers.</summary>
    public int gameMode { get; private set; } = 1;

    /// <summary>The way to play that was chosen last, from 1.</summary>
    public int CurrentMode { get; private set; } = 1;

    public int Kind => toyID / 100;

    public Vector3 end_cat_rot => catMarks[0].End.Angles;

    public static bool IsNest(int kind) => kind is >= FirstNest and <= LastNest;

    public static bool IsPlayToy(int kind) => kind is >= Yarn and <= Bubbles or FishLamp;

    public Vector3 GetCatAniStartPos(int mode) => px + MarksOf(mode).Start.Place;

    public Vector3 GetCatAniLoopPos(int mode) => px + MarksOf(mode).Loop.Place;

    public Vector3 GetCatAniEndPos(int mode) => px + MarksOf(mode).End.Place;

    public Vector3 GetCatAniStartRot(int mode) => MarksOf(mode).Start.Angles;

    public Vector3 GetCatAniLoopRot(int mode) => MarksOf(mode).Loop.Angles;

    public void playToy(int cat)
    {
        IsPlay = true;
        catID = cat;
    }

    /// <summary>Starts the toy's movement for the first way to play. The next two methods do so for the second and the third.</summary>
    public void ToyAni_Start() => StartPlay(1);

    public void ToyAni_Start2() => StartPlay(2);

    public void ToyAni_Start3() => StartPlay(3);

    public void Catleave()
    {
        IsPlay = false;
        toyAni?.ResetTrigger("start");
        toyAni?.SetTrigger("end");
        ShowOccupied(false);
        Object.LocalPosition = px + propMarks[IsNest(Kind) || CurrentMode == 1 ? 0 : 1].End.Place;
    }

    protected override void Created()
    {
        toyAni = Get<Animator>();
        var cat_pos = Object.FindDeep("cat_pos");
        var prop_pos = Object.FindDeep("prop_pos");
        GetCatPos(cat_pos);
        GetCatPos2(cat_pos);
        GetCatPos3(cat_pos);
        GetPropPos(prop_pos);
        GetPropPos2(prop_pos);
    }

    private void GetCatPos(SceneObject? holder)
    {
        var own = new Mark(Object.LocalPosition, Vector3.Zero);
        catMarks[0] = Read(holder, "_cat_pos", new Marks(own, own, own));
    }

    private void GetCatPos2(SceneObject? holder)
    {
        catMarks[1] = Read(holder, "_cat_pos2", catMarks[0]);
        if ((Find(holder, "loop_cat_pos2") ?? Find(holder, "start_cat_pos2")) != null)
            gameMode = 2;
    }

    private void GetCatPos3(SceneObject? holder)
    {
        catMarks[2] = Read(holder, "_cat_pos3", catMarks[1]);
        if (Find(holder, "start_cat_pos3") != null)
            gameMode = 3;
    }

    private void GetPropPos(SceneObject? holder) => propMarks[0] = Read(holder, "_prop_pos", default);

    private void GetPropPos2(SceneObject? holder) => propMarks[1] = Read(holder, "_prop_pos2", propMarks[0]);

    /// <summary>
    /// Reads where a cat is at the start, during and at the end of a play. Without markers for start and end, the loop's marker serves for
    /// both.
    /// </summary>
    private static Marks Read(SceneObject? holder, string ending, Marks usual)
    {
        var loop = Find(holder, "loop" + ending);
        return new Marks(
            Find(holder, "start" + ending) ?? loop ?? usual.Start, loop ?? usual.Loop, Find(holder, "end" + ending) ?? loop ?? usual.End);
    }

    private static Mark? Find(SceneObject? holder, string name) =>
        holder?.FindDeep(name) is { ActiveSelf: true } marker ? new Mark(marker.LocalPosition, marker.LocalAngles) : null;

    private void StartPlay(int mode)
    {
        CurrentMode = mode;
        toyAni?.SetInt("kind", Kind);
        toyAni?.SetInt("mode", mode);
        toyAni?.ResetTrigger("end");
        toyAni?.SetTrigger("start");
        ShowOccupied(true);
        Object.LocalPosition = px + propMarks[mode == 1 ? 0 : 1].Loop.Place;
    }

    private Marks MarksOf(int mode) =>
        mode is >= 1 and <= 3 ? catMarks[mode - 1] : default(Marks) with { Loop = new Mark(Vector3.Zero, new Vector3(0, 180, 0)) };

    private void ShowOccupied(bool isOccupied)
    {
        if (Kind == Pumpkin)
            shayuCloseEyes(isOccupied);
        if (Kind == EggNest)
            jiwoOpen(isOccupied);
    }

    private void shayuCloseEyes(bool areShut)
    {
        if (Object.FindDeep("eye1_geo") is not { } shut || Object.FindDeep("eye2_geo") is not { } open)
            return;

        shut.ActiveSelf = areShut;
        open.ActiveSelf = !areShut;
    }

    private void jiwoOpen(bool isOpen) => Object.FindDeep("dan_geo")?.ActiveSelf = !isOpen;

    private readonly record struct Mark(Vector3 Place, Vector3 Angles);

    private readonly record struct Marks(Mark Start, Mark Loop, Mark End);
}
