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

    [PublicAPI]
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
