using System.Collections;
using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>Moves the camera between the whole kitchen, the close-up of the dish and the decoration view.</summary>
public sealed class CloseUpCamera(DessertKitchen kitchen)
{
    private const float MoveSeconds = 0.3f;
    private const int SettleTicks = 40;

    /// <summary>Where messages stand beside the decoration panel: so high that they don't cover its first row.</summary>
    private static readonly Vector2 messageAbovePanel = new(0, 127);

    private static readonly Vector2 decorationView = new(8.88f, -1);

    private float camera_size;
    private float camera_y;
    private Tween? move;
    private Routine? running;

    /// <summary>The camera moves, or has only just stopped.</summary>
    public bool zooming { get; private set; }

    /// <summary>True in the close-up and in the decoration view.</summary>
    public bool iszoom { get; private set; }

    public bool IsAway => Camera.Object.Position.Y != camera_y;

    private Camera Camera => kitchen.camera_main;

    public void Start()
    {
        camera_size = Camera.Size;
        camera_y = Camera.Object.Position.Y;
    }

    /// <summary>Goes into the close-up, or back, after a delay.</summary>
    public void Zoom_Scene(bool amplify, float time = 0)
    {
        running?.Stop();
        running = kitchen.Run(Zoom(amplify, time));
    }

    /// <summary>Follows the cloth to the decoration view, from which there is no way back.</summary>
    /// <param name="clothHeight">For a dish that needs another than the kitchen's usual one.</param>
    public void Zoom_Scene2(float? clothHeight = null)
    {
        running?.Stop();
        kitchen.Run(Decorate(clothHeight ?? kitchen.Setup.ClothHeight));
    }

    private IEnumerator Zoom(bool amplify, float time)
    {
        var setup = kitchen.Setup;
        zooming = true;
        if (time > 0)
            yield return Wait.Seconds(time);

        kitchen.gobackCollider.ActiveSelf = iszoom = amplify;
        kitchen.OnCloseUp(amplify);
        yield return MoveTo(amplify ? setup.CloseUpAt : new Vector2(0, camera_y), amplify ? setup.CloseUpShare : 1);
        zooming = false;
    }

    private IEnumerator Decorate(float clothHeight)
    {
        kitchen.TouchOff = zooming = iszoom = true;
        yield return Wait.Seconds(0.3f);
        kitchen.cloth.MoveTo(kitchen.cloth.Position with { X = 9, Y = clothHeight }, MoveSeconds).Ease(Ease.OutSine);
        kitchen.Decoration.ShowAc();
        kitchen.Ui(DessertUi.MessageBox).Rect!.Offset = messageAbovePanel;
        yield return MoveTo(decorationView, 0.28125f);
        kitchen.Table.JoinDish();
        kitchen.OnServed();
        kitchen.TouchOff = zooming = false;
    }

    private IEnumerator MoveTo(Vector2 middle, float share)
    {
        var from = new Vector3(Camera.Object.Position.AsVector2(), Camera.Size);
        var to = new Vector3(middle, camera_size * share);
        move?.Stop();
        move = kitchen.World.Tweens.Value(0, 1, MoveSeconds, way =>
        {
            var view = Vector3.Lerp(from, to, way);
            Camera.Object.Position = view with { Z = Camera.Object.Position.Z };
            Camera.Size = view.Z;
        }, Camera.Object).Ease(Ease.OutSine);
        for (int tick = 0; tick < SettleTicks; tick++)
            yield return null;
    }
}
