/*
 * Checks the commands by which support and the server change a running game: copying and restoring
 * a save, giving goods, setting values and guides, opening pages and reporting wealth. The
 * constructor logs a player in and enters the main scene on files held in memory. From there Tell
 * sends a request and answers the dialog it raises, while Order sends a server command and checks
 * that the loading page closes. Both go through Send, which lets the world run for half a second
 * so that the command can finish.
 */
using Engine;
using Gloabal;
using QVFW;

namespace Game.Tests.Player;

public sealed class SupportTests : IDisposable
{
    private readonly MemoryPlayerFiles files = new();
    private readonly LoginStage stage;

    public SupportTests()
    {
        stage = new LoginStage(files);
        stage.Tap("checkbutton");
        // Guides are switched off before entering, so that none is running when a test begins. The
        // guide test starts its own.
        SysConfig.GuideOn = false;
        stage.Enter();
        Assert.Equal("Davo3V", stage.Scene);
    }

    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>
    /// Read from the proxy on every use, because restoring a save changes the amount behind the
    /// test's back.
    /// </summary>
    private static long Coins => Bag.GetMoney(MoneyType.Gold);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_support_keeps_a_copy_of_the_save_and_gives_it_back()
    {
        long coins = Coins;
        string player = LoginStage.User.userId;
        // SHOUHAO stores a copy of the save and NAHUI brings it back, so the 500 coins added in
        // between must vanish.
        Tell("PlayerSupport", "SHOUHAO", "UploadGameData success : shouhao");
        Bag.UpdateMoney(MoneyType.Gold, 500);
        Assert.Equal(coins + 500, Coins);

        Tell("PlayerSupport", "NAHUI", "RecoverDB successed");
        Assert.Equal(coins, Coins);
        Assert.Equal(player, LoginStage.User.userId);
        Tell("PlayerSupport", "nobody knows", "Code Error");
        Tell("PlayerSupport", "no", "Code Error");
    }

    [Fact]
    public void A_rollback_brings_the_goods_back_and_leaves_the_player_who_he_is()
    {
        var user = LoginStage.User;
        ProxyCollection.playerProxy.UpdatePower(12);
        long coins = Coins;
        string player = user.userId;
        int number = user.record_number;
        Tell("PlayerSupport", "SHOUHAO", "success");
        Bag.UpdateMoney(MoneyType.Gold, 500);
        // The id is changed and saved after the copy was made, so that copy and running game
        // disagree. This separates the two orders: ROLLBACK keeps the current 777, RECOVER takes
        // the id from the copy.
        user.userId = "777";
        ProxyCollection.userProxy.Save();

        Order($"7@[ROLLBACK#{player}|shouhao]");
        Assert.Equal(coins, Coins);
        Assert.Equal("777", LoginStage.User.userId);
        Assert.Equal(number + 5, LoginStage.User.record_number);
        Order($"8@[RECOVER#{player}|shouhao]");
        Assert.Equal(player, LoginStage.User.userId);
        // The number is again 5 above the start and not 10, so a second restore does not add to
        // the first.
        Assert.Equal(number + 5, LoginStage.User.record_number);

        using var log = Log.Capture();
        // A copy that does not exist changes nothing and logs one error, yet the door still opens,
        // as Order checks.
        Order("9@[RECOVER#777|unknown]");
        Assert.Equal(player, LoginStage.User.userId);
        Assert.Equal(number + 5, LoginStage.User.record_number);
        Assert.Single(log.Errors);
    }

    [Fact]
    public void Goods_and_values_come_with_a_command_that_is_well_formed()
    {
        using var log = Log.Capture();
        long coins = Coins;
        int number = LoginStage.User.record_number;
        int gold = (int)MoneyType.Gold;
        Order($"1@[BUY#5|{gold}|20#5|{gold}|1]");
        // The second entry lacks its count, so the whole command is dropped, including the valid
        // first entry. The coins therefore rise by 20 + 1 = 21 and not by 41.
        Order($"2@[BUY#5|{gold}|20#5|{gold}]");
        // Each field comes with a value and a flag. With 0 the name is replaced. The record
        // number, sent as 3 with the flag 1, ends 8 higher and has to stay there through the
        // refused commands below.
        Order("3@[VAL#data/user3D.json#nickname|花卷|0#record_number|3|1]");
        Assert.Equal(coins + 21, Coins);
        Assert.Equal("花卷", LoginStage.User.nickname);
        Assert.Equal(number + 8, LoginStage.User.record_number);

        files.WriteText("outside.json", """{"a":1}""");
        // In turn: a path that leads upwards, an absolute path, a field that the file lacks, a
        // command without arguments and an unknown command. None may change a file or a value, and
        // Order still expects the game to go on after each.
        string[] refused =
            ["VAL#../outside.json#a|2|0", "VAL#/outside.json#a|2|0", "VAL#data/user3D.json#none|2|0", "VAL", "MIAO#1"];
        foreach (string command in refused)
        {
            Order($"4@[{command}]");
        }

        Order("no command");
        Assert.Equal("""{"a":1}""", files.ReadText("outside.json"));
        Assert.Equal(number + 8, LoginStage.User.record_number);
    }

