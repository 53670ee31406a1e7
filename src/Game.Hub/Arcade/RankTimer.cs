using Engine;
using KVX;

namespace Dialog3D;

/// <summary>Counts down to midnight, when the day's scores start over.</summary>
public sealed class RankTimer : Component
{
    private Text timer = null!;
    private long preSecond = -1;

    protected override void Started() => timer = Object.Need<Text>("layout/time");

    protected override void Tick()
    {
        long now = KVX.Rule.Time.current;
        if (now == preSecond)
            return;

        preSecond = now;
        timer.Text = TimeUtil.DiffTime(now, TimeUtil.ConvertDateTimeToSeconds(KVX.Rule.Time.currentTime.Date.AddDays(1)));
    }
}
