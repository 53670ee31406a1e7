using System.Numerics;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>The clothes of a cat, a component of the cat's child "Cloth".</summary>
public interface ICatClothes
{
    void LoadCloth();

    /// <summary>A cape flies while the cat runs.</summary>
    void SetCapeOnOrOff(bool on);
}

/// <summary>The ways to set a parameter of a cat's animators.</summary>
public enum CatAniMode
{
    Trigger = 0,
    Integer = 1,

    /// <summary>Sets a bool parameter: true for the value 0, else false.</summary>
    Bool = 2,

    /// <summary>Plays the state from a random point.</summary>
    State = 5,
}

/// <summary>Shows what a cat does, on its model and in step on its clothes, and keeps its shadow on the floor.</summary>
public sealed partial class CatPoses
{
    /// <summary>The ways to sit, as the animator numbers them.</summary>
    public const int Upright = 1, Loaf = 2, Wash = 3, Sphinx = 4, Stretch = 5, ChinOnPaws = 6, Scratch = 7, Beckon = 8,
        OnLeftSide = 9, OnRightSide = 10, Roll = 12, Greeting = 13;

    /// <summary>The naps among them.</summary>
    public const int Sleep = 101, Sprawl = 102, Doze = 103;

    /// <summary>The modes of <see cref="ani_jump"/>.</summary>
    public const int Down = 1, Up = 2;

    private const string Sitting = "sit_1", Fretting = "fret";

    private static readonly int[] previewPoses = [Upright, Loaf, Wash, Sphinx, Stretch, ChinOnPaws, Scratch, Greeting];

    private static readonly int[] posesForPlayer = [Upright, Wash, Beckon, Beckon];

    private readonly YardCat3D cat;
    private readonly SceneObject? Shadow;
    private readonly SceneObject? root;
    private readonly Vector3 rootAtRest;
    private Animator? catClothAni;
    private string trigger = "";

    internal CatPoses(YardCat3D cat)
    {
        this.cat = cat;
        catAni = cat.Object.Children[0].Get<Animator>()!;
        CatCloth = cat.Object.FindDeep("Cloth");
        Shadow = cat.Object.FindDeep("shadow");
        root = cat.Object.FindDeep("Root_M");
        rootAtRest = root?.LocalPosition ?? default;
    }

    public Animator catAni { get; }

    public SceneObject? CatCloth { get; }

    /// <summary>Whether a pose was asked for that the animator has not begun yet.</summary>
    internal bool IsChanging => catAni.GetInt(trigger) != 0;

    public void CatAniAct(string aniName, CatAniMode mode = CatAniMode.Trigger, int setInteger = 0)
    {
        float from = mode == CatAniMode.State ? cat.World.Random.NextSingle() : 0;
        Set(catAni, aniName, mode, setInteger, from);
        if (catClothAni.Alive() is { } clothes)
            Set(clothes, aniName, mode, setInteger, from);
        if (mode == CatAniMode.Trigger)
            trigger = aniName;
    }

    /// <summary>Shows that the cat is glad.</summary>
    public void ani_kaixin() => CatAniAct("kaixin");

    /// <summary>Shows that the cat is cross.</summary>
    public void ani_bukaixin() => CatAniAct("bukaixin");

    /// <summary>A cat that sits begins to fret, or calms down. One that does something else is left alone.</summary>
    public void Fret(bool isTense)
    {
        if (catAni.State == (isTense ? Sitting : Fretting))
            CatAniAct(isTense ? Fretting : Sitting, CatAniMode.State);
    }

    public void ani_feed() => CatAniAct("feed");

    public void ani_beCaught() => CatAniAct("beCaught");

    public void ani_drop() => CatAniAct("drop");

    /// <param name="value">0 when it has landed, 1 while it falls.</param>
    public void ani_toGround(int value) => CatAniAct("toGround", CatAniMode.Bool, value);

    public void ani_walk() => Choose("walk", "moveMode", 1);

    public void ani_run(int mode)
    {
        if (mode is 1 or 2)
            Choose(mode == 1 ? "run" : "run2", "moveMode", mode + 1);
    }

    public void ani_eat() => CatAniAct("eat");

    public void ani_LookDown() => CatAniAct("lookDown");

    public void ani_shit() => CatAniAct("shit");

    /// <param name="mode"><see cref="Down"/> or <see cref="Up"/>.</param>
    public void ani_jump(int mode)
    {
        if (mode is Down or Up)
            CatAniAct(mode == Down ? "jump1" : "jump2");
    }

    /// <summary>The cat's part in one of the ways in which guests play with it.</summary>
    public void ani_luCat(int playMode)
    {
        cat.Legs.navObstacleOff();
        Choose("luCat", "luCatMode", playMode);
    }

    public void ani_putCatDown() => CatAniAct("putCatDown");

    public void ani_putCatIn5() => CatAniAct("putCatIn5");

    /// <summary>Is carried by a walking guest.</summary>
    public void ani_walkOnCust() => CatAniAct("walkOnCust");

    /// <summary>Is carried on its back.</summary>
    public void ani_walkOnCust2() => CatAniAct("walkOnCust2");

    public void ani_putCatdown_sit(int sitMode) => Choose("putDown_sit", "sitMode", sitMode);

    public void ani_vectory() => Choose("win", "winMode", Function.GetRandomNum(1, 2));

    public void ani_defeat() => Choose("lose", "loseMode", Function.GetRandomNum(1, 3));

