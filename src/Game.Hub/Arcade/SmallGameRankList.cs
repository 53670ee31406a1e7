using Engine;
using KVX;

namespace Dialog3D;

/// <summary>Today's best scores in a mini-game, with the player's own row pinned below.</summary>
public sealed class SmallGameRankList : BaseDialog<SmallGameRankListMediator>
{
    public Button ButtonClose { get; set; } = null!;

    public SceneObject ScrollView { get; set; } = null!;

    public SceneObject mySelf { get; set; } = null!;

    public SceneObject EmptyTip { get; set; } = null!;

    public Text title { get; set; } = null!;
}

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
