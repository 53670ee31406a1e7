using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A track of a timeline on its object.</summary>
public sealed class TrackPlayer
{
    private readonly SceneObject root;
    private readonly MotionTrack track;
    private readonly MotionSet set;
    private SceneObject? target;
    private RestPlace rest = null!;
    private Visual? visual;
    private Clip? clip;
    private Pose? pose;
    private int shownKey = -1;

    internal TrackPlayer(SceneObject root, MotionTrack track, string file, MotionSet set)
    {
        this.root = root;
        this.track = track;
        this.set = set;
        Target = track.On.Length == 0 ? root : root.Find(track.On) ?? root.FindDeep(track.On);
        if (target == null && track.Name.Length == 0)
            root.World.Content.Tell(new ContentProblem(file, track.Line, $"{root.Name} has no \"{track.On}\""));
    }

    public string Name => track.Name;

    /// <summary>While this is set, the track does nothing.</summary>
    public bool Muted { get; set; }

    /// <summary>What the track moves. It may be any object; where it stands when it is set is its place at rest.</summary>
    public SceneObject? Target
    {
        get => target;
        set
        {
            target = value;
            shownKey = -1;
            visual = value?.Get<Visual>();
            if (value == null)
                return;

            rest = set.RestOf(value);
            if (track.Channel == MotionChannel.Alpha)
                value.GetOrAdd<Group>();
        }
    }

    /// <summary>Brings the channel to where it is at a time, or a part of the way there.</summary>
    internal void Show(float time, float weight = 1)
    {
        if (Muted || target.Alive() is not { } o)
            return;

        if (track.IsGradual)
            Blend(o, track.At(time), weight);
        else if (!track.IsMomentary)
            Switch(o, time);
    }

    /// <summary>Brings a moving channel back to where it rests.</summary>
    internal void Rest()
    {
        if (target.Alive() is not { } o)
            return;

        switch (track.Channel)
        {
            case MotionChannel.Move:
                o.LocalPosition = rest.Position;
                break;
            case MotionChannel.Turn:
                o.LocalAngles = rest.Angles;
                break;
            case MotionChannel.Scale:
                o.LocalScale = rest.Scale;
                break;
        }
    }

    /// <summary>
    /// Does what the keys between two times ask for, such as throwing out particles or raising an
    /// event. In a loop, both times count on through its rounds.
    /// </summary>
    /// <param name="round">The seconds of a round; 0 without a loop.</param>
    internal void Pass(float after, float upTo, float round)
    {
        if (Muted || !track.IsMomentary)
            return;

        foreach (var key in track.Keys)
        {
            // In a loop, when the key last came up.
            float at = key.Time + (round > 0 ? MathF.Floor((upTo - key.Time) / round) * round : 0);
            if (at >= 0 && at > after && at <= upTo && target.Alive() is { } o)
                Happen(o, key.Text);
        }
    }

    private void Blend(SceneObject o, Vector4 value, float weight)
    {
        var three = new Vector3(value.X, value.Y, value.Z);
        switch (track.Channel)
        {
            case MotionChannel.Move:
                o.LocalPosition = rest.Shown.Position = Vector3.Lerp(o.LocalPosition, rest.Position + three, weight);
                break;
            case MotionChannel.Turn:
                o.LocalAngles = rest.Shown.Angles = Vector3.Lerp(o.LocalAngles, rest.Angles + three, weight);
                break;
            case MotionChannel.Scale:
                o.LocalScale = rest.Shown.Scale = Vector3.Lerp(o.LocalScale, rest.Scale * three, weight);
                break;
            case MotionChannel.Size:
                o.MakeRect().SetSize(new Vector2(value.X, value.Y));
                break;
            case MotionChannel.Alpha:
                o.Get<Group>()!.Alpha = value.X;
                break;
            case MotionChannel.Fill when visual is Image image:
                image.FillAmount = value.X;
                break;
            case MotionChannel.Tint when visual != null:
                visual.Tint = new SKColor(Fading.Byte(value.X), Fading.Byte(value.Y), Fading.Byte(value.Z), Fading.Byte(value.W));
                break;
        }
    }

    private void Switch(SceneObject o, float time)
    {
        int at = track.KeyAt(time);
        if (at < 0)
            return;

        if (track.Channel == MotionChannel.Clip)
        {
            if (at != shownKey)
                clip = FindClip(track.Keys[at].Text);

            shownKey = at;
            ShowClip(o, time - track.Keys[at].Time);
            return;
        }

        if (at == shownKey && track.Channel != MotionChannel.Active)
            return;

        shownKey = at;
        string text = track.Keys[at].Text;
        switch (track.Channel)
        {
            case MotionChannel.Active:
                o.ActiveSelf = text == "true";
                break;
            case MotionChannel.Text when o.Get<TextVisual>() is { } shown:
                shown.Text = text;
                break;
            case MotionChannel.Picture when visual is Image image:
                image.Source = text;
                break;
            case MotionChannel.Picture when visual is Sprite sprite:
                sprite.Source = text;
                break;
        }
    }

    /// <summary>The key names the file and the clip in it: <c>Models/Cat run</c>.</summary>
    private Clip? FindClip(string text)
    {
        int cut = text.LastIndexOf(' ');
        return cut < 0 ? null : root.World.Models.Clips(text[..cut]).GetValueOrDefault(text[(cut + 1)..]);
    }

    private void ShowClip(SceneObject o, float time)
    {
        if (clip == null || o.Get<ModelView>() is not { Instance.Model: { } model } view)
            return;

        if (pose?.Model != model)
            pose = new Pose(model);

        pose.Rest();
        pose.Apply(clip, time);
        view.Take(pose);
    }

    private void Happen(SceneObject o, string text)
    {
        switch (track.Channel)
        {
            case MotionChannel.Sound when root.World.Sounds.Find(text) is { } clip:
                root.World.PlayEffect(clip);
                break;
            case MotionChannel.Event:
                // A name alone, as with a blink, leaves no garbage.
                int space = text.IndexOf(' ');
                if (space < 0)
                    o.CallUp(text);
                else
                    o.CallUp(text[..space], int.TryParse(text.AsSpan(space), out int value) ? value : 0);
                break;
            case MotionChannel.Particles when o.Get<Particles>() is { } particles:
                if (text == "play")
                    particles.Play();
                else if (text == "stop")
                    particles.Stop();
                else if (int.TryParse(text, out int count))
                    particles.Emit(count);
                break;
        }
    }
}
