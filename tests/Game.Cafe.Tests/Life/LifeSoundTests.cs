/*
 * Checks what is heard in the cafe by counting the playing sounds of the mixer tick by tick, and
 * by comparing the name of the music clip. Full opens a furnished shop with guests and lets it run
 * for five seconds, so that counting starts from a settled cafe. CountMost then finds the peak
 * over a stretch of time, leaving out sounds that are merely paused. Sound settings, dialogs and
 * camera messages change the conditions between two measurements.
 */
using Davo3VScene;
using Engine;
using Gallery;
using QVFW;

namespace Game.Cafe.Tests.Life;

public sealed class LifeSoundTests
{
    private const int HalfMinute = 30;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_full_cafe_is_heard_one_thing_after_another(int shop)
    {
        using var hub = Full(shop);

        // The music and the guests' murmur go on all the time.
        int always = hub.World.Mixer.Playing;
        int begun = 0, before = 0, most = 0;
        for (int tick = 0; tick < 4 * HalfMinute * World.TicksPerSecond; tick++)
        {
            hub.World.Tick();
            int heard = hub.World.Mixer.Playing - always;
            // Only a rise counts as a beginning, so a long sound is counted once, however many
            // ticks it lasts.
            if (heard > before)
                begun++;

            most = Math.Max(most, heard);
            before = heard;
        }

        Assert.Equal(1, most);
        // Two minutes are heard, four times half a minute, with 8 to 16 sounds in each on average:
        // 32 to 64 in all.
        Assert.InRange(begun, 4 * 8, 4 * 16);
    }

    [Fact]
    public void Life_is_silent_without_sounds_and_behind_dialogs()
    {
        using var hub = Full(shop: 1);
        AudioMgr.GetInstance().SoundOn = false;
        // Gives sounds that had already begun time to end before counting starts.
        hub.World.Advance(3);
        Assert.Equal(1, CountMost(hub, seconds: 20, paused: 1));

        AudioMgr.GetInstance().SoundOn = true;
        hub.Open("SettingDialog");
        hub.World.Advance(5);
        Assert.Equal(1, CountMost(hub, seconds: 20, paused: 1));
    }

    [Fact]
    public void The_yard_has_its_own_tune_for_those_who_stay()
    {
        using var hub = Full(shop: 1);
        var music = GlobalAudioManager.Instance.Get<SoundSource>()!;
        // Keeps the name, because the source gets another clip in the yard.
        string inside = music.Clip!.Name;
        KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToYard, -19f);
        hub.World.Advance(4);
        Assert.Equal("YardScene", music.Clip.Name);

        KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse, -60f);
        hub.World.Advance(4);
        Assert.Equal(inside, music.Clip.Name);
    }

    /// <summary>How many sounds play at most, without those that are only paused.</summary>
    private static int CountMost(HubStage hub, int seconds, int paused)
    {
        int most = 0;
        for (int tick = 0; tick < seconds * World.TicksPerSecond; tick++)
        {
            hub.World.Tick();
            // Paused sounds still count as playing in the mixer, so they are subtracted.
            most = Math.Max(most, hub.World.Mixer.Playing - paused);
        }

        return most;
    }

    private static HubStage Full(int shop)
    {
        // The shop is opened, furnished and filled in the callback, in this order, before the hub
        // itself starts.
        var hub = new HubStage(before: () =>
        {
            Samples.OpenShop(shop);
            CafePlayer.Furnish(shop);
            CafePlayer.Invite();
        });
        hub.World.Advance(5);
        return hub;
    }
}
