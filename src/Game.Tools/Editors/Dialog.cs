/*
 * Keeps a layer of its own, a camera and a canvas, on which the tools' dialogs are stacked. Attach
 * has to come first; until then creating a dialog logs an error and gives null. Add makes the
 * dialog from its template, lays it on a backdrop, records both in the pool and registers Remove
 * as the dismiss callback. Remove destroys the pair and switches the canvas off once the pool is
 * empty. The static Show methods fill the two standard boxes in this way.
 */
using System.Numerics;
using Engine;
using KVX;
using SkiaSharp;

namespace Editors;

/// <summary>
/// Opens the dialogs of the developers' tools, one above the other, and keeps touches from all that lies beneath. It knows neither
/// the forms nor the popups of the game.
/// </summary>
public sealed partial class Dialog : SingletonMonoScene<Dialog>
{
    public const int FIX_WIDTH = 1440;
    public const int FIX_HEIGHT = 1920;

    private const string Folder = "__Dialog/Prefabs/";

    public readonly Vector2 REFERENCE_RESOLUTION = new(FIX_WIDTH, FIX_HEIGHT);

    /// <summary>
    /// The open dialogs in the order of their opening. Whether it is empty decides if the layer
    /// stays on.
    /// </summary>
    private readonly List<DialogPoolStruct> pool = [];
    private DialogCanvas? canvas;
    private Camera? camera;
    private int depthCount;

    public delegate void CallPositiveListener();

    public delegate void CallNegativeListener();

    public enum Position { Center, Follow }

    /// <summary>How the canvas of the layer was drawn when it was attached.</summary>
    public RenderMode RenderMode { get; private set; }

    public static void ShowConfirmBox(
        string text, string positiveText = "确定", string negativeText = "取消",
        CallPositiveListener? positiveListener = null, CallNegativeListener? negativeListener = null)
    {
        if (Instance.CreateDialog<ConfirmDialog>(Folder + "Dialog_Confirm") is not { } box)
            return;

        // Set after creation but applied when the box starts, and so are all such settings.
        box.SetSize(World.Screen.X, World.Screen.Y);
        box.SetText(text, positiveText, negativeText);
        box.OnOk(positiveListener);
        box.OnCancel(negativeListener);
    }

    public static void ShowMessageBox(string text, CallPositiveListener? positiveListener = null, string buttonText = "确定")
    {
        if (Instance.CreateDialog<TipDialog>(Folder + "Dialog_Tip") is not { } box)
            return;

        box.SetSize(World.Screen.X, World.Screen.Y);
        box.SetText(text, buttonText);
        box.OnOk(positiveListener);
    }

    /// <summary>
    /// The exact name goes first, then the name without spaces around it. Finding neither does no
    /// harm, as the camera isn't used.
    /// </summary>
    public void Attach(string cameraName, Vector2 resolution) =>
        Attach((World.Find(cameraName) ?? World.Find(cameraName.Trim()))?.Get<Camera>(), resolution);

    /// <summary>The layer draws through a camera of its own, which lies above the scene's.</summary>
    /// <param name="sceneCamera">Is not used, so a scene without one will do.</param>
    public void Attach(Camera? sceneCamera, Vector2 resolution)
    {
        // Attaching again replaces the layer and ends the dialogs that are open on it.
        Detach();
        depthCount = 0;
        camera = VantorFunction.InstantiatePrefab(Folder + "_Core/DialogCamera")!.Get<Camera>()!;
        canvas = VantorFunction.InstantiatePrefab(Folder + "_Core/DialogCanvas")!.Get<DialogCanvas>()!;
        canvas.Attach(camera, resolution);
        RenderMode = canvas.RenderMode;
        // The layer stays off until the first dialog comes, so it blocks nothing meanwhile.
        SetModal(false);
    }

    public void Detach()
    {
        // Here the dialogs go without their dismiss callbacks; Remove would change the pool during
        // the loop.
        foreach (var entry in pool)
            entry.Dialog.Destroy();

        pool.Clear();
        // Canvas and camera may be gone already, for instance when this runs from Destroyed.
        canvas.Alive()?.Object.Destroy();
        camera.Alive()?.Object.Destroy();
        canvas = null;
        camera = null;
    }

