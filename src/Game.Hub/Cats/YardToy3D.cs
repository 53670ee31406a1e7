using System.Numerics;
using Engine;

/// <summary>
/// A toy or nest in the yard. It tells its cat where to start, play and end, and moves itself meanwhile.
/// <para>
/// Toys offer up to three ways to play, which are called modes. A template marks the places of each below "cat_pos": "start_cat_pos",
/// "loop_cat_pos" and "end_cat_pos" for the first, and the same names with a 2 or 3 behind them for the others. Below "prop_pos" it may
/// mark where the toy itself goes. All of them are relative to where the toy stands.
/// </para>
/// </summary>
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

    /// <summary>The places of the cat in each mode.</summary>
    private readonly Places[] catPlaces = new Places[3];

    /// <summary>The toy's own places in the first mode, and in both others.</summary>
    private Places firstOwnPlaces, otherOwnPlaces;

    private Animator? toyAni;

    /// <summary>The kind's number times 100, plus the number of the piece.</summary>
    [NotASetting]
    public int toyID { get; set; }

    public int Kind => toyID / 100;

    /// <summary>Where the toy was placed.</summary>
    [NotASetting]
    public Vector3 px { get; set; }

    /// <summary>Whether a cat uses the toy.</summary>
    [NotASetting]
    public bool IsPlay { get; set; }

    /// <summary>The cat that uses the toy, or that was the last to do so.</summary>
    [NotASetting]
    public int catID { get; set; }

    /// <summary>How many modes the toy offers.</summary>
    public int gameMode { get; private set; } = 1;

    /// <summary>The mode that was chosen last, from 1.</summary>
    public int CurrentMode { get; private set; } = 1;

    public static bool IsNest(int kind) => kind is >= FirstNest and <= LastNest;

    public static bool IsPlayToy(int kind) => kind is >= Yarn and <= Bubbles or FishLamp;

    protected override void Created()
    {
        toyAni = Get<Animator>();

        var here = new Mark(Object.LocalPosition, Vector3.Zero);
        var ofCat = Object.FindDeep("cat_pos");
        catPlaces[0] = Read(ofCat, "_cat_pos", unmarked: new Places(here, here, here));
        catPlaces[1] = Read(ofCat, "_cat_pos2", unmarked: catPlaces[0]);
        catPlaces[2] = Read(ofCat, "_cat_pos3", unmarked: catPlaces[1]);

        var ofToy = Object.FindDeep("prop_pos");
        firstOwnPlaces = Read(ofToy, "_prop_pos", unmarked: default);
        otherOwnPlaces = Read(ofToy, "_prop_pos2", unmarked: firstOwnPlaces);

        bool hasSecond = (Find(ofCat, "loop_cat_pos2") ?? Find(ofCat, "start_cat_pos2")) != null;
        bool hasThird = Find(ofCat, "start_cat_pos3") != null;
        gameMode = hasThird ? 3 : hasSecond ? 2 : 1;
    }

    /// <summary>Reads the places of a mode. Where only the middle one is marked, the play also starts and ends there.</summary>
    /// <param name="unmarked">The places for which there is no marker at all.</param>
    private static Places Read(SceneObject? markers, string ending, Places unmarked)
    {
        var loop = Find(markers, "loop" + ending);
        return new Places(
            Start: Find(markers, "start" + ending) ?? loop ?? unmarked.Start,
            Loop: loop ?? unmarked.Loop,
            End: Find(markers, "end" + ending) ?? loop ?? unmarked.End);
    }

    private static Mark? Find(SceneObject? markers, string name) =>
        markers?.FindDeep(name) is { ActiveSelf: true } marker ? new Mark(marker.LocalPosition, marker.LocalAngles) : null;

    public Vector3 GetCatAniStartPos(int mode) => px + PlacesIn(mode).Start.Place;

    public Vector3 GetCatAniStartRot(int mode) => PlacesIn(mode).Start.Angles;

    public Vector3 GetCatAniLoopPos(int mode) => px + PlacesIn(mode).Loop.Place;

    public Vector3 GetCatAniLoopRot(int mode) => PlacesIn(mode).Loop.Angles;

    public Vector3 GetCatAniEndPos(int mode) => px + PlacesIn(mode).End.Place;

    public Vector3 end_cat_rot => catPlaces[0].End.Angles;

    /// <summary>In a mode that no toy has, the cat sits on the toy and looks at the player.</summary>
    private Places PlacesIn(int mode) => mode is >= 1 and <= 3
        ? catPlaces[mode - 1]
        : default(Places) with { Loop = new Mark(Vector3.Zero, new Vector3(0, 180, 0)) };

    /// <summary>Takes the toy for a cat.</summary>
    public void playToy(int cat)
    {
        IsPlay = true;
        catID = cat;
    }

    /// <summary>Starts the toy's own movement.</summary>
    public void StartMoving(int mode)
    {
        CurrentMode = mode;
        toyAni?.SetInt("kind", Kind);
        toyAni?.SetInt("mode", mode);
        toyAni?.ResetTrigger("end");
        toyAni?.SetTrigger("start");
        ShowOccupied(true);
        Object.LocalPosition = px + (mode == 1 ? firstOwnPlaces : otherOwnPlaces).Loop.Place;
    }

    /// <summary>Frees the toy, and ends its movement.</summary>
    public void Catleave()
    {
        IsPlay = false;
        toyAni?.ResetTrigger("start");
        toyAni?.SetTrigger("end");
        ShowOccupied(false);
        Object.LocalPosition = px + (IsNest(Kind) || CurrentMode == 1 ? firstOwnPlaces : otherOwnPlaces).End.Place;
    }

    private void ShowOccupied(bool isOccupied)
    {
        if (Kind == Pumpkin)
            ShutEyes(isOccupied);
        if (Kind == EggNest)
            Object.FindDeep("dan_geo")?.ActiveSelf = !isOccupied;
    }

    private void ShutEyes(bool areShut)
    {
        if (Object.FindDeep("eye1_geo") is not { } shut || Object.FindDeep("eye2_geo") is not { } open)
            return;

        shut.ActiveSelf = areShut;
        open.ActiveSelf = !areShut;
    }

    private readonly record struct Mark(Vector3 Place, Vector3 Angles);

    /// <summary>Where a play starts, goes on and ends.</summary>
    private readonly record struct Places(Mark Start, Mark Loop, Mark End);
}
