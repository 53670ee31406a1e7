/*
 * Writes small timelines and animators into a temporary folder, opens a strict world on them and
 * checks places, states and events after measured times. Open keeps the world in a field, so that
 * Dispose can end it before the folder goes. The tests open it before they make scene objects,
 * which aren't told their world. Place sets up the scene for the timeline tests. Events reach a
 * Relay above or beside the player, which lists them in order.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class AnimationTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("animation").FullName;
    private World? world;

    public void Dispose()
    {
        world?.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private World Open(params (string File, string Text)[] files)
    {
        foreach (var (file, text) in files)
            File.WriteAllText(Path.Combine(folder, file), text);

        return world = new World(new ContentIndex(folder)) { Strict = true };
    }

    /// <summary>
    /// The methods are found by the names in the files: "Paid 7" calls Paid with 7 and is heard as
    /// "paid 7". Renaming one means changing the XML too.
    /// </summary>
    private sealed class Relay : Component
    {
        [NotASetting]
        public List<string> Heard { get; } = [];

        public void Paid(int value) => Heard.Add($"paid {value}");

        public void Stood() => Heard.Add("stood");
    }

    /// <summary>
    /// "gain" has a key or event at 0, 1, 1.5 and 2 seconds, so each stretch can be told apart.
    /// "wag" starts again every half second and tells "Stood" each time.
    /// </summary>
    private const string Gain = """
        <Timelines>
          <Timeline name="gain" length="2">
            <Move on="coin" ease="linear" keys="0: 0 0; 1: 10 0; 2: 10 20"/>
            <Active on="coin" keys="0: true; 1.5: false"/>
            <Alpha name="fade" on="coin" ease="linear" keys="0: 0; 2: 1"/>
            <Event keys="0: Stood; 1: Paid 7"/>
          </Timeline>
          <Timeline name="wag" length="0.5" loop="yes"><Turn on="coin" ease="linear" keys="0: 0; 0.5: 90"/>
              <Event keys="0: Stood"/></Timeline>
        </Timelines>
        """;

    /// <summary>
    /// The coin begins at (5, 5), not at zero, so that a move added to its place differs from one
    /// that replaces it. Nothing plays until the test says so.
    /// </summary>
    private (Timeline, SceneObject Coin, List<string> Heard) Place()
    {
        Open(("gain.timeline.xml", Gain));
        var top = new SceneObject("top");
        var coin = new SceneObject("coin", top) { LocalPosition = new(5, 5, 0) };
        var heard = top.Add<Relay>().Heard;
        var timeline = new Timeline { Source = "Gain", PlayOnShow = false };
        top.Add(timeline);
        return (timeline, coin, heard);
    }

    [Fact]
    public void ATimelineHoldsItsEndAndCanBeScrubbed()
    {
        var (timeline, coin, heard) = Place();
        // Setting the time poses the coin at once, without a tick: 5 + 10 × 0.5 = 10, and an alpha
        // of 0.5 / 2 = 0.25. It tells no events.
        timeline.Time = 0.5f;
        Assert.Equal(new Vector3(10, 5, 0), coin.LocalPosition);
        Assert.Equal(0.25f, coin.Get<Group>()!.Alpha);
        Assert.Empty(heard);
        world!.Advance(1);
        Assert.Equal(0.5f, timeline.Time);

        timeline.Replay();
        world.Advance(1);
        // The second after the pause adds nothing, so the time stays at 1.
        timeline.Pause();
        world.Advance(1);
        Assert.Equal(1, timeline.Time, 3);
        timeline.Play();
        // Five seconds are more than the one that is left. The time stops at the length of 2, and
        // the coin is inactive since the key at 1.5.
        world.Advance(5);
        Assert.Equal(["stood", "paid 7"], heard);
        Assert.Equal(2f, timeline.Time);
        Assert.False(timeline.IsPlaying);
        Assert.False(coin.ActiveSelf);

        var other = new SceneObject("other") { LocalPosition = new(1, 0, 0) };
        // The named track now works on another object, which gets its Group without the test
        // adding one.
        timeline.Track("fade")!.Target = other;
        timeline.Time = 1;
        Assert.Equal(0.5f, other.Get<Group>()!.Alpha);
        timeline.Play("wag");
        // 1.75 seconds are three rounds of 0.5 and half of a fourth, so the turn is at half of 90.
        world.Advance(1.75);
        Assert.Equal(45, coin.LocalAngles.Z, 1);
        // "wag" began at 0, 0.5, 1 and 1.5 seconds; the one taken off is from "gain".
        Assert.Equal(4, heard.Count(h => h == "stood") - 1);
    }

    [Fact]
    public void ATimelineMovesThingsFromWhereTheyWerePut()
    {
        var (timeline, coin, _) = Place();
        timeline.Replay();
        // Moved after Replay but before the next tick, and the timeline still counts from here:
        // 100 + 10 = 110.
        coin.LocalPosition = new(100, 0, 0);
        world!.Advance(1);
        Assert.Equal(110, coin.LocalPosition.X, 2);
        // The first key adds nothing, so the coin is back at 100. Had the 110 been taken for its
        // place, each replay would push it further.
        timeline.Replay();
        Assert.Equal(100, coin.LocalPosition.X, 2);
    }

    /// <summary>
    /// "sit, sit_girl" gives two states one description, and the way outside the states is open
    /// from any of them. "eat" has no next state, so it goes round until a way is taken.
    /// </summary>
    private const string Guest = """
        <Animator tells="Paid Stood">
          <State name="stand" length="1"><Way to="walk" if="walk mode=2"/><Way to="run" if="walk mode=3"/></State>
          <State name="walk" length="1"><Way to="sit" if="sitdown"/></State>
          <State name="run" length="1"/>
          <State name="sit, sit_girl" length="0.5" next="eat"><Event at="0.5" name="Paid" value="3"/></State>
          <State name="eat" length="1" blend="0.2"><Event at="0" name="Stood"/>
              <Way to="stand" if="!hungry" after="0.5" blend="0.3"/></State>
          <Way to="stand" if="stop"/>
        </Animator>
        """;

    [Fact]
    public void AnAnimatorTakesItsWaysAfterAllScripts()
    {
        Open(("guest.animator.xml", Guest));
        var actor = new SceneObject("actor");
        var heard = actor.Add<Relay>().Heard;
        var animator = new SceneObject("model", actor).Add<Animator>();
        animator.Controller = "Guest";
        Assert.Equal("stand", animator.State);

        // The trigger comes before its number, and one that no way wants yet waits.
        animator.SetTrigger("sitdown");
        animator.SetTrigger("walk");
        animator.SetInt("mode", 2);
        animator.SetBool("hungry", true);
        // Setting values changes no state by itself; the tick does. The number 2 chooses "walk",
        // where 3 would choose "run".
        world!.Tick();
        Assert.Equal("walk", animator.State);
        // "sitdown" was set while "stand" had no way for it, and has waited until now.
        world.Tick();
        Assert.Equal("sit", animator.State);
        // 0.6 seconds pass the end of "sit" at 0.5, where "paid 3" is told, and the start of
        // "eat", which tells "stood".
        world.Advance(0.6);
        Assert.Equal("eat", animator.State);
        Assert.Equal(["paid 3", "stood"], heard);
        Assert.True(animator.IsInTransition == false || animator.StateTime < 0.2f);

        // Being hungry closes the way out, and two more rounds tell "stood" twice.
        world.Advance(2);
        Assert.Equal("eat", animator.State);
        Assert.Equal(["stood", "stood"], heard.Skip(2));
        animator.SetBool("hungry", false);
        // "eat" has run for about 2.1 seconds, so its present round is only about 0.1 old. The way
        // is taken all the same: its "after" of 0.5 isn't measured within the round.
        world.Tick();
        Assert.Equal("stand", animator.State);
        Assert.True(animator.IsInTransition);
        world.Advance(1);
        Assert.Equal("stand", animator.State);

        Assert.True(animator.Play("sit_girl", 0.5f));
        Assert.Equal(0.5f, animator.StateTime);
        // An unknown state is refused with false and no exception, even in a strict world.
        Assert.False(animator.Play("nowhere"));
        animator.SetTrigger("stop");
        world.Tick();
        Assert.Equal("stand", animator.State);

        var clothes = new SceneObject("clothes", actor).Add<Animator>();
        clothes.Controller = "Guest";
        // A follower takes over state and time from its leader; the clothes get no trigger of
        // their own.
        clothes.Leader = animator;
        animator.Play("run", 0.25f);
        world.Tick();
        Assert.Equal("run", clothes.State);
        Assert.Equal(animator.StateTime, clothes.StateTime, 1);
    }

    /// <summary>Sixtieths of a second add up to a hair less than these.</summary>
    [Theory]
    [InlineData("1.2")]
    [InlineData("1.4")]
    [InlineData("1.6")]
    public void AnEventAtTheVeryEndOfAStateIsTold(string length)
    {
        Open(("end.animator.xml", $"""
            <Animator><State name="a" length="{length}" next="b"><Event at="{length}" name="Stood"/></State>
                <State name="b" length="1"/></Animator>
            """));
        var actor = new SceneObject("actor");
        var heard = actor.Add<Relay>().Heard;
        actor.Add<Animator>().Controller = "end";
        // Long enough for the longest state to end. The event has to be told exactly once, neither
        // lost to rounding nor repeated as "b" takes over.
        world!.Advance(2);
        Assert.Single(heard);
    }

    [Theory]
    [InlineData("""<Animator tells="Paid ServingOver_end"><State name="a"/></Animator>""", "no state tells Paid, ServingOver_end")]
    [InlineData("""<Animator><State name="a" next="b"/></Animator>""", "there is no state \"b\"")]
    [InlineData("""<Animator><State name="a" length="1"><Event name="Paid" at="2"/></State></Animator>""", "beyond its length")]
    [InlineData("""<Animator><State name="a"><Way to="a"/></State></Animator>""", "needs a condition")]
    public void AFaultyAnimatorIsTold(string text, string fault)
    {
        Open(("bad.animator.xml", text));
        // A faulty file gives no controller and exactly one problem, whose message has to hold the
        // expected words.
        Assert.Null(world!.Animators.Get("bad"));
        Assert.Contains(fault, Assert.Single(world.Content.Problems).Message);
    }

    [Fact]
    public void ASkeletonMixesItsTracks()
    {
        Open(("cat.timeline.xml", """
            <Timelines>
              <Timeline name="idle" length="1" loop="yes"><Move on="head" ease="linear" keys="0: 0 0; 1: 0 10"/></Timeline>
              <Timeline name="nod" length="1"><Turn on="head" ease="linear" keys="0: 0; 1: 40"/></Timeline>
              <Timeline name="jump" length="1"><Move on="head" keys="0: 0 100"/></Timeline>
            </Timelines>
            """));
        var cat = new SceneObject("cat");
        var head = new SceneObject("head", cat) { LocalPosition = new(0, 50, 0) };
        // Without mixing time one movement replaces the other at once, so the numbers below are
        // exact.
        var skeleton = new Skeleton { Source = "cat", Start = "idle", Mix = 0 };
        cat.Add(skeleton);
        skeleton.Play(1, "nod", loop: false);
        // Queued behind a looping movement, "jump" waits for the end of the round at 1 second.
        skeleton.Queue(0, "jump", loop: false);
        skeleton.Queue(0, "idle");
        // Both tracks work on the head together: "idle" lifts it by half of 10 to 55, and "nod"
        // turns it by half of 40.
        world!.Advance(0.5);
        Assert.Equal(55, head.LocalPosition.Y, 2);
        Assert.Equal(20, head.LocalAngles.Z, 1);
        // At 1.5 seconds "jump" is on, and its 100 is added to the resting 50, not to where "idle"
        // left the head.
        world.Advance(1);
        Assert.Equal("jump", skeleton.Playing(0));
        Assert.Equal(150, head.LocalPosition.Y, 2);
        world.Advance(1);
        Assert.Equal("idle", skeleton.Playing(0));
        // Takes the head back to its resting place at once, without a tick.
        skeleton.ClearAll();
        Assert.Equal(new Vector3(0, 50, 0), head.LocalPosition);
        Assert.False(skeleton.Play(0, "fly"));
    }
}
