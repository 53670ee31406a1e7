using System.Collections;
using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>
/// Digs in a tub, then hovers over the cup in the close-up and drops a ball for each tap there. It can also be dragged to the cup.
/// </summary>
public sealed class Scoop : Component
{
    private const int ToolBase = 400, IngredientBase = 410;
    private const float FallSeconds = 0.33f;

    /// <summary>The ball, seen from the scoop in the close-up.</summary>
    private static readonly Vector2 ballInScoop = new(-0.06f, -0.71f);

    private Vector2 scoopOldPos;

    /// <summary>Where the pointer has taken hold of the scoop, while it does.</summary>
    private Vector2? graspedAt;
    private bool isCarried;

    /// <summary>Where a ball lands on a plate, seen from the tap.</summary>
    public static Vector2 AboveTap => new(0, 0.08f);

    public cooking_Icecream Kitchen { get; set; } = null!;

    /// <summary>The ball in the scoop.</summary>
    public Sprite Ball { get; set; } = null!;

    /// <summary>The flavour that was taken last; 0 before the first.</summary>
    public int CreamId { get; private set; }

    public bool IsHeld => Kitchen.Hand.Toolobj == Object;

    /// <summary>The flavour's id in the recipes.</summary>
    public int Ingredient => IngredientBase + CreamId;

    /// <param name="id">The flavour, 1 to 6.</param>
    public IEnumerator PlayScoop(int id)
    {
        Kitchen.TouchOff = true;
        CreamId = id;
        Get<ToolScript>()!.toolid = ToolBase + id;
        Kitchen.Hand.Take(Object);
        Get<Timeline>()!.Stop();
        Ball.Source = IcecreamCup.PictureOf(id);
        Ball.IsOn = false;
        Object.LocalScale = Vector3.One;

        // The timelines scale the ball from the size that it rests at.
        Ball.Object.LocalScale = Vector3.One;
        var movePos = new Vector2(2 + (id - 1) % 2 * 2, 3 - (id - 1) / 2 * 1.3f);
        Object.GlideInWorld(movePos, 0.3f);
        yield return Wait.Seconds(0.3f);
        Play("整体");
        Ball.IsOn = true;
        Kitchen.PlayAudio("Scoop_Dig");
        yield return Wait.Seconds(0.8f);
        Kitchen.CloseUp.Zoom_Scene(true);
        yield return Wait.Seconds(0.1f);
        scoopOldPos = cooking_Icecream.Workplace.AsVector2() + new Vector2(0.3f, 2.5f);
        Object.GlideInWorld(scoopOldPos, 0.5f);
        Object.Grow(1.2f, 0.4f);
        yield return Wait.Seconds(0.4f);
        Kitchen.TouchOff = false;
    }

    /// <param name="path">The point that was tapped.</param>
    public IEnumerator AddCream(Vector2 path)
    {
        if (Kitchen.CupObj.AddBall(CreamId, path + AboveTap) is not { } ball)
        {
            Kitchen.CupObj.Object.NudgePosition(new Vector3(0.03f, 0, 0), 0.07f, 0.07f);
            yield break;
        }

        Kitchen.TouchOff = true;
        Kitchen.CookingStep = cooking_Icecream.Filled;
        Throw();
        Fall(ball);
        Kitchen.CountCream(Ingredient);
        yield return Wait.Seconds(0.1f);
        Kitchen.TouchOff = false;
    }

    /// <summary>The pointer is down beside the cup, and may now drag the scoop there.</summary>
    public void Grasp(Vector2 at) => graspedAt = at;

    public void Carry(Vector2 to)
    {
        isCarried |= graspedAt is { } start && Vector2.Distance(start, to) > KitchenMoves.LongestTap;
        if (!isCarried)
            return;

        Object.StopTweens();
        Object.Position = new Vector3(to - ballInScoop, Object.Position.Z);
    }

    /// <param name="landing">Where the ball meets the cup; null if it was let go beside it.</param>
    public void LetGo(Vector2? landing)
    {
        if (graspedAt == null)
            return;

        graspedAt = null;
        if (landing is { } place)
            Kitchen.Run(AddCream(place));
        else
            Kitchen.Say(Kitchen.CupObj.IsPlate ? "点一下盘子，球就放上去啦" : "点一下杯子，球就放进去啦");

        // A ball that found no place stays in the scoop.
        if (isCarried && !Kitchen.TouchOff)
            Object.GlideInWorld(scoopOldPos, 0.3f);

        isCarried = false;
    }

    private void Fall(SceneObject ball)
    {
        var place = ball.LocalPosition;
        ball.Position = new Vector3(Ball.Object.Position.AsVector2(), ball.Position.Z);
        ball.GlideX(place.X, FallSeconds);
        ball.MoveYTo(place.Y, FallSeconds).Ease(Ease.InQuart).Then(() =>
        {
            Kitchen.PlayAudio("Scoop_Down");
            ball.PunchScale(new Vector3(0.16f, -0.2f, 0), 0.45f);
        });
    }

    /// <summary>Tips over, swings out of sight, and comes back with the next ball.</summary>
    private void Throw()
    {
        Play("倒下");
        Object.StopTweens();
        if (!isCarried)
            Object.Position = new Vector3(scoopOldPos, Object.Position.Z);

        Object.GlideInWorld(Object.Position.AsVector2() - new Vector2(0, 0.5f), 0.1f).Ease(Ease.InSine);
        Object.GlideInWorld(scoopOldPos + new Vector2(2), 0.3f).Ease(Ease.InSine).After(0.1f);
        Object.GlideInWorld(scoopOldPos, 0.3f).After(0.4f);
    }

    private void Play(string motion)
    {
        var timeline = Get<Timeline>()!;
        timeline.Stop();
        timeline.Play(motion);
    }
}
