using System.Numerics;
using Davo3VScene;
using Engine;

/// <summary>The stage above the board: the level's visitor at the counter and the chosen cat, who cheer or grieve at the end.</summary>
public sealed partial class LevelCyc3D : Component
{
    private const string People = "3d/Prefab/Char/Girl/", Movements = "3d/Mesh/personAnim_1/";
    private const int Girl = Person.Girl, Boy = Person.Boy, FirstClerk = 10000;

    private static readonly int[] girlClerks = [2, 5, 8, 11, 14];

    /// <summary>Chooses the visitor's set of poses.</summary>
    public int mode { get; set; } = SitPoses.Counter;

    public SceneObject Seat { get; set; } = null!;

    public SceneObject Perch { get; set; } = null!;

    /// <summary>Where the chosen drink and the chosen food stand on the counter.</summary>
    public SceneObject[] DishPlaces { get; set; } = [];

    public SceneObject? LevelCust { get; private set; }

    public Animator? LevelCust_ani => LevelCust?.GetBelow<Animator>();

    public SceneObject? LevelCat { get; private set; }

    public SceneObject? LevelZodizi { get; private set; }

    public SceneObject? LevelBread { get; private set; }

    /// <summary>What is behind the counter in the cafe.</summary>
    public SceneObject Room { get; set; } = null!;

    /// <summary>What is there instead where a level of the map is played: the landscape of its chapter.</summary>
    public Sprite Landscape { get; set; } = null!;

    /// <summary>Draws the front of the counter, below the board.</summary>
    public Camera Front { get; set; } = null!;

    /// <summary>Draws the counter's foot.</summary>
    public Camera Foot { get; set; } = null!;

    /// <summary>Whether the game is about to be lost. Both can't sit still then.</summary>
    [NotASetting]
    public bool IsTense { get; set; }

    /// <param name="characterMode"><see cref="Person.Guests"/> or <see cref="Person.Staff"/>.</param>
    public static int SetGender(int characterID, int characterMode) => characterMode switch
    {
        Person.Guests => Person.SetGender(characterID, Person.Guests),
        Person.Staff => girlClerks.Contains(characterID) ? Girl : Boy,
        _ => Girl,
    };

    /// <summary>Puts the counter where the level is played.</summary>
    /// <param name="landscape">The path of a picture. Without one the counter stands in the cafe.</param>
    /// <param name="counter">The colours of the counter's front and foot. Without them it is of the cafe's wood.</param>
    public void StandBefore(string landscape, string counter)
    {
        if (counter.Split(' ') is [var front, var foot])
        {
            Front.Background = Conversion.Color(front);
            Foot.Background = Conversion.Color(foot);
        }

        Landscape.Picture = landscape.Length > 0 ? LoadSprite(landscape) : null;
        Landscape.Object.ActiveSelf = Landscape.Picture != null;
        Room.ActiveSelf = Landscape.Picture == null;
    }

    public void CreatCustOnMode2(string custID)
    {
        int id = int.TryParse(custID, out int number) ? number : 0, gender = SetGender(id, Person.Guests);
        string[] paths = id > FirstClerk
            ? [$"new/cust{id}", $"new/clerk{id - FirstClerk}", $"clerk{id - FirstClerk}"]
            : [$"new/cust{id}", $"new/cust0{id}", $"cust{id}", $"cust0{id}"];
        string path = paths.FirstOrDefault(path => World.Templates.Exists(People + path))
            ?? $"new/cust{(gender == Girl ? World.Random.Next(18, 20) : World.Random.Next(1, 4))}";
        LevelCust = World.Templates.Make(People + path, Seat);
        LevelCust.Name = "cust";

        // Nobody walks here, and there is no floor for a shadow.
        LevelCust.Get<NavigationAgent>()?.IsOn = false;
        LevelCust.FindDeep("shadow")?.LocalScale = Vector3.Zero;
        LevelCust_ani!.Controller = Movements + (gender == Girl ? "custGirl" : "custBoy") + mode;

        var customer = LevelCust.Add<LevelCustomer3D>();
        customer.customerID = id;
        customer.gender = gender;
        customer.mode = mode;
    }

    public void CreatCatOnMode2(string catID)
    {
        var cat = YardCat3D.Make(int.TryParse(catID, out int id) ? id : 1, Perch, Vector3.Zero);
        LevelCat = cat.Object;
        cat.Object.Name = "cat";
        cat.Activity.Pose();
        cat.Legs.navAgentOff();
        cat.Poses.SetShadowOn(false);
        cat.Poses.ani_sitDown(CatPoses.Upright);
        LevelCat.ScaleTo(1, .4f).From(new Vector3(.3f)).Ease(Ease.OutBack);
    }

    /// <summary>Puts a chosen dish on the counter, as the cafe serves it. False where it can't be seen there.</summary>
    /// <param name="place">0 for the drink, 1 for the food.</param>
    public bool Serve(int place, string foodId)
    {
        string template = Dishes.Folder + "dish" + foodId;
        if (!Object.Active || !World.Templates.Exists(template))
            return false;

        World.Templates.Make(template, DishPlaces[place]).ScaleTo(1, .3f).From(new Vector3(.5f)).Ease(Ease.OutBack);
        return true;
    }

    public Picture? LoadSprite(string path) => World.Pictures.Find(path);

    /// <summary>Both are glad for a moment, and go back to waiting. A fine move isn't one if the game is about to be lost.</summary>
    public void Applaud()
    {
        if (IsTense)
            return;

        LevelCust?.Get<LevelCustomer3D>()!.Applaud();
        LevelCat?.Get<YardCat3D>()!.Poses.ani_kaixin();
    }

    public void VectoryOnMode2()
    {
        LevelCust?.Get<LevelCustomer3D>()!.ani_vectory(1);
        LevelCat?.Get<YardCat3D>()!.Poses.ani_vectory();
    }

    public void DefeatOnMode2()
    {
        LevelCust?.Get<LevelCustomer3D>()!.ani_defeat(1);
        LevelCat?.Get<YardCat3D>()!.Poses.ani_defeat();
    }

    protected override void Tick()
    {
        LevelCust?.Get<LevelCustomer3D>()!.Fret(IsTense);
        LevelCat?.Get<YardCat3D>()!.Poses.Fret(IsTense);
    }
}
