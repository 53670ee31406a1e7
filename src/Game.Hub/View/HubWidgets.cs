using System.Numerics;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>The game machine in the open shop, which leads to the small games.</summary>
public sealed class HouseGameBoxTool
{
    /// <summary>The game machine of the open shop. It is looked up each time, as the player may have changed shops.</summary>
    public static SceneObject? gameBoxTrans => MainView.sceneViewHolder.shopTrans?.Find("youxiji1");

    public SceneObject? reddotTrans => gameBoxTrans?.Find("redpoint");

    public Vector3 transformPosition => gameBoxTrans?.Find("GameObject")?.Position ?? Vector3.Zero;

    public void EnableAllClick(bool enable, int uselock)
    {
        VantorFunction.Widget.EnableClick(gameBoxTrans, enable, uselock);
        VantorFunction.Widget.EnableClick(MiniGames.ClawMachine.Current, enable, uselock);
    }
}

/// <summary>Lets a button pop up each time that it is shown.</summary>
public sealed class GetAllButtonPopupAniamte : Component
{
    private const float Hidden = 0.001f;

    public void ShowAnimate(float showTime, float delayTime)
    {
        showTime = showTime <= 0 ? 0.4f : showTime;
        Object.LocalScale = new Vector3(Hidden, Hidden, 1);
        Object.ScaleTo(1, showTime).After(Math.Max(delayTime, 0)).Ease(Ease.OutBack);
    }

    public void CloseAnimate() => Object.ScaleTo(new Vector3(0, 0, 1), Hidden).Ease(Ease.InBack);

    protected override void Enabled() => ShowAnimate(0, 1);
}

/// <summary>Fits the camera of the hub's interface to the yard, so that its view has the yard's height and lower edge.</summary>
public sealed class UICameraScript : Component
{
    public const int YARD_WIDTH = 5634;
    public const int YARD_HEIGHT = 2436;

    /// <summary>Moves the camera so that the lower edge of its view stays where the yard ends.</summary>
    public void AdjustCamera() =>
        Object.LocalPosition = Object.LocalPosition with { Y = Object.Get<Camera>()!.Size - Function.Vantor.GetWorldSizeByPx(YARD_HEIGHT) };

    protected override void Created()
    {
        var screen = ResolutionManager.Screen;
        Log.Info($"Screen Resolution:{World.Screen.X} * {World.Screen.Y}");
        Log.Info($"Screen Size:{screen.X} * {screen.Y}");
        ResolutionManager.Instance.AddCamera(Object, YARD_WIDTH, YARD_HEIGHT, inViewRange: true);
        AdjustCamera();
    }
}

/// <summary>A line of news that walks across the screen.</summary>
public sealed class ScrollInformation : Component
{
    private const float Edge = 780;
    private const float Time = 10;

    public delegate void OverCall();

    private OverCall? mOverCall;

    public bool isPlay { get; private set; }

    /// <summary>Sets what runs when the line has passed.</summary>
    public void OnOverCall(OverCall callback) => mOverCall = callback;

    public void Play()
    {
        isPlay = true;
        Rewind();
        Object.MoveXTo(-Edge, Time).Ease(Ease.Linear).Then(AnimationEnd);
    }

    protected override void Created() => Rewind();

    private void Rewind() => Object.LocalPosition = new Vector3(Edge, 0, 0);

    private void AnimationEnd()
    {
        Rewind();
        isPlay = false;
        mOverCall?.Invoke();
    }
}
