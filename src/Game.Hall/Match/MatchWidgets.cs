/*
 * Draws the levels, the countdown and the power of the match's screen from values that callers
 * pass in; no component here runs a clock of its own. A level item remembers the id it was last
 * shown with, and hands it to Entered on a tap. The countdown keeps no state between calls. The
 * power reads the stored number again when it is created, on each accepted tick and when the
 * refill dialog closes.
 */
using ClientDefine;
using Engine;
using KVX;
using ZodiziHouseScene;

namespace Review;

/// <summary>One of the five levels on the match's screen, with the player's place in it.</summary>
public sealed class MatchLevelItem : Component
{
    private int number;

    internal Action<int>? Entered { get; set; }

    public void Show(Store.MatchLevelInfo level, MatchStatus status, string caption)
    {
        number = level.id;
        bool isOpen = status != MatchStatus.FreeTime && level.id != 0;
        bool isStopped = status == MatchStatus.EndCache;
        bool hasScore = isOpen && level.highestScore > 0;
        // Exactly one of the four Level faces is visible: the first two share the time outside
        // EndCache, the two stop faces share EndCache. Line is an extra on top of Unlock.
        Face("Level/Unlock", isOpen && !isStopped, caption);
        Face("Level/Locked", !isOpen && !isStopped);
        Face("Level/Unlock_stop", hasScore && isStopped, level.rankPosition > 0 ? $"排名\n{level.rankPosition}" : caption);
        Face("Level/Locked_stop", !hasScore && isStopped);
        Face("Line", hasScore && !isStopped && level.rankPosition > 0, $"{level.rankPosition}");
    }

    /// <summary>
    /// Only this face has a click handler, so a level can't be entered while another face is shown.
    /// </summary>
    protected override void Created() => Object.Need<Button>("Level/Unlock").AddClickMethod(() => Entered?.Invoke(number));

    private void Face(string path, bool isShown, string? text = null)
    {
        var face = Object.Need(path);
        face.ActiveSelf = isShown;
        if (text != null) face.Write("Text", text);
    }
}

/// <summary>The countdown on the match's screen, with a card for each digit.</summary>
public sealed class MatchCountdown : Component
{
    /// <summary>
    /// 359999 seconds, or 99:59:59. One second more would need a seventh digit and shift each digit
    /// to the wrong card.
    /// </summary>
    private const int Longest = (100 * 3600) - 1;

    private static readonly string[] Digits = ["t_h_1", "t_h_2", "t_m_1", "t_m_2", "t_s_1", "t_s_2"];

    public void ShowMatchTime(int seconds, MatchStatus status)
    {
        seconds = Math.Clamp(seconds, 0, Longest);
        // Two digits per unit without separators, so that each character matches one card: 3725
        // seconds give "010205".
        string digits = $"{seconds / 3600:00}{seconds / 60 % 60:00}{seconds % 60:00}";
        for (int i = 0; i < Digits.Length; i++) Object.Need<Text>(Digits[i]).Text = $"{digits[i]}";
        Object.Need("status_freetime").ActiveSelf = status == MatchStatus.FreeTime;
        Object.Need("status_endcache").ActiveSelf = status == MatchStatus.EndCache;
        Object.Need<Text>("label").Text = status switch
        {
            MatchStatus.EndCache => "比赛截止，等待最终排名",
            MatchStatus.Matching => "比赛结束倒计时",
            MatchStatus.FreeTime => "比赛开启倒计时",
            _ => "下一轮比赛尚未公布",
        };
    }
}

/// <summary>The player's power on the match's screen. A tap offers more.</summary>
public sealed class MatchPower : Component
{
    private const int Full = -1, LastOfInfinite = -4;
    private const int Most = ClientDefine.Constant.ZODIZI_HOUSE_POWER_MAX;

    /// <param name="time">The seconds to the next point; -1 when power is full, -2 to -4 while it is infinite.</param>
    public void OnPowerTimeTick(int time)
    {
        if (time < LastOfInfinite) return;
        ShowInfinatePowerView(time < Full);
        // A negative time clears the text, and CheckPowerNumber hides the frame when it is empty,
        // so the text has to be written first. 75 seconds give "01:15".
        Object.Write("btn_power/TimeFrame/timer", time < 0 ? "" : $"{time / 60:00}:{time % 60:00}");
        CheckPowerNumber();
    }

    public void ShowInfinatePowerView(bool show) =>
        MainView.AnimShowInfinatePowerView(Object.Need("btn_power_infinate"), Object.Need("btn_power"), show);

    public void ShowInfiniteTime(int seconds) => SetInfinatePowerTimerText(Function.Math.FormatTime(seconds));

    public void SetInfinatePowerTimerText(string text) => Object.Write("btn_power_infinate/TimeFrame/timer", text);

    /// <summary>Shows the power that will be left after a payment.</summary>
    public void ShowSpent(int cost) => WritePower(ResourceManager.Instance.PlayerData!.power - cost);

    public void Refill() => DialogManager.Instance.ShowReplenishEnergyDialog().OnDismiss(CheckPowerNumber);

    protected override void Created()
    {
        Object.Need<Button>("btn_power").AddClickMethod(Refill);
        CheckPowerNumber();
    }

    private void CheckPowerNumber()
    {
        int power = ResourceManager.Instance.PlayerData?.power ?? 0;
        WritePower(power);
        Object.Need("btn_power/TimeFrame").ActiveSelf = power < Most && Object.Need<Text>("btn_power/TimeFrame/timer").Text.Length > 0;
    }

    private void WritePower(int power) => Object.Write("btn_power/Text", $"{Math.Clamp(power, 0, Most)}/{Most}");
}
