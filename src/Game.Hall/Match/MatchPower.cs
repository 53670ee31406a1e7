using Engine;
using KVX;
using ZodiziHouseScene;

namespace Review;

/// <summary>The player's power on the match's screen. A tap offers more.</summary>
public sealed class MatchPower : Component
{
    private const int Full = -1, LastOfInfinite = -4;
    private const int Most = ClientDefine.Constant.ZODIZI_HOUSE_POWER_MAX;

    private static ResourceManager Records => ResourceManager.Instance;

    /// <param name="time">The seconds to the next point; -1 when power is full, -2 to -4 while it is infinite.</param>
    public void OnPowerTimeTick(int time)
    {
        if (time < LastOfInfinite)
            return;

        ShowInfinatePowerView(time < Full);
        Object.Write("btn_power/TimeFrame/timer", time < 0 ? "" : $"{time / 60:00}:{time % 60:00}");
        CheckPowerNumber();
    }

    public void ShowInfinatePowerView(bool show) =>
        MainView.AnimShowInfinatePowerView(Object.Need("btn_power_infinate"), Object.Need("btn_power"), show);

    public void ShowInfiniteTime(int seconds) => SetInfinatePowerTimerText(Function.Math.FormatTime(seconds));

    public void SetInfinatePowerTimerText(string text) => Object.Write("btn_power_infinate/TimeFrame/timer", text);

    /// <summary>Shows the power that will be left after a payment.</summary>
    public void ShowSpent(int cost) => WritePower(Records.PlayerData!.power - cost);

    public void Refill() => DialogManager.Instance.ShowReplenishEnergyDialog().OnDismiss(CheckPowerNumber);

    protected override void Created()
    {
        Object.Need<Button>("btn_power").AddClickMethod(Refill);
        CheckPowerNumber();
    }

    private void CheckPowerNumber()
    {
        int power = Records.PlayerData?.power ?? 0;
        WritePower(power);
        Object.Need("btn_power/TimeFrame").ActiveSelf = power < Most && Object.Need<Text>("btn_power/TimeFrame/timer").Text.Length > 0;
    }

    private void WritePower(int power) => Object.Write("btn_power/Text", $"{Math.Clamp(power, 0, Most)}/{Most}");
}
