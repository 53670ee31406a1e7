namespace Engine;

/// <summary>Plays one clip on the model of its object, for things that only ever do one thing.</summary>
public sealed class ClipPlayer : Component
{
    private Pose? pose;
    private Clip? clip;

    /// <summary>The file of the clip, such as <c>Models/Cat</c>.</summary>
    public string Clips { get; set; } = "";

    public string Play { get; set; } = "";

    public float Speed { get; set; } = 1;

    /// <summary>Where in the clip it is, in seconds.</summary>
    public float At { get; set; }

    protected override void Started() => Show();

    protected override void Tick()
    {
        At += World.Time.Delta * Speed;
        Show();
    }

    private void Show()
    {
        if (Get<ModelView>() is not { Instance.Model: { } model } view)
            return;

        if (clip?.Name != Play)
        {
            clip = World.Models.Clips(Clips).GetValueOrDefault(Play);
            pose = null; // joints that the new clip doesn't move go back to rest
        }

        if (clip == null)
            return;

        // Rounds are counted, but not until the fractions of a second are lost.
        if (clip.Loops && At > 1000)
            At %= clip.Length;
        if (pose?.Model != model)
            pose = new Pose(model);

        pose.Apply(clip, At);
        view.Take(pose);
    }
}
