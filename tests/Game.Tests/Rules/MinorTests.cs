/*
 * Checks what an underage player is told about playing time and payments, and the reward for
 * handing in identity papers. The constructor puts the static game state into a known setting
 * before each test case. A test then sets the clock, runs the login check where it needs one, and
 * looks at the popup, the user data or the player's income. The log capture and the stage are held
 * for one case and released in Dispose.
 */
using KVX;
using QVFW;
using static CertificationTool;

namespace Game.Tests.Rules;

public sealed class MinorTests : IDisposable
{
    /// <summary>
    /// Field initializers run in this order and before the constructor body, so the log is already
    /// being captured while the stage is built. Dispose lets go of them in reverse.
    /// </summary>
    private readonly Engine.LogCapture log = Engine.Log.Capture();
    private readonly FormStage stage = new(GameContent.Index);

    public MinorTests()
    {
        Gallery.Samples.MakePlayer();
        UIManager.GetInstance().InitUIManager("Davo3V");
        SysConfig.SysChannel = ChannelIF.Channel.PC;
        SysConfig.AntiAddictionOn = true;
        Definition.Global.g_idCardCertification_child_timePointAndLength_Ignore = false;
        ResourceManager.Instance.LoadTimeData();
    }

    private static Gloabal.UserData User => ProxyCollection.userProxy.data;

    public void Dispose()
    {
        stage.Dispose();
        log.Dispose();
    }

    [Theory]
    [InlineData("12:00", 0, CheckPoint.Scene, null)]
    [InlineData("12:00", 3600, CheckPoint.Scene, "已达1小时")]
    [InlineData("12:00", 5400, CheckPoint.Scene, "已达1.5小时")]
    [InlineData("21:50", 0, CheckPoint.Scene, "即将进入防沉迷时间")]
    [InlineData("21:50", 5400, CheckPoint.Scene, "已达1.5小时")]
    [InlineData("21:50", 0, CheckPoint.StartGame, null)]
    [InlineData("22:10", 0, CheckPoint.StartGame, "无法登录游戏")]
    [InlineData("12:00", 0, CheckPoint.Recharge, null)]
    [InlineData("12:00", 0, CheckPoint.RMB | CheckPoint.Recharge, "无法为您提供充值服务")]
    public void Minors_play_by_day_for_a_while_and_pay_nothing(string hour, int played, CheckPoint point, string? told)
    {
        SetClock(hour);
        CheckCertificationTime(false);
        // Written after the login check, which begins the day's count, so that the check below
        // meets this number of seconds: 3600 for one hour, 5400 for one and a half.
        ResourceManager.Instance.TimeData!.onlineCountList[0].count = played;
        var popup = Check(point);
        // A null text means that no popup may appear. The next assertion then compares two empty
        // strings and passes by itself.
        Assert.Equal(told == null, popup == null);
        Assert.Contains(told ?? "", popup?.description.Text ?? "");
    }

    [Fact]
    public void A_warning_comes_once_and_never_to_grown_ups()
    {
        SetClock("21:50");
        Assert.NotNull(Check(CheckPoint.Scene));
        Assert.Null(Check(CheckPoint.Scene));
        // The warning already shown for the scene does not use up the one for spending.
        Assert.NotNull(Check(CheckPoint.Consume));
        Papers.Accept("11010519491231002X");
        Assert.Null(Check(CheckPoint.Consume));
    }

    [Fact]
    public void Papers_earn_their_reward_once()
    {
        ResourceManager.Instance.LoadPlayerData();
        var player = ResourceManager.Instance.PlayerData!;
        int coins = player.allIncome;

        // Every login begins the day's count of playing time.
        CheckCertificationTime(false);
        Papers.Accept("11010519491231002X");
        Papers.Accept("11010519491231002X");
        Assert.Equal(coins + 1000, player.allIncome);
        Assert.True(User.isAdult);
        Assert.True(User.hasReceiveReward);
    }

    [Fact]
    public void Papers_that_the_channel_has_seen_earn_the_reward_once()
    {
        ResourceManager.Instance.LoadPlayerData();
        var player = ResourceManager.Instance.PlayerData!;
        int coins = player.allIncome;
        CheckCertificationTime(false);

        for (int question = 0; question < 2; question++)
        {
            ChannelCertificationRequest(null, null);
            // Both answers carry the same 1200 seconds, and the total below stays 1200, so a
            // repeated answer replaces the playing time and does not add to it.
            ChannelIF.RequestManager.Tell("OnSendCertificationResp", """0|{"IsRealName": true, "PlayerDuration": 1200}""");
        }

        Assert.Equal(coins + 1000, player.allIncome);
        Assert.Equal(1200, User.channelPlayTimeLength);
    }

    private static void SetClock(string hour)
    {
        // Counts seconds from the game's own start of the day: "21:50" adds 21 * 3600 + 50 * 60 =
        // 78600.
        long today = KVX.Rule.Time.zeroTime + (long)TimeSpan.Parse(hour, System.Globalization.CultureInfo.InvariantCulture).TotalSeconds;
        ProxyCollection.phoneProxy.SyncTime(today.ToString(System.Globalization.CultureInfo.InvariantCulture), false);
    }
}