    [Fact]
    public void Guides_can_be_set_and_one_of_a_save_that_is_gone_begins_anew()
    {
        using var log = Log.Capture();
        var guides = ProxyCollection.GetFacade().InstanceProxy<GuideArchiveProxy>();
        Order($"1@[GUIDE#{GuideType.Cooking:D}|2]");
        Order("2@[GUIDE#999|2]");
        Order("3@[GUIDE#2]");
        Assert.Equal(GuideState.Finish, guides.GetGuideState(GuideType.Cooking));
        // One error for the unknown guide 999 and one for the command without a state.
        Assert.Equal(2, log.Errors.Count());

        // The copy is made when Cooking is finished and BeginGame has not begun. After the
        // rollback the first therefore stays finished, while the second is locked again and no
        // longer the current guide.
        Tell("PlayerSupport", "SHOUHAO", "success");
        Facade.GetInstance().SendInstanceCommand<GuideCommand>(GuideCommand.StartGuide, GuideType.BeginGame);
        Order("4@[GUIDE#0|2]");
        Assert.Equal(GuideType.BeginGame, GuideCommand.GetCurrentGuide());
        Assert.Equal(GuideState.Finish, guides.GetGuideState(GuideType.BeginGame));
        Order($"5@[ROLLBACK#{LoginStage.User.userId}|shouhao]");
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        Assert.Equal(GuideState.Lock, guides.GetGuideState(GuideType.BeginGame));
        Assert.Equal(GuideState.Finish, guides.GetGuideState(GuideType.Cooking));
    }

    [Fact]
    public void A_new_version_is_offered_without_asking_the_server()
    {
        SysConfig.SysChannel = ChannelIF.Channel.CORVANE;
        // Sent without Order, since a dialog waits for the player here. The page opens at the tap,
        // whereas OpenURL below opens its page at once.
        Send("ServerCommand", "1@[UPGRADE#1|https://example.invalid/new]");
        Assert.Contains("当前游戏版本过低", stage.Read());
        stage.Tap("btn_center");
        Send("OpenURL", "https://example.invalid/help");
        var pages = (MemoryWebPages)stage.World.Platform.WebPages;
        Assert.Equal(["https://example.invalid/new", "https://example.invalid/help"], pages.Opened);
    }

    [Fact]
    public void The_wealth_is_reported_until_the_server_has_it()
    {
        // The marker stands for a report still owed. It has to survive an attempt without a
        // network and may go only after one that got through.
        files.WriteText(PlayerSupportCommand.Marker, "POST-WEALTH");
        SysConfig.NetOn = false;
        using var log = Log.Capture();
        Send("ReportUWealth", "WEALTH");
        Assert.True(files.Exists(PlayerSupportCommand.Marker));
        SysConfig.NetOn = true;
        Send("ReportUWealth", "WEALTH");
        Assert.False(files.Exists(PlayerSupportCommand.Marker));
        // Every entry ends with a bar, the last one too. The numbers of entries that begin with 5
        // and 12 may vary, but there must be exactly six that begin with 9.
        Assert.Matches(@"^(5,\d+,\d+\|)+(12,\d+,\d+\|)+6,6,[01]\|8,42,[01]\|(9,\d+,[01]\|){6}$", KVX.Rule.Yard.GetGuardMoneyRecord());
    }

    /// <summary>Runs a command of the server while the player waits at the door, and sees that the door opens.</summary>
    private void Order(string command)
    {
        UIManager.GetInstance().ShowUIForms("LoadingUIForm");
        bool isOver = false;
        // Registered anew for each order, so that the flag set belongs to this call and not to an
        // earlier one.
        Facade.GetInstance().RegisterCommand("EndGame", () => new Ending(() => isOver = true));
        Send("ServerCommand", command);
        Assert.True(isOver);
        Assert.False(stage.IsLoading);
    }

    private void Tell(string type, string body, string expected)
    {
        Send(type, body);
        Assert.Contains(expected, stage.Read());
        // Closes the dialog, so that the next call does not read this one's text.
        stage.Tap("btn_center");
    }

    private void Send(string type, string body)
    {
        Facade.GetInstance().SendInstanceCommand<PlayerSupportCommand>(type, body);
        stage.World.Advance(0.5);
    }

    private sealed class Ending(Action end) : SimpleCommand
    {
        public override void Execute(INotification notification) => end();
    }
}