    /// <summary>Null when the layer isn't attached, or there is no such template.</summary>
    public T? CreateDialog<T>(string path, Position positionType = Position.Center) where T : CDialog, new()
    {
        if (Add<T>(path) is not { } dialog)
            return null;

        dialog.PositionType = positionType;
        if (positionType == Position.Follow)
        {
            // Uses the size that the template has now. A size that the caller sets afterwards
            // isn't taken into account.
            dialog.LocalPosition = PlaceAtPointer(dialog.Object.Rect!.Size);
            return dialog;
        }

        // A canvas drawn through a camera has its origin in the middle; otherwise the middle is
        // given in whole screen pixels, so a width of 1081 gives 540.
        dialog.LocalPosition = RenderMode == RenderMode.ScreenSpaceCamera
            ? Vector2.Zero
            : new Vector2((int)World.Screen.X / 2, (int)World.Screen.Y / 2);
        dialog.Depth = 0;
        return dialog;
    }

    protected override void Destroyed() => Detach();

    private T? Add<T>(string path) where T : CDialog, new()
    {
        // Comes before the template is made, so that without a canvas nothing is left behind in
        // the scene.
        if (!SetModal(true))
            return null;

        if (VantorFunction.InstantiatePrefab(path) is not { } made)
        {
            // Takes back the switching on, unless other dialogs are still open.
            SetModal(pool.Count > 0);
            return null;
        }

        // Each dialog gets a clear sheet of its own, four times the screen in width and height,
        // which lies above the dialogs opened earlier.
        var backdrop = new SceneObject("dlg_bg_root", canvas!.Root);
        backdrop.MakeRect().SetSize(4 * World.Screen);
        var shade = backdrop.Add<Image>();
        shade.Tint = SKColors.Transparent;
        pool.Add(new DialogPoolStruct(path, made, backdrop, depthCount));
        // The parent comes before the component, as the dialog looks for its canvas above itself
        // when it starts. The scale is relative to the parent and is reset after that.
        made.Parent = backdrop;
        made.LocalScale = Vector3.One;
        made.ActiveSelf = true;

        // A template may bring its dialog component with its texts already set, or leave it to be
        // added here.
        var dialog = made.Get<T>() ?? made.Add<T>();
        dialog.OnDismiss(Remove);
        return dialog;
    }

    private void Remove(SceneObject dialog)
    {
        // Sought by object, so dialogs can close in any order. A second dismissal of the same one
        // finds nothing and is ignored.
        int place = pool.FindIndex(entry => entry.Dialog == dialog);
        if (place < 0)
            return;

        dialog.Destroy();
        pool[place].BgRoot.Destroy();
        pool.RemoveAt(place);
        if (pool.Count == 0)
            SetModal(false);
    }

    private bool SetModal(bool isOn)
    {
        // True both before Attach and after the canvas was destroyed. Callers must stop on false,
        // since they use the canvas next.
        if (canvas.Alive() == null)
        {
            Log.Error("请先初始化对话框");
            return false;
        }

        canvas!.CoverShield.IsOn = isOn;
        canvas.Object.ActiveSelf = isOn;
        return true;
    }

    /// <summary>At the pointer, but moved inwards where a dialog of that size would leave the screen.</summary>
    private Vector2 PlaceAtPointer(Vector2 size)
    {
        var pointer = World.Input.Position;
        var place = canvas!.PlaceOf(pointer);
        // Each line adds what would stick out on one side, or 0. For a width of 400 on a screen of
        // 1440, a pointer at 100 moves the dialog right by 200 - 100 = 100, and one at 1400 moves
        // it left by 1400 + 200 - 1440 = 160.
        place.X += MathF.Max(0, size.X / 2 - pointer.X);
        place.X -= MathF.Max(0, pointer.X + size.X / 2 - World.Screen.X);
        place.Y -= MathF.Max(0, pointer.Y + size.Y / 2 - World.Screen.Y);
        place.Y += MathF.Max(0, size.Y / 2 - pointer.Y);
        return place;
    }

    /// <summary>
    /// Ties a dialog to the backdrop made for it, so that Remove can destroy both.
    /// </summary>
    public readonly record struct DialogPoolStruct(string Path, SceneObject Dialog, SceneObject BgRoot, int Depth);
}
