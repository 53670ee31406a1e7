using System.Numerics;
using Davo3VScene;
using Engine;

/// <summary>A cat in the cafe or the yard.</summary>
public sealed class YardCat3D : Walker
{
    private const string Bubble = "du/yard/talk";
    private const float WallX = -26.4f;
    private const float Running = 7;

    private static readonly Vector3 overHead = new(0, 4.2f, 0);

    private SceneObject? talk;

    public int catID { get; set; }

    [NotASetting]
    public CatState actionState { get; set; }

    public bool IsInYard => Object.Position.X > WallX;

    protected override string Movements => "Models/Cat";

    /// <summary>Runs there and sits down before the player.</summary>
    public void Move(Vector3 to) => MoveAndAct(to, ToViewer, CatState.None, CatState.None);

    public void MoveAndAct(Vector3 to, float yaw, CatState onTheWay, CatState there)
    {
        actionState = onTheWay;
        Walk(to, "run", Running, () =>
        {
            actionState = there;
            Face(yaw);
            Act(there switch { CatState.Eat => "eat", CatState.PlayToy => "play", _ => "sit" });
        });
    }

    public void sitdown()
    {
        StandAt(new Spot(Object.LocalPosition));
        Act("sit");
    }

    /// <summary>Sits until a guest comes to play.</summary>
    public void WaitToPlay()
    {
        sitdown();
        actionState = CatState.WaitPlay1;
    }

    public void ShowHearts() => Attach("animation/addheart1", overHead);

    /// <summary>Has something to say, which a bubble over its head tells.</summary>
    public void TalkAdd()
    {
        TalkDel();
        talk = Attach(Bubble, overHead);
        // Words are read from the front, whichever way the cat looks.
        talk?.Angles = Vector3.Zero;
        talk?.Get<starAC>()?.starplay();
    }

    public void TalkDel()
    {
        talk.Alive()?.Destroy();
        talk = null;
    }
}

public enum CatAct
{
    Eat = 6,
    Play = 7,
    WorkOrRest = 10,
}

public enum CatState
{
    None = 0,
    Eat = 3,
    PlayToy = 4,
    ComeToChangeView = 10,
    ComeToEat = 13,
    ComeToPlay = 14,
    WaitPlay1 = 20,
}
