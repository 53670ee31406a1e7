using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>A guest or clerk on the stage of a dialog, who waves at first and cheers on a level-up.</summary>
public sealed class PersonFigure : Component
{
    private const float WaveTime = 2.4f;
    private const float CheerTime = 2.4f;

    private float gestureLeft;

    private ClipPlayer Player => Get<ModelPreview>()!.Figure.Get<ClipPlayer>()!;

    /// <summary>Puts a person on the stage. Returns null when there is no such template.</summary>
    public static PersonFigure? Place(string template, SceneObject stage) =>
        stage.World.Templates.Exists(template) ? stage.World.Templates.Make(template, stage).Get<PersonFigure>() : null;

    /// <summary>Lays a model below the feet, for a stage without a floor.</summary>
    public void StandOn(string model, float height)
    {
        var pedestal = new SceneObject("pedestal", Get<ModelPreview>()!.Figure) { LocalPosition = new Vector3(0, -height, 0) };
        pedestal.Add<ModelView>().Model = model;
    }

    public void Cheer()
    {
        Gesture("cheer", CheerTime);
        Object.PunchScale(new Vector3(0.08f), 0.5f);
    }

    protected override void Started() => Gesture("wave", WaveTime);

    protected override void Tick()
    {
        if (gestureLeft <= 0)
            return;

        gestureLeft -= World.Time.Delta;
        if (gestureLeft <= 0)
            Gesture("idle", 0);
    }

    private void Gesture(string clip, float seconds)
    {
        Player.Play = clip;
        Player.At = 0;
        gestureLeft = seconds;
    }
}
