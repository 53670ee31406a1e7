using ClientDefine.Editor;
using Dialog3D;
using Engine;

/// <summary>
/// The answers from which the player can choose. Their frame slides in below the chat, which becomes shorter. Marker objects define the
/// positions of both; those for two answers may be missing.
/// </summary>
internal sealed partial class SelectionFrame(SceneObject frame, SceneObject chat, SelectionFrame.Markers markers, Action rollToEnd)
{
    public const int MostOptions = 3;
    private const float SlideSeconds = 0.02f;

    /// <summary>Seconds in which no answer can be tapped: the finger may still be on its way to the next line.</summary>
    private const float ReadingTime = 1.2f;

    private DialogueScrollTool.SlideReceiver? receiver;

    internal sealed record Markers(SceneObject Shown, SceneObject? ShownForTwo,
        SceneObject Hidden, SceneObject Up, SceneObject? UpForTwo, SceneObject Down);

    private DialogueScrollTool.SlideReceiver Receiver
    {
        get
        {
            if (receiver.Alive() is { } known)
                return known;

            receiver = new SceneObject("SlideReceiver", chat) { LocalScale = default }.Add<DialogueScrollTool.SlideReceiver>();
            receiver.OnAnimUpdata(MoveChat);
            return receiver;
        }
    }

    /// <summary>Shows up to three answers. If there is an input field, an answer only fills it, and the send button chooses.</summary>
    public void Show(List<StoryBranch> options, Action<StoryBranch, int> choose)
    {
        AnimShowInput(show: true, null, options.Count);
        Settling.For(frame, ReadingTime);
        var input = frame.Find("field_input/InputField")?.Get<InputField>();
        var remembered = new StoryBranch();

        for (int i = 0; i < MostOptions; i++)
        {
            var button = frame.Need<Button>($"field_selection/btn_selection_{i + 1}");
            button.Object.ActiveSelf = i < options.Count;
            if (i >= options.Count)
                continue;

            var option = options[i];
            button.Object.GetBelow<Text>()!.Text = option.content;
            SelfFunction.AddClickListener(button, () => Take(option), SoundAudioEnum.System_ClickSound);
        }

        Layout.Now(frame.Need("field_selection"));
        if (input != null)
            SelfFunction.AddClickListener(frame.Need<Button>("field_input/btn_send"), Send, SoundAudioEnum.System_ClickSound);

        void Take(StoryBranch option)
        {
            if (input == null)
            {
                choose(option, options.Count);
            }
            else
            {
                remembered = option;
                input.Text = option.content;
            }
        }

        void Send()
        {
            choose(remembered, MostOptions);
            input.Text = "";
        }
    }

    /// <summary>Slides the frame in or out, and makes room for it.</summary>
    /// <param name="callback">Called when the chat has its new height.</param>
    /// <param name="count">The number of answers. For two the frame may have a place of its own.</param>
    public void AnimShowInput(bool show, DialogueScrollTool.CallAnimComplete? callback, int count)
    {
        var (shown, up) = count == 2 ? (markers.ShownForTwo ?? markers.Shown, markers.UpForTwo ?? markers.Up) : (markers.Shown, markers.Up);
        var (from, to) = show ? (markers.Hidden, shown) : (shown, markers.Hidden);
        var (edge, edgeTo) = show ? (markers.Down, up) : (up, markers.Down);
        frame.Position = from.Position;
        frame.MoveTo(to.Position, SlideSeconds).Ease(Ease.Linear);
        Receiver.OnAnimComplete(callback);
        frame.World.Tweens.Value(edge.Rect!.Bottom(), edgeTo.Rect!.Bottom(), SlideSeconds, Receiver.MoveAnimationUpdata, Receiver.Object)
            .Ease(Ease.Linear).Then(Receiver.MoveAnimationComplete);
    }

    private void MoveChat(float bottom)
    {
        chat.Rect!.SetBottom(bottom);
        rollToEnd();
    }
}
