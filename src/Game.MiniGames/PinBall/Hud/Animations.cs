using System.Collections;
using System.Numerics;
using Engine;
using SkiaSharp;

namespace PinBallScene;

/// <summary>A strip across the screen that unfolds and folds: the child "Image" with its child "Text".</summary>
public abstract class Banner : Component
{
    private static readonly Vector3 Folded = new(1, 0, 1);

    protected SceneObject image => Object.Need("Image");

    protected Text text => Object.Need<Text>("Image/Text");

    public virtual void Play()
    {
        StopFinsh();
        image.LocalScale = Folded;
        image.ActiveSelf = true;
        image.ScaleTo(1, 0.3f).After(0.01f).Ease(Ease.OutBounce).Then(PlayFinsh);
    }

    public void Stop() => image.ScaleTo(Folded, 0.2f).After(0.01f).Ease(Ease.InOutQuad).Then(StopFinsh);

    protected virtual void PlayFinsh() { }

    private void StopFinsh()
    {
        image.StopTweens();
        text.Object.StopTweens();
        image.Get<Image>()!.Tint = text.Tint = SKColors.White;
        image.ActiveSelf = false;
    }
}

/// <summary>The banner that pulses while a rival is looked for.</summary>
public sealed class MatchAnimation : Banner
{
    protected override void PlayFinsh()
    {
        Pulse(image.Get<Image>()!);
        Pulse(text);
    }

    private static void Pulse(Visual part) => part.FadeTo(0.6f, 0.4f).After(0.02f).Ease(Ease.InOutQuad).Loop(mode: LoopMode.PingPong);
}

/// <summary>The banner that says whose turn begins, in that side's colour.</summary>
public sealed class RoundAnimation : Banner
{
    public string[] content { get; set; } = ["你的回合", "对手回合"];

    public override void Play()
    {
        base.Play();
        int side = GameMgr.Instance.turn == 1 ? 1 : 0;
        text.Text = content[side];
        image.Get<Image>()!.Source = $"PinBall/banner{side}";
    }
}

/// <summary>The spinning mark beside the side that is aiming.</summary>
public sealed class TurnPlayAnimation : Component
{
    public void Play()
    {
        Stop();
        Object.TurnTo(new Vector3(0, 0, -360), 1.5f).After(1).Ease(Ease.InOutQuad).Loop();
    }

    public void Stop()
    {
        Object.StopTweens();
        Object.LocalAngles = Vector3.Zero;
    }
}

/// <summary>The rival's name: question marks during the search, then a name that pops out.</summary>
public sealed class MatchPlayerAimation : Component
{
    /// <summary>How large the found name springs up. With more it would reach over the ball beside it.</summary>
    private const float Pop = 1.2f;

    private int index;

    public string[] aiName { get; set; } = ["?", "??", "???"];

    public void Play()
    {
        StopRoutines();
        Run(AnimationName());
    }

    public void Stop()
    {
        StopRoutines();
        var lastaiName = GameMgr.Instance.dictAiName;
        Show(lastaiName.Count > 0 ? lastaiName[World.Random.Next(lastaiName.Count)] : "神秘店长");
        Object.ScaleTo(new Vector3(Pop, Pop, 1), 0.3f).Ease(Ease.OutElastic);
        After(0.5f, () => Object.ScaleTo(1, 0.3f).Ease(Ease.OutExpo));
    }

    private IEnumerator AnimationName()
    {
        while (true)
        {
            Show(aiName[index]);
            index = (index + 1) % aiName.Length;
            yield return Wait.Seconds(0.3f);
        }
    }

    private void Show(string name) => Get<Text>()!.Text = "对手：" + name;
}

/// <summary>Sizes a mask by the screen's shape so that it covers a 16:9 design.</summary>
public sealed class UIMaskLayer : Component
{
    public static Vector2 SizeFor(Vector2 screen) => screen.X * 9 > screen.Y * 16
        ? new Vector2(MathF.Floor(screen.X * 1080 / screen.Y), 1080)
        : new Vector2(1920, MathF.Floor(1920 * screen.Y / screen.X));

    protected override void Started() => Object.Rect?.SizeDelta = SizeFor(World.Screen);
}
