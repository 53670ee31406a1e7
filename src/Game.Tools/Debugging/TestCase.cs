using SkiaSharp;

/// <summary>A button to try something with; at present it does nothing.</summary>
public sealed class TestCase : DebugGui
{
    protected override void Started() => Log.Info("//GA.ProfileSignOff();");

    protected override void OnGUI() => Button(SKRect.Create(150, 100, 500, 100), "Event");
}
