using Engine;
using SkiaSharp;

namespace QVFW;

/// <summary>The mask that lies just behind the front popup, and the camera that brings the interface before everything else.</summary>
public sealed class UIMaskMgr : Component
{
    private const float RaisedDepth = 100;
    private const float FadeTime = 0.15f;

    /// <summary>Within these seconds the next popup takes the last one's place, and the screen stays dark.</summary>
    private const double HandoverTime = 0.1;

    private static readonly PerWorld<UIMaskMgr?> known = new(() => null);

    private SceneObject canvas = null!;
    private SceneObject mask = null!;
    private Camera? camera;
    private float usualDepth;
    private double hiddenSince = double.NegativeInfinity;

    /// <summary>How far the open popups have raised the camera of the forms.</summary>
    public static float Lift =>
        known.Value.Alive() is { } masks && masks.camera.Alive() is { } raised ? raised.Depth - masks.usualDepth : 0;

    public static UIMaskMgr GetInstance() => known.Value.Alive() ?? (known.Value = Make());

    /// <summary>Puts the mask behind a popup, and both before the other popups.</summary>
    public void SetMaskWindow(SceneObject goDisplayUIForms, UIFormLucenyType lucenyType = UIFormLucenyType.Lucency)
    {
        canvas.Index = int.MaxValue;
        bool wasDark = mask.ActiveSelf || World.Time.Watched - hiddenSince < HandoverTime;
        mask.ActiveSelf = lucenyType != UIFormLucenyType.Pentrate;
        if (mask.ActiveSelf)
            Darken(ColorOf(lucenyType), wasDark);

        mask.Index = int.MaxValue;
        goDisplayUIForms.Index = int.MaxValue;

        if (camera.Alive() is { } raised)
            raised.Depth += RaisedDepth;
    }

    public void CancelMaskWindow()
    {
        canvas.Index = 0;
        if (mask.ActiveSelf)
            hiddenSince = World.Time.Watched;

        mask.ActiveSelf = false;

        if (camera.Alive() is { } raised)
            raised.Depth = usualDepth;
    }

    /// <summary>Takes another camera as the one that brings the interface before everything else.</summary>
    internal void Follow(Camera replacement)
    {
        replacement.Depth = usualDepth;
        camera = replacement;
    }

    /// <summary>
    /// Shows the veil of a popup. One without a veil may bring a shade of its own, which takes a moment to appear, so the last veil fades
    /// away.
    /// </summary>
    private void Darken(SKColor color, bool wasDark)
    {
        var shade = mask.Get<Image>()!;
        mask.StopTweens();
        if (!wasDark)
        {
            shade.Tint = color.WithAlpha(0);
            shade.FadeTo(color.Alpha / 255f, FadeTime).RealTime();
        }
        else if (color.Alpha > 0)
        {
            shade.Tint = color;
        }
        else
        {
            // In the game's time, like the growing of the popup: the tick that builds it can be a long one.
            shade.FadeTo(0, FadeTime).Ease(Ease.InCubic);
        }
    }

    private static UIMaskMgr Make()
    {
        var canvas = UIManager.GetInstance().UICanvas.Object;
        var made = new SceneObject("_UIMaskMgr", canvas.FindDeep(SysDefine.SYS_SCRIPTMANAGER_NODE)).Add<UIMaskMgr>();
        made.canvas = canvas;
        made.mask = canvas.FindDeep("_UIMaskPanel")!;
        made.mask.Add<TapBeside>();
        made.camera = canvas.GetBelow<Camera>();
        if (made.camera == null)
            Log.Warn(typeof(UIMaskMgr).FullName + "/Start()/UI_Camera is Null!,Please Check! ");

        made.usualDepth = made.camera?.Depth ?? 0;
        return made;
    }

    private static SKColor ColorOf(UIFormLucenyType lucency) => lucency switch
    {
        UIFormLucenyType.Translucence => Grey(SysDefine.SYS_UIMASK_TRANS_LUCENCY_COLOR_RGB, SysDefine.SYS_UIMASK_TRANS_LUCENCY_COLOR_RGB_A),
        UIFormLucenyType.ImPenetrable => Grey(SysDefine.SYS_UIMASK_IMPENETRABLE_COLOR_RGB, SysDefine.SYS_UIMASK_IMPENETRABLE_COLOR_RGB_A),
        _ => Grey(SysDefine.SYS_UIMASK_LUCENCY_COLOR_RGB, SysDefine.SYS_UIMASK_LUCENCY_COLOR_RGB_A),
    };

    private static SKColor Grey(float tone, float alpha)
    {
        byte value = (byte)MathF.Round(tone * 255);
        return new SKColor(value, value, value, (byte)MathF.Round(alpha * 255));
    }
}
