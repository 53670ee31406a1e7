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

    public void Cheer()
    {
        Gesture("cheer", CheerTime);
        Object.PunchScale(new System.Numerics.Vector3(0.08f), 0.5f);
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
