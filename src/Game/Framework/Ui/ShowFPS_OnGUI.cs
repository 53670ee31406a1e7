using System.Globalization;
using Engine;
using QVFW;

/// <summary>Tells how many pictures a second are drawn, where the switch asks for it.</summary>
public sealed class ShowFPS_OnGUI : Component
{
    private int drawn;
    private double since;

    protected override void Created()
    {
        IsOn = SysConfig.FPSOn;
        if (IsOn)
        {
            World.Renderer.Drawn += Count;
        }
    }

    protected override void Tick()
    {
        double passed = World.Time.Real - since;
        if (passed >= 1)
        {
            Get<Text>()!.Text = Math.Round(drawn / passed).ToString(CultureInfo.InvariantCulture) + " FPS";
            (drawn, since) = (0, World.Time.Real);
        }
    }

    protected override void Destroyed() => World.Renderer.Drawn -= Count;

    private void Count(Camera camera)
    {
        if (camera == Object.GetAbove<Canvas>()!.Camera)
        {
            drawn++;
        }
    }
}
