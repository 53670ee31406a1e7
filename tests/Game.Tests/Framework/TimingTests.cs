/*
 * Checks what depends on time: countdowns, time spent in and away from the game, two kinds of
 * timer managers, clock texts and typed speech. The tests share a manual clock and a strict world
 * built on it. Advancing the world runs ticks as time goes by, while passing time on the clock
 * alone imitates a sleeping machine or an absent player. The timers must then make up for the gap
 * on the next tick or when focus returns.
 */
using Engine;
using Gloabal;
using QVFW;

namespace Game.Tests.Framework;

public sealed class TimingTests : IDisposable
{
    private readonly ManualClock clock = new();
    private readonly World world;

    public TimingTests() => world = new World(clock: clock) { Strict = true };

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Once the game is told about losing focus and once the clock just jumps; the countdown must
    /// end at the same number both ways.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_countdown_goes_on_while_the_player_is_away_or_the_machine_sleeps(bool tellsFocus)
    {
        var told = new List<int>();
        var countdown = new TimerTool();
        countdown.OnTick(told.Add);
        // The starting value is told at once, so 3.05 seconds yield four numbers, 100 to 97.
        countdown.StartTimer(100, true);
        world.Advance(3.05);
        Assert.Equal([100, 99, 98, 97], told);

        var paused = new TimerTool();
        paused.StartTimer(50, false);
        paused.Pause();

        if (tellsFocus)
        {
            world.SetFocus(false);
        }

        // The 30.7 seconds away take 31 off the count, from 97 to 66. The paused countdown keeps
        // its 50.
        clock.Pass(30.7);

        if (tellsFocus)
        {
            world.SetFocus(true);
        }

        world.Tick();
        Assert.Equal(66, countdown.tickCount);
        Assert.Equal(50, paused.tickCount);

        countdown.StopTimer();
        world.Advance(2);
        Assert.Equal(66, countdown.tickCount);
    }

    [Fact]
    public void A_countdown_that_another_one_stops_counts_no_further()
    {
        var stopped = new TimerTool();
        var stopping = new TimerTool();
        // Started first, this one ticks first and stops the other while that one's own second is
        // due too. The other must still read 9.
        stopping.OnTick(_ => stopped.StopTimer());
        stopping.StartTimer(9, false);
        stopped.StartTimer(9, false);
        world.Advance(1.05);
        Assert.Equal(9, stopped.tickCount);
    }

    [Fact]
    public void A_countdown_that_begins_when_the_player_is_back_loses_nothing_of_the_time_away()
    {
        var countdown = new TimerTool();
        // The countdown starts inside the return itself, so the 30 seconds away are already over
        // for it and must not be taken off.
        TimerManager2.Instance.OnAppShow += () => countdown.StartTimer(20, false);
        world.SetFocus(false);
        clock.Pass(30);
        world.SetFocus(true);
        Assert.Equal(20, countdown.tickCount);
    }

    [Fact]
    public void Time_in_the_game_and_away_is_measured_from_its_start()
    {
        // Time passes before the timer exists, so a span measured from the clock's zero would be
        // 500 seconds too long.
        clock.Pass(500);
        var timer = TimerManager2.Instance;
        var spans = new List<string>();
        var seen = Facade.GetInstance().InstanceProxy<FocusTimeProxy>();
        var played = Facade.GetInstance().InstanceProxy<TimeProxy>();
        played.data = new TimeData { onlineCountList = [new OnlineTimeCount()] };
        world.Advance(2);
        world.SetFocus(false);
        Assert.Equal(0, played.data.onlineCountList[0].count); // nobody is logged in
        world.SetFocus(true);
        seen.data = new FocusTimeData();
        timer.AppOnlineEvent += seconds => spans.Add($"in {seconds:0.0}");
        timer.AppOfflineEvent += seconds => spans.Add($"away {seconds:0.0}");
        // Focus is reported again although it was never lost; this must add no span of its own.
        world.SetFocus(true);
        world.Advance(4);
        world.SetFocus(false);
        // Leaving stamps the time away, and the four seconds played go to the online count.
        Assert.Equal(KVX.Rule.Time.currentStamp, seen.data.offlineTimestamp);
        Assert.Equal(4f, MathF.Round(played.data.onlineCountList[0].count));
        clock.Pass(60.5);
        world.SetFocus(true);
        Assert.Equal(["in 4.0", "away 60.5"], spans);
        // Reading the property changes it: the first read gives true, the next false.
        Assert.True(timer.isFirstInGame);
        Assert.False(timer.isFirstInGame);
    }

