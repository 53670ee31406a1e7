/*
 * Plays an evening in the house for a given time zone and date, then walks the same game over two
 * midnights to see when the day's gift can be given again. The machine and the server share one
 * Clock, which must be set before Enter, because starting the game takes whatever clock is there.
 * LookAt moves that clock to an hour and lets the world run on briefly, so that the game can
 * notice the change.
 */
using ZodiziHouseScene;

namespace Game.Tests.Hall;

/// <summary>Evenings in the hall's house, and the two days after them.</summary>
public sealed class HallEveningTests : HallDoor
{
    private static ClientDefine.Store.Player Player => Records.PlayerData!;

    [Theory]
    [MemberData(nameof(Evenings.All), MemberType = typeof(Evenings))]
    public void All_ways_are_open_and_the_gift_comes_once_a_day(string zone, string date)
    {
        Clock = Evenings.ClockAt(zone, date);
        Server = new EditedServer(Clock);
        Enter();
        Player.day_progress = 12;
        DialogManager.Instance.StartLoadProgress(GameManager.LevelSceneName, AssistTool.CheckBusiness, 1);
        World.Advance(4);
        Assert.Equal(GameManager.LevelSceneName, Scene);
        LevelOutcome.ReturnToHouse();
        World.Advance(4);
        Assert.Equal(House, Scene);

        DayGift.Give();
        for (int day = 1; day <= 2; day++)
        {
            // The date is kept to show that 23:59:50 still belongs to the evening on which the
            // gift was given.
            var evening = Clock.Now.Date;
            LookAt(23, 0, 30);
            LookAt(23, 59, 50);
            Assert.True(Player.IsUsedDayGift());
            Assert.Equal(evening, Clock.Now.Date);

            LookAt(0, 0, 1);
            Assert.False(Player.IsUsedDayGift());
            DayGift.Give();
            LookAt(1, 0, 30);
            Assert.True(Player.IsUsedDayGift());
        }

        AssistTool.Scene_ToYard(House, ClientDefine.TaskRedirectionType.None);
        World.Advance(4);
        Assert.Equal("Davo3V", Scene);
        Assert.Equal(Clock.Now.DateTime, KVX.Rule.Time.currentTime, TimeSpan.FromSeconds(3));
    }

    private void LookAt(int hour, int minute, int second)
    {
        Clock!.PassUntil(hour, minute, second);
        World.Advance(1.5);
    }
}
