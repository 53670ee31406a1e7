using Engine;
using static LevelScene.ProConst.ConstValue;

namespace LevelScene;

/// <summary>Shows the power, and below the maximum the time until the next point.</summary>
public sealed class PowerComponent : Component
{
    public Text PowerText => Object.Need<Text>("Button/Text");

    public Text TimeText => Object.Need<Text>("Time/Text");

    /// <summary>Sends the stored values again, for a widget that has just been made.</summary>
    public static void Announce()
    {
        ProxyCollection.playerProxy.UpdatePower(LevelProxies.Player.power);
        ProxyCollection.playerProxy.UpdatePowerTime(LevelProxies.Player.playLevelPowerTimeCount);
    }

    public void SetCount(int power)
    {
        PowerText.Text = $"{Dialog3D.MoneyCostOutput.ToCountText(power)}/{MaxPower}";
        TimeText.Object.Parent!.ActiveSelf = power < MaxPower;
    }

    public void SetTime(int seconds) => TimeText.Text = $"{seconds / 60:00}:{seconds % 60:00}";

    protected override void Started() => PowerTimerTool.Begin();
}
