/*
 * Checks the ways from one scene to another: how long the loading screen stays, what becomes of
 * taps, music and tickets, and what happens when the server cannot be reached. Each test builds
 * its own HallStage, online or not, and disposes of it at the end. A change begins with
 * Scene_ToYard, SwitchSceneCommand or StartLoadProgress, and simulated time has to pass before its
 * effect can be seen. Levels are started through Play. While the server is down, btn_left gives up
 * and btn_right tries again.
 */
using ClientDefine;
using Engine;
using Gloabal;
using QVFW;
using static Game.Tests.Hall.HallStage;

namespace Game.Tests.Hall;

public sealed class WaysOutTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_hub_opens_behind_the_loading_screen_which_stays_its_time(bool isOnline)
    {
        using var hall = new HallStage(isOnline);
        Assert.Equal(HallStage.Hall, hall.Player.Scene);
        Assert.False(hall.ShowsLoadingScreen);
        Assert.Equal(0, UIManager.GetInstance().ShowALLUIFormCount);

        AssistTool.Scene_ToYard(HallStage.Hall, TaskRedirectionType.Yard_Basin);
        // After 1.3 seconds the hub is already the current scene but still covered; at 1.5 the
        // screen is gone. Both checks are needed to pin down how long it stays.
        hall.World.Advance(1.3);
        Assert.Equal("Davo3V", hall.Player.Scene);
        Assert.True(hall.ShowsLoadingScreen);
        hall.World.Advance(0.2);
        Assert.False(hall.ShowsLoadingScreen);
        Assert.Null(hall.World.Scenes.Get(HallStage.Hall));
        Assert.Contains("关卡入口", hall.Player.Read());
        Assert.Equal("Davo3V", GameManager.Instance.CurrentSceneName);
        Assert.Equal(HallStage.Hall, GameManager.Instance.OldSceneName);
        Assert.Equal(TaskRedirectionType.Yard_Basin, AssistTool.Yard_Task_Redirect_Type);
        Assert.Equal(hall.World.Time.Date.ToString("yyyyMMdd", null), Records.PlayerPetShopData!.timeStr);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_tap_that_was_meant_for_the_loading_screen_opens_nothing_in_the_hub(bool isOfHall)
    {
        const string Hub = "Davo3V", Dishes = "已研发";
        using var hall = new HallStage(isOnline: false);
        ProxyCollection.userProxy.data.changeNameTimestamp = "1"; // or the hub would ask for a name

        // The hub can be reached by two ways, and the early tap has to be ignored after either.
        if (isOfHall)
            AssistTool.Scene_ToYard(HallStage.Hall, TaskRedirectionType.None);
        else
            Facade.GetInstance().SendInstanceCommand<SwitchSceneCommand>(SwitchSceneCommand.SwitchToScene, KVX.Rule.Yard.SwitchTo(Hub));

        // Goes step by step, to stop at the very first moment without the screen. A longer advance
        // would jump over the time in which the tap must be ignored.
        while (hall.Player.Scene != Hub || hall.ShowsLoadingScreen)
            hall.World.Tick();

        hall.Player.Tap("btn_Food", wait: 1);
        Assert.DoesNotContain(Dishes, hall.Player.Read());
        // The same tap a second later works, which proves that the first was held back and the
        // button is not simply dead.
        hall.Player.Tap("btn_Food", wait: 1);
        Assert.Contains(Dishes, hall.Player.Read());
    }

    [Fact]
    public void Without_the_server_the_player_tries_again_or_stays_and_pays_only_for_a_level_that_starts()
    {
        using var hall = new HallStage(isOnline: true) { IsServerDown = true };
        int tickets = Records.ZodiziMatchData!.freeTicketCount;
        Play(hall, GameTypeEnum.GameMatchLevel);
        Assert.Contains("无法连接服务器", hall.Player.Read());
        // Giving up returns to the hall with the ticket unspent and no game begun.
        hall.Player.Tap("btn_left");
        Assert.False(hall.ShowsLoadingScreen);
        Assert.Equal(tickets, Records.ZodiziMatchData.freeTicketCount);
        Assert.Equal(GameStateEnum.None, GameController.Instance.GetGameState());

        Play(hall, GameTypeEnum.GameMatchLevel);
        // The server is still down, so the second try fails as well and the screen stays.
        hall.Player.Tap("btn_right", wait: 2);
        Assert.True(hall.ShowsLoadingScreen);
        hall.IsServerDown = false;
        hall.Player.Tap("btn_right", wait: 2);
        Assert.False(hall.ShowsLoadingScreen);
        // One ticket for three tries, taken only when the level really starts.
        Assert.Equal(tickets - 1, Records.ZodiziMatchData.freeTicketCount);
        var level = GameController.Instance;
        Assert.Equal(GameStateEnum.PreparePlaying, level.GetGameState());
        Assert.Equal(12, level.GetLevel());
        Assert.Equal(300, level.MatchTime);
    }

    [Fact]
    public void Whoever_stays_in_the_house_for_want_of_a_server_hears_its_music_again()
    {
        using var hall = new HallStage(isOnline: true) { IsServerDown = true };
        var audio = AudioManager.Instance;
        audio.LoadAudio("ZodiziHouseScene");
        audio.PlayMusic(MusicAudioEnum.ZodiziHouseSceneMusic);
        var music = audio.Get<SoundSource>()!;
        var ofHouse = music.Clip;

        AssistTool.Scene_ToYard("ZodiziHouseScene", TaskRedirectionType.None);
        hall.World.Advance(2);
        // The music has changed on the way, so finding the old clip again below means that it was
        // brought back.
        Assert.NotSame(ofHouse, music.Clip);
        hall.Player.Tap("btn_left");
        Assert.False(hall.ShowsLoadingScreen);
        Assert.Same(ofHouse, music.Clip);
    }

    [Fact]
    public void A_free_takeout_that_cannot_begin_is_back_on_the_page_at_once()
    {
        using var hall = new HallStage(isOnline: true) { IsServerDown = true };
        // The count is 0 and Play consumes nothing, as when the free ticket was taken beforehand.
        // Giving up has to return it, and the page, open all the while, must show 1 without being
        // reopened.
        Records.PlayerData!.takeoutFreeTicketCount = 0;
        var page = DialogManager.Instance.ShowTakeoutDialog();
        Play(hall, GameTypeEnum.CookingLevel, isConsumeTicket: false);
        hall.Player.Tap("btn_left");
        Assert.Equal("1", page.Object.Need<Text>("Label/FreeTicket/Text").Text);
    }

    /// <summary>
    /// The ticket goes only for CookingLevel with isConsumeTicket set: the second case lacks the
    /// flag, the third the type.
    /// </summary>
    [Theory]
    [InlineData(true, GameTypeEnum.CookingLevel, true, 1)]
    [InlineData(false, GameTypeEnum.CookingLevel, false, 0)]
    [InlineData(false, GameTypeEnum.NormalLevel, true, 0)]
    public void Only_a_takeout_takes_its_ticket_and_only_the_servers_time_begins_the_friends_day(
        bool isOnline, GameTypeEnum type, bool isConsumeTicket, int taken)
    {
        using var hall = new HallStage(isOnline);
        var player = Records.PlayerData!;
        int tickets = player.takeoutFreeTicketCount;
        player.giveFriendCount = 3;
        // One minute before the day began, so this count is yesterday's, while the other is
        // stamped with the present. Online the first falls from 3 to 0; offline it stays, and the
        // count of 2 stays in each case.
        player.giveFriendCountTimestamp = $"{KVX.Rule.Time.zeroTime - 60}";
        player.getFriendCount = 2;
        player.getFriendCountTimestamp = KVX.Rule.Time.currentStamp;
        Play(hall, type, isConsumeTicket);
        Assert.Equal(tickets - taken, player.takeoutFreeTicketCount);
        Assert.Equal(isOnline ? 0 : 3, player.giveFriendCount);
        Assert.Equal(2, player.getFriendCount);
    }

    [Fact]
    public void The_screen_waits_for_a_slow_scene_and_a_missing_one_takes_nothing_away()
    {
        using var hall = new HallStage(isOnline: false);
        var before = hall.World.Scenes.Active;
        // Marks each scene as not ready as soon as it is loaded, so the screen has to wait until
        // the status is set to true further down.
        hall.World.Scenes.Loaded += scene => SceneUtil.SetLoadStatus(scene, false);
        DialogManager.Instance.StartLoadProgress(HallStage.Hall, loading => loading.SwitchScene(), 0);

        // The screen is drawn alone for a moment, so that nothing of it is missing while the scene is read.
        hall.World.Advance(0.25);
        Assert.Equal(LoadingSceneScript.SceneName, hall.World.Scenes.Active.Name);
        hall.World.Advance(5);
        Assert.True(hall.ShowsLoadingScreen);
        // The old scene is unloaded although the new one is not ready yet.
        Assert.False(before.IsLoaded);
        SceneUtil.SetLoadStatus(hall.World.Scenes.Active, true);
        hall.World.Advance(0.1);
        Assert.False(hall.ShowsLoadingScreen);

        hall.World.Strict = false;
        // No scene has this name. The player must remain in the hall, with the loading screen gone
        // again.
        DialogManager.Instance.StartLoadProgress("Nowhere", loading => loading.SwitchScene(), 0);
        hall.World.Advance(0.1);
        Assert.Equal(HallStage.Hall, hall.Player.Scene);
        Assert.False(hall.ShowsLoadingScreen);
    }

    [Fact]
    public void The_days_level_starts_without_a_choice()
    {
        using var hall = new HallStage(isOnline: false);
        // Without a choice the level follows from the day: day 12 starts level 12 as a
        // NormalLevel.
        Records.PlayerData!.day_progress = 12;
        DialogManager.Instance.StartLoadProgress(HallStage.Hall, AssistTool.CheckBusiness, 1);
        hall.World.Advance(2);
        Assert.Equal(GameTypeEnum.NormalLevel, GameController.Instance.GetGameType());
        Assert.Equal(12, GameController.Instance.GetLevel());
    }

    /// <summary>
    /// Starts level 12 with a match time of 300 behind the loading screen. The 2 seconds are enough
    /// for the level to begin or, with the server down, for the question to appear.
    /// </summary>
    private static void Play(HallStage hall, GameTypeEnum type, bool isConsumeTicket = true)
    {
        DialogManager.Instance.StartLoadProgress(HallStage.Hall,
            loading => AssistTool.CheckBusiness2(loading, type, 12, isConsumeTicket, 300), 1);
        hall.World.Advance(2);
    }
}
