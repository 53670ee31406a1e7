using Engine;
using KVX;
using SkiaSharp;
using Zodizi;
using Layer = KVX.DialogVantor.Layer;

/// <summary>Opens popups by the paths of their templates. The hall's popups each add an entry point to its DialogManager.</summary>
public partial class PopupManager : SingletonMonoScene<PopupManager>
{
    /// <summary>Marks each open popup that keeps gestures away from a level.</summary>
    public const string PopupTag = "DialogPopup";

    public static readonly SKColor COLOR_DIALOG_BG = SKColors.Black.WithAlpha(204);

    /// <summary>Lies over forms that have darkened the screen already. Two full veils would be black.</summary>
    private static readonly SKColor secondVeil = SKColors.Black.WithAlpha(110);

    private SceneObject? canvasTemplate;

    /// <summary>Opens a popup of the size that its template gives it. It grows in.</summary>
    /// <param name="higher">Moves it one layer up where the layer is in use, as it may be opened from another popup.</param>
    /// <param name="overlay">The colour of what lies below; a transparent one still keeps touches away.</param>
    public T _NewDialog<T>(string path, Layer layer = Layer.L_1, bool higher = false, SKColor? overlay = null) where T : BaseDialog =>
        Open(_NewGameDialog<T>(path, layer, higher), FrameMotion.Grow, overlay);

    /// <summary>Opens a popup over the whole screen. It grows in.</summary>
    /// <inheritdoc cref="_NewDialog{T}"/>
    public T _NewDialog_TopMode<T>(string path, Layer layer = Layer.L_1, bool higher = false, SKColor? overlay = null)
        where T : BaseDialog =>
        Open(Stretched(_NewGameDialog<T>(path, layer, higher)), FrameMotion.Grow, overlay);

    /// <summary>Opens a popup over the whole screen. It is there at once.</summary>
    /// <inheritdoc cref="_NewDialog{T}"/>
    public T _NewPage<T>(string path, Layer layer = Layer.L_1, bool higher = false, SKColor? overlay = null) where T : BaseDialog =>
        Open(Stretched(_NewGameDialog<T>(path, layer, higher)), FrameMotion.None, overlay);

    /// <summary>Makes a popup in a frame that is still to be opened.</summary>
    public T _NewGameDialog<T>(string path, Layer layer, bool higher) where T : BaseDialog
    {
        var canvas = _GetDefaultDialogCanvas(layer, higher);
        var content = _InstantiateDialogTransform(path, canvas);
        if (content.Get<T>() is not { } dialog)
        {
            content.DestroyNow();
            throw new InvalidOperationException($"\"{path}\" doesn't carry a {typeof(T).Name}");
        }

        dialog.uDlg = ModalFrame.Make(canvas, content);
        dialog.uDlg.Object.Tag = PopupTag;
        dialog.DialogLayer = DialogVantor.Instance.GetLayer(canvas);
        dialog.DialogCanvas = canvas.Get<Canvas>()!;
        DialogVantor.Instance.RiseAboveForms();
        KeepToastOnTop(canvas, dialog.uDlg.Object);
        return dialog;
    }

    /// <summary>Makes the content of a popup, shown and placed as its template says.</summary>
    public static SceneObject _InstantiateDialogTransform(string path, SceneObject? under = null)
    {
        var template = VantorFunction.LoadPrefab(path) ?? throw new ArgumentException($"There is no popup template \"{path}\"");
        var made = template.Clone(under);
        made.ActiveSelf = true;
        return made;
    }

    /// <summary>The canvas for a new popup.</summary>
    public SceneObject _GetDefaultDialogCanvas(Layer layer, bool useHigherLayer)
    {
        var layers = DialogVantor.Instance;
        if (layers.GetCanvas(layer) is { } used)
        {
            if (!used.Active)
                layers.DeleteLayer(layer);
            else if (!useHigherLayer)
                return used;
            else
                layer = Enum.GetValues<Layer>().FirstOrDefault(next => next > layer, layer);
        }

        canvasTemplate ??= VantorFunction.LoadPrefab("Prefabs/Dialog/DialogCanvas")!;
        return layers.AddCanvas(layer, canvasTemplate);
    }

    /// <summary>Takes the layer away with its last popup, unless a toast still stands there.</summary>
    internal static void DeleteEmptyLayer(SceneObject canvas, ModalFrame closed)
    {
        if (canvas.Children.Any(other => other != closed.Object && other.Get<ModalFrame>() is not { IsClosing: true }))
            return;

        DialogVantor.Instance.DeleteLayer(DialogVantor.Instance.GetLayer(canvas));
    }

    private static T Stretched<T>(T dialog) where T : BaseDialog
    {
        dialog.Object.Rect!.Stretch();
        return dialog;
    }

    private static T Open<T>(T dialog, FrameMotion opening, SKColor? overlay) where T : BaseDialog
    {
        dialog.uDlg.Opening = opening;
        dialog.uDlg.OverlayColor = overlay ?? (QVFW.UIMaskMgr.Lift > 0 ? secondVeil : COLOR_DIALOG_BG);
        dialog.uDlg.Open();
        return dialog;
    }

    // A toast belongs to the last action, also when that opened a popup, so it stays readable.
    private static void KeepToastOnTop(SceneObject canvas, SceneObject frame)
    {
        if (frame.Index > 0 && canvas.Children[frame.Index - 1].Tag == ToastAnimTool2.TIP_TAOST_NAME)
            frame.Index--;
    }
}
