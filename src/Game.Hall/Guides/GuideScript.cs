using ClientDefine.Editor;
using Engine;
using KVX;
using Review;
using SkiaSharp;

/// <summary>Lets the two keepers talk. Each tap brings the next sentence; a tap while a sentence is typed shows the rest of it.</summary>
public sealed class GuideScript : Component
{
    private const float LettersPerSecond = 30;
    private const int Player = 2;

    private static readonly SKColor shadow = new(0xb4, 0x9c, 0x8c);

    private List<GuideProperty> steps = [];
    private Action<int> reached = _ => { };
    private Action ended = () => { };
    private int index = -1;
    private Tween? typing;

    private static ResourceManager Records => ResourceManager.Instance;

    public Button screen { get; set; } = null!;

    /// <summary>The picture of a speaker on this side. The keeper whom the player has chosen stands on the right.</summary>
    public Image left { get; set; } = null!;

    /// <inheritdoc cref="left"/>
    public Image right { get; set; } = null!;

    public SceneObject bubble { get; set; } = null!;

    /// <param name="reached">Told the number of each step that has been read.</param>
    public void Play(List<GuideProperty> steps, Action<int> reached, Action ended)
    {
        this.steps = steps;
        this.reached = reached;
        this.ended = ended;
        screen.AddClickMethod(GoOn);
        bubble.Need("continue").MoveYTo(10, 0.5f).Relative().Ease(Ease.InOutQuad).Loop(mode: LoopMode.PingPong);
        GoOn();
    }

    private void GoOn()
    {
        if (typing is { IsRunning: true })
        {
            typing.Complete();
            return;
        }

        if (index >= 0)
            reached(steps[index].step);

        if (++index < steps.Count)
            Say(steps[index]);
        else
            ended();
    }

    private void Say(GuideProperty step)
    {
        bool isPlayer = step.who == Player;
        var (speaker, listener) = isPlayer ? (right, left) : (left, right);
        string role = isPlayer == (Records.UserData!.sex == 1) ? "C02" : "C01";
        speaker.Picture = World.Pictures.Load($"People/Mood/{Math.Max(1, step.emotion)}/{role}");
        speaker.Object.ActiveSelf = true;
        speaker.Tint = SKColors.White;
        listener.Tint = shadow;
        speaker.Object.ScaleTo(1, 0.35f).From(0.9f).Ease(Ease.OutBack);
        listener.Object.ScaleTo(0.88f, 0.3f).Ease(Ease.OutQuad);

        var name = bubble.Need("name");
        name.Rect!.Offset = name.Rect.Offset with { X = MathF.Abs(name.Rect.Offset.X) * (isPlayer ? 1 : -1) };
        name.Write("Text", Util.GetListDataById(role, Records.RoleEditData?.datas)?.name ?? "");

        var words = bubble.Need<Text>("Text");
        words.Text = step.guideText;

        var arrow = bubble.Need("continue");
        arrow.ActiveSelf = false;
        typing = words.TypeOut(LettersPerSecond).Then(() => arrow.ActiveSelf = true);
        bubble.ScaleTo(1, 0.25f).From(0.94f).Ease(Ease.OutBack);
    }
}
