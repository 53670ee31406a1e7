using System.Numerics;
using Engine;
using SkiaSharp;

namespace PinBallScene;

/// <summary>A strip across the screen that unfolds and folds: the child "Image" with its child "Text".</summary>
public abstract class Banner : Component
{
    private static readonly Vector3 folded = new(1, 0, 1);

    protected SceneObject image => Object.Need("Image");

    protected Text text => Object.Need<Text>("Image/Text");

    public virtual void Play()
    {
        StopFinsh();
        image.LocalScale = folded;
        image.ActiveSelf = true;
        image.ScaleTo(1, 0.3f).After(0.01f).Ease(Ease.OutBounce).Then(PlayFinsh);
    }

    public void Stop() => image.ScaleTo(folded, 0.2f).After(0.01f).Ease(Ease.InOutQuad).Then(StopFinsh);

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