    [Fact]
    public void Timed_tasks_run_when_they_are_due_and_catch_up()
    {
        // The global prefix picks the manager outside QVFW, which has one of the same name.
        // Reading Instance brings it into being before tasks are added.
        _ = global::TimerManager.Instance;
        var runs = new List<string>();
        global::TimerManager.AddTimer(1500, 0, () => runs.Add("late"));
        global::TimerManager.AddTimer(100, 0, () => runs.Add("soon"));
        // A delay of 0 and a period of 1000 milliseconds make it run at 0 and 1 second, with soon
        // in between at 0.1.
        uint often = global::TimerManager.AddTimer(0, 1000, () => runs.Add("often"));
        world.Advance(1.1);
        Assert.Equal(["often", "soon", "often"], runs);
        runs.Clear();
        clock.Pass(3);
        world.Advance(0.1);
        // By 4.2 seconds late has come due at 1.5 and often at 2, 3 and 4, so missed rounds are
        // made up one by one. The list is sorted because the order within a catch-up does not
        // matter here.
        Assert.Equal(["late", "often", "often", "often"], runs.Order());
        global::TimerManager.DeleteTimer(often);
        world.Advance(2);
        Assert.Equal(4, runs.Count);
    }

    [Fact]
    public void Handlers_run_after_frames_or_milliseconds()
    {
        var timer = QVFW.TimerManager.Instance;
        var runs = new List<string>();
        // A missing handler must be ignored and not break the ones after it.
        timer.doOnce(0, null!);
        timer.doOnce(0, (string text) => runs.Add(text), "now");
        timer.doFrameOnce(2, (string text) => runs.Add(text), "frame");
        // Kept in a variable because clearTimer finds the loop by its delegate.
        Handler loop = () => runs.Add("loop");
        timer.doLoop(100, loop);
        timer.AdvanceTime();
        Assert.Equal(["now"], runs);
        world.Advance(0.35);
        timer.AdvanceTime();
        Assert.Equal(["now", "frame", "loop", "loop", "loop"], runs);
        timer.clearTimer(loop);
        world.Advance(1);
        timer.AdvanceTime();
        Assert.Equal(5, runs.Count);
    }

    /// <summary>
    /// 90061 seconds are a day, an hour, a minute and a second. The first two formats drop the day,
    /// while the last counts on to 25 hours. The brief one leaves out the hours when there are
    /// none.
    /// </summary>
    [Theory]
    [InlineData(59, "00:59", "00:00:59", "00:00:59")]
    [InlineData(3725, "01:02:05", "01:02:05", "01:02:05")]
    [InlineData(90061, "01:01:01", "01:01:01", "25:01:01")]
    public void Durations_are_written_like_clocks(int seconds, string brief, string full, string hours)
    {
        Assert.Equal(brief, TimeHelper.FormatTime(seconds));
        Assert.Equal(full, TimeHelper.FormatFullTime(seconds));
        Assert.Equal(hours, TimeHelper.GetSecondString(seconds));
    }

    [Fact]
    public void A_speaker_types_coloured_letters_one_by_one()
    {
        var speaker = new SceneObject("speech");
        var text = speaker.Add<Text>();
        var arrow = new SceneObject("Arrow", speaker);
        var typing = speaker.Add<GuideText>();
        typing.ShowTextAsync("你<color=red>好</color>", true, 1);
        world.Advance(0.9);
        // Nothing is typed yet just before the first second is over, and the arrow stays hidden
        // until the text is complete.
        Assert.Equal("", text.Text);
        Assert.False(arrow.Active);
        world.Advance(0.15);
        Assert.Equal("你<color=red>好</color>", text.Text);
        world.Advance(0.1);
        Assert.True(arrow.Active);
        // True means this text already stands there in full; a new text gives false.
        Assert.True(typing.ShowText("你<color=red>好</color>", false));
        Assert.False(typing.ShowText("喵", false));
    }
}
