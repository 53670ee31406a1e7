using System.Numerics;
using Engine;

namespace ShopCompetitionScene;

/// <summary>
/// What makes a show of the judging: entrances, the lights over both sides, and the camera that comes closer for the verdict.
/// </summary>
public sealed class StageShow : Component
{
    private const float DropHeight = 2.6f;
    private const float DropTime = 0.55f;
    private const float SearchTime = 2.6f;
    private const float BeamReach = 9;

    private Vector3 cameraAtRest;

    /// <summary>The beams over the left and the right side.</summary>
    public SceneObject leftLight { get; set; } = null!;

    public SceneObject rightLight { get; set; } = null!;

    public SceneObject stageCamera { get; set; } = null!;

    /// <summary>Where the camera goes for a verdict, from its place.</summary>
    public Vector3 closeUp { get; set; } = new(0, -0.4f, 5);

    private SceneObject[] Lights => [leftLight, rightLight];

    /// <summary>Lets something that was brought onto the stage drop into its spot and bounce.</summary>
    public void Welcome(SceneObject brought, int place)
    {
        float height = brought.LocalPosition.Y;
        var size = brought.LocalScale;
        brought.MoveYTo(height, DropTime).From(height + DropHeight).Ease(Ease.OutBounce);
        brought.ScaleTo(size, DropTime).From(size * 0.4f).Ease(Ease.OutBack);
        Flash(place == MatchCyc3D.Left ? leftLight : rightLight);
    }

    /// <summary>The beams search both sides, then the winner's stays.</summary>
    public void Acclaim(int place)
    {
        var (winner, loser) = place == MatchCyc3D.Left ? (leftLight, rightLight) : (rightLight, leftLight);
        float away = BeamReach;
        foreach (var light in Lights)
        {
            light.StopTweens();
            light.ActiveSelf = true;
            light.LocalScale = Vector3.One;
            light.TurnTo(new Vector3(0, 0, away), SearchTime / 4).From(new Vector3(0, 0, -away))
                .Ease(Ease.InOutSine).Loop(4, LoopMode.PingPong);
            away = -away;
        }

        stageCamera.MoveLocalTo(cameraAtRest + closeUp, SearchTime).Ease(Ease.InOutSine);
        After(SearchTime, () =>
        {
            loser.ActiveSelf = false;
            winner.StopTweens();
            winner.LocalAngles = default;
            winner.ScaleTo(new Vector3(1.5f, 1, 1.5f), 0.4f).Ease(Ease.OutBack);
        });
    }

    /// <summary>The lights go out, and the camera returns.</summary>
    public void Dim()
    {
        StopRoutines();
        foreach (var light in Lights)
        {
            light.StopTweens();
            light.ActiveSelf = false;
        }

        stageCamera.StopTweens();
        stageCamera.LocalPosition = cameraAtRest;
    }

    protected override void Created()
    {
        cameraAtRest = stageCamera.LocalPosition;
        Dim();
    }

    private static void Flash(SceneObject light)
    {
        light.ActiveSelf = true;
        light.ScaleTo(1, 0.5f).From(new Vector3(0.2f, 1, 0.2f)).Ease(Ease.OutBack);
    }
}
