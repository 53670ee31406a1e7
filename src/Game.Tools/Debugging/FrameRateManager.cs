using System.Collections;
using System.Globalization;
using Engine;
using SkiaSharp;

/// <summary>Shows the frame rate on the screen, from the last frame alone. The game itself always makes 60 steps a second.</summary>
public sealed class FrameRateManager : DebugGui
{
    private Camera? watched;
    private double lastDrawn;
    private double duration;

    public SKColor textColor { get; set; } = SKColors.White;

    public int guiFontSize { get; set; } = 50;

    [NotASetting]
    public string label { get; set; } = "";

    [NotASetting]
    public GUIStyle style { get; set; } = new();

    /// <summary>Pictures a second, by the last one alone.</summary>
    [NotASetting]
    public float count { get; set; }

    protected override void Created() => World.Renderer.Drawn += Measure;

    protected override void Started() => Run(Count());

    protected override void OnGUI()
    {
        style.fontSize = guiFontSize;
        style.textColor = textColor;
        Label(SKRect.Create(300, 10, 800, 300), label, style);
    }

    protected override void Destroyed()
    {
        World.Renderer.Drawn -= Measure;
        base.Destroyed();
    }

    private IEnumerator Count()
    {
        while (true)
        {
            count = duration > 0 ? (float)(1 / duration) : 0;
            label = count.ToString("N2", CultureInfo.InvariantCulture);
            yield return Wait.Seconds(0.2f);
        }
    }

    // Each camera draws once a picture, so one is enough to watch.
    private void Measure(Camera camera)
    {
        if (watched is not { IsRunning: true })
            watched = camera;
        if (camera != watched)
            return;

        duration = World.Time.Real - lastDrawn;
        lastDrawn = World.Time.Real;
    }
}
