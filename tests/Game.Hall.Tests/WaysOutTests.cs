using ClientDefine;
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
        Assert.Equal((HallStage.Hall, false, 0), (hall.Player.Scene, hall.ShowsLoadingScreen, UIManager.GetInstance().ShowALLUIFormCount));

        AssistTool.Scene_ToYard(HallStage.Hall, TaskRedirectionType.Yard_Basin);
        hall.World.Advance(1.3);
        Assert.Equal(("Davo3V", true), (hall.Player.Scene, hall.ShowsLoadingScreen));
        hall.World.Advance(0.2);
        Assert.False(hall.ShowsLoadingScreen);
        Assert.Null(hall.World.Scenes.Get(HallStage.Hall));
        Assert.Contains("关卡入口", hall.Player.Read());
        Assert.Equal(("Davo3V", HallStage.Hall), (GameManager.Instance.CurrentSceneName, GameManager.Instance.OldSceneName));
        Assert.Equal(TaskRedirectionType.Yard_Basin, AssistTool.Yard_Task_Redirect_Type);
        Assert.Equal(hall.World.Time.Date.ToString("yyyyMMdd", null), Records.PlayerPetShopData!.timeStr);
    }

    [Fact]
    public void Without_the_server_the_player_tries_again_or_stays_and_pays_only_for_a_level_that_starts()
    {
        using var hall = new HallStage(isOnline: true) { IsServerDown = true };
        int tickets = Records.ZodiziMatchData!.freeTicketCount;
        Play(hall, GameTypeEnum.GameMatchLevel);
        Assert.Contains("无法连接服务器", hall.Player.Read());
        hall.Player.Tap("btn_left");
        Assert.Equal((false, tickets), (hall.ShowsLoadingScreen, Records.ZodiziMatchData.freeTicketCount));
        Assert.Equal(GameStateEnum.None, GameController.Instance.GetGameState());

        Play(hall, GameTypeEnum.GameMatchLevel);
        hall.Player.Tap("btn_right", wait: 2);
        Assert.True(hall.ShowsLoadingScreen);
        hall.IsServerDown = false;
        hall.Player.Tap("btn_right", wait: 2);
        Assert.Equal((false, tickets - 1), (hall.ShowsLoadingScreen, Records.ZodiziMatchData.freeTicketCount));
        var level = GameController.Instance;
        Assert.Equal((GameStateEnum.PreparePlaying, 12, 300), (level.GetGameState(), level.GetLevel(), level.MatchTime));
    }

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
        (player.giveFriendCount, player.giveFriendCountTimestamp) = (3, $"{KVX.Rule.Time.zeroTime - 60}");
        (player.getFriendCount, player.getFriendCountTimestamp) = (2, KVX.Rule.Time.currentStamp);
        Play(hall, type, isConsumeTicket);
        Assert.Equal((tickets - taken, isOnline ? 0 : 3, 2), (player.takeoutFreeTicketCount, player.giveFriendCount, player.getFriendCount));
    }

    [Fact]
    public void The_screen_waits_for_a_slow_scene_and_a_missing_one_takes_nothing_away()
    {
        using var hall = new HallStage(isOnline: false);
        var before = hall.World.Scenes.Active;
        hall.World.Scenes.Loaded += scene => SceneUtil.SetLoadStatus(scene, false);
        DialogManager.Instance.StartLoadProgress(HallStage.Hall, loading => loading.SwitchScene(), 0);
        hall.World.Advance(5);
        Assert.Equal((true, false), (hall.ShowsLoadingScreen, before.IsLoaded));
        SceneUtil.SetLoadStatus(hall.World.Scenes.Active, true);
        hall.World.Advance(0.1);
        Assert.False(hall.ShowsLoadingScreen);

        hall.World.Strict = false;
        DialogManager.Instance.StartLoadProgress("Nowhere", loading => loading.SwitchScene(), 0);
        hall.World.Advance(0.1);
        Assert.Equal((HallStage.Hall, false), (hall.Player.Scene, hall.ShowsLoadingScreen));
    }

    private static void Play(HallStage hall, GameTypeEnum type, bool isConsumeTicket = true)
    {
        DialogManager.Instance.StartLoadProgress(HallStage.Hall, loading => AssistTool.CheckBusiness2(loading, type, 12, isConsumeTicket, 300), 1);
        hall.World.Advance(2);
    }
}
