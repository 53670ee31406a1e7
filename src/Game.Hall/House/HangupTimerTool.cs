namespace ZodiziHouseScene;

/// <summary>Counts down the present hour of the cats' work, and then the next one.</summary>
public sealed class HangupTimerTool : TimerTool
{
    protected override void UpdateTime()
    {
        if (tickCount < 1)
            tickCount = CheckDataTool.GetHangupLeftTime(CheckDataTool.GetHangupPassedTime(), 0);
    }
}