    /// <param name="isStart">False for a cat that was dropped right onto the tumbler.</param>
    public void ani_playToy(int toyType, int playmode, bool isStart)
    {
        cat.action = CatAct.Play;
        string? name = (toyType, playmode) switch
        {
            (YardToy3D.Yarn, 1) => "playmuma",
            (YardToy3D.Yarn, 2) => "playmuma2",
            (YardToy3D.Tumbler, _) => isStart ? "playbox" : "playbox2",
            (YardToy3D.Wand, 1) => "playqiu",
            (YardToy3D.Wand, 2) => "playqiu2",
            (YardToy3D.SpringFish, 1) => "playzuzi",
            (YardToy3D.SpringFish, 2) => "playzuzi2",
            (YardToy3D.SpringFish, 3) => "playzuzi3",
            (YardToy3D.Track, _) => "playxianyu",
            (YardToy3D.Mushroom, _) => "playmaozhuaban",
            (YardToy3D.Bubbles, _) => "playmusicflower",
            (YardToy3D.FishLamp, _) => "walk",
            _ => null,
        };
        if (name != null)
            CatAniAct(name);
        if (toyType == YardToy3D.Tumbler && playmode is 1 or 2)
            CatAniAct("playboxMode", CatAniMode.Integer, playmode);

        // With the gait 0, the cat walks on the spot, which is how it chases the lamp's fish.
        if (name == "walk")
            CatAniAct("moveMode", CatAniMode.Integer, 0);
    }

    public void ani_playToyEnd(int toyType)
    {
        if (toyType == YardToy3D.Tumbler)
            CatAniAct("playboxEnd");
    }

    public void ani_sleep(int toyType, int playmode)
    {
        cat.action = CatAct.Sleep;
        CatAniAct(toyType switch
        {
            YardToy3D.Pumpkin => "playshayuwo",
            YardToy3D.ToastNest or YardToy3D.DoughnutNest => "sleep" + playmode,
            _ => "sleep" + Function.GetRandomNum(1, 3),
        });
    }

    /// <summary>A pose in which the cat turns its face to the player.</summary>
    public static int ForPlayer() => Function.AnyOf(posesForPlayer);

    /// <param name="mode">The pose; 0 for any.</param>
    public void ani_sitDown(int mode)
    {
        int pose = mode != 0 ? mode : AnyPose();

        // Whoever lies or stretches takes more of the floor, and others walk around it.
        if (pose is >= Sphinx and <= Scratch or >= Sleep and <= Doze)
            cat.Legs.SetObstacle(new(0, 0.4f), new(1, 1.2f));
        if (pose is OnLeftSide)
            cat.Legs.SetObstacle(new(-0.4f, 0), new(1.2f, 1));
        if (pose is OnRightSide or Roll or Greeting)
            cat.Legs.SetObstacle(new(0.4f, 0.4f), new(1.2f, 1.2f));

        Choose("zuodaiji", "catSitMode", pose);
    }

    /// <summary>The same as <c>ani_sitDown</c>, under the name that dialogs use.</summary>
    public void Ani_sitDown(int mode) => ani_sitDown(mode);

    /// <summary>Takes a random pose that suits a preview.</summary>
    public void SetDaijiMode()
    {
        Choose("zuodaiji", "catSitMode", Function.AnyOf(previewPoses));
        cat.Activity.SitForPicture();
    }

    public void SetShadowOn(bool isOn) => Shadow?.ActiveSelf = isOn;

    public void GetCatCloth()
    {
        if (CatCloth is { Children: [.., var worn] })
            catClothAni = worn.Get<Animator>();

        LoadCloth();
    }

    public void LoadCloth() => CatCloth?.Get<ICatClothes>()?.LoadCloth();

    public void SetCapeOnOrOff(bool on) => CatCloth?.Get<ICatClothes>()?.SetCapeOnOrOff(on);

    /// <summary>
    /// Sets the cat's size. All cats have the same skeleton, and a kitten is scaled down as a whole, so that clothes fit every cat.
    /// </summary>
    internal void Grow()
    {
        string look = catAni.Get<ModelView>()!.Model;
        catAni.Object.LocalScale *= look.Contains("build=kitten") ? 0.84f
            : look.Contains("build=large") ? 1.14f
            : 1;
        CatCloth?.LocalScale = catAni.Object.LocalScale;
    }

    internal void ShadowWithCatMove()
    {
        if (Shadow == null || root == null)
            return;

        var place = cat.Object.Position;
        float height = cat.onGround || cat.cyc3D == null ? 0.01f : CatGround.FloorAt(place) - place.Y + 0.03f;
        Shadow.LocalPosition = (root.LocalPosition - rootAtRest) with { Y = height / catAni.Object.LocalScale.Y };
    }

    /// <summary>Any way to sit, or in three of sixteen cases a nap.</summary>
    private static int AnyPose()
    {
        const int Naps = 3;
        const int Unused = 11;
        int pose = Function.GetRandomNum(Upright, Greeting + Naps);
        if (pose > Greeting)
            return Function.GetRandomNum(Sleep, Doze);

        return pose == Unused ? Upright : pose;
    }

    private void Choose(string pose, string variety, int value)
    {
        CatAniAct(pose);
        CatAniAct(variety, CatAniMode.Integer, value);
    }

    private void Set(Animator animator, string name, CatAniMode mode, int value, float from)
    {
        // If two poses are asked for in one frame, the later one counts.
        if (mode is CatAniMode.Trigger or CatAniMode.State)
            animator.ResetTrigger(trigger);

        switch (mode)
        {
            case CatAniMode.Trigger:
                animator.SetTrigger(name);
                break;
            case CatAniMode.Integer:
                animator.SetInt(name, value);
                break;
            case CatAniMode.Bool:
                animator.SetBool(name, value == 0);
                break;
            case CatAniMode.State:
                animator.Play(name, from, blend: 0.25f);
                break;
        }
    }
}
