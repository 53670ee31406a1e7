/*
 * Counts the draws of the canvas's camera while enabled, and about once a second of real time
 * writes their rounded rate to the Text beside it.
 */
using System.Globalization;
using Engine;
using QVFW;

/// <summary>Shows how many pictures a second are drawn, while the switch is on.</summary>
public sealed class ShowFPS_OnGUI : Component
{
    private int drawn;
    private double since;

    protected override void Created() => IsOn = SysConfig.FPSOn;

    protected override void Enabled() => World.Renderer.Drawn += Count;

    protected override void Tick()
    {
        double passed = World.Time.Real - since;
        if (passed >= 1)
        {
            // Dividing by the time that really passed keeps a late tick right: 90 draws in 1.5
            // seconds give 60.
            Get<Text>()!.Text = Math.Round(drawn / passed).ToString(CultureInfo.InvariantCulture) + " FPS";
            drawn = 0;
            since = World.Time.Real;
        }
    }

    protected override void Disabled() => World.Renderer.Drawn -= Count;

    private void Count(Camera camera)
    {
        if (camera == Object.GetAbove<Canvas>()!.Camera)
            drawn++;
    }
}
