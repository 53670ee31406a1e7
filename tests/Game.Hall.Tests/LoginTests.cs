/*
 * Plays whole logins of the hall against a test server and checks the scene, the words on the
 * screen and the saved records. Start, Enter and Close come from the base class, and a second
 * Enter in a test logs the same account in again on the files that the run before it has left.
 * LoginStage does the same for the hub, on the same Files and Server, so that hall and hub can
 * take turns. LeaveLongAgo and Order set up the two hard situations: a save that is behind the
 * server's, and a purchase that was cut off halfway.
 */
using ClientDefine;
using Dialog3D;
using Engine;
using Gloabal;
using static ClientDefine.Store;
using OrderBean = HttpEntity.OrderBean;

namespace Game.Tests.Hall;

/// <summary>The way from the hall's start scene to its house.</summary>
public sealed class LoginTests : HallDoor
{
    [Theory]
    [InlineData("PC", true, "btnGuestLogin")]
    [InlineData("PC", false, "btnGuestLogin")]
    [InlineData("PC", true, "btn_start")]
    [InlineData("CORVANE", true, "btn_start")]
    public void A_new_player_logs_in_chooses_a_keeper_and_stands_in_the_house(string channel, bool isOnline, string button)
    {
        Start(isOnline, channel);
        Assert.Contains(World.FindAll<SoundSource>(), music => music.IsPlaying);
        Tap(button, 4);
        Assert.Equal(House, Scene);
        Assert.False(ShowsLoading);
        Assert.Equal(House, GameManager.Instance.CurrentSceneName);
        Assert.Equal("LoadingScene", GameManager.Instance.OldSceneName);
        // An online login brings a user id, an offline one does not. Both must reach the house
        // with the same id in the hall's records and the hub's.
        Assert.Equal(isOnline, Records.UserData!.userId.Length > 0);
        Assert.Equal(Hub.userId, Records.UserData.userId);
        Tap("btn_skip", 1);
        Tap("leftBtn");
        Tap("btn_ok", 1);
        Assert.Contains("营业", Words);

        string id = Records.UserData.userId;
        Start(isOnline, channel);
        Tap(button, 4);
        Assert.Equal(House, Scene);
        Assert.Equal(id, Records.UserData!.userId);
        Assert.Equal(1, Records.UserData.sex);
        Assert.Null(World.Find("btn_skip"));
        Assert.DoesNotContain(Errors, error => error.Contains("sound"));
    }

    [Fact]
    public void A_house_for_cats_that_stands_in_the_room_fulfils_its_task()
    {
        const string CatHouse = "9";
        Enter();
        Records.PlayerData!.bag.ownedCatHouseToys = [new() { id = CatHouse }];
        Records.SavePlayerData();
        Enter();
        Assert.Equal(1, GameRule.Task.GetTaskCurrentValueByType(AchievementType.Yard_Owned_CatHouse_And_Put, new(), CatHouse));
    }

    [Fact]
    public void The_login_over_the_game_server_link_lets_in_who_plays_offline()
    {
        Start(isOnline: false);
        DialogManager.Instance.StartLoadProgress(House, new LoginLoading().SendLoginRequest, LoginLoading.ShortestLoading);
        World.Advance(4);
        Assert.Equal(House, Scene);
        Assert.False(ShowsLoading);
    }

    [Fact]
    public void Hub_and_hall_take_turns_on_one_account_and_one_save()
    {
        using (var hub = new LoginStage(Files, isOnline: true, Server))
        {
            hub.AgreeAndEnter();
            // The hub writes shopLevel 3 and the hall later writes allIncome 777. Finding both at
            // the end shows that neither side's save has wiped out the other's.
            ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = 3;
            ProxyCollection.playerProxy.SaveData();
        }

        Enter();
        string id = Hub.userId;
        Assert.Equal(House, Scene);
        Assert.Equal(id, Records.UserData!.userId);
        Records.PlayerData!.allIncome = 777;
        Records.SavePlayerData();
        Close();

        using (var hub = new LoginStage(Files, isOnline: true, Server))
        {
            hub.Enter();
            Assert.Equal("Davo3V", hub.Scene);
            Assert.Equal(id, Hub.userId);
            Assert.Equal(3, ProxyCollection.playerProxy.Player_DataArchive!.shopLevel);
            Rename("小夏");
        }

        Enter();
        Assert.Equal(House, Scene);
        Assert.Equal(777, Records.PlayerData!.allIncome);
        Assert.Equal("小夏", Records.UserData!.nickname);
        Tap("btn_skip", 1);
        Tap("leftBtn");
        Tap("btn_ok", 2);
        Tap("Canvas/UI/Frame_Function/btn_yard/btn_name", 4);
        Assert.Equal("Davo3V", Scene);
        Assert.Equal(3, ProxyCollection.playerProxy.Player_DataArchive!.shopLevel);
        Rename("小秋");
        // No World.Advance follows, so the new name must be in the hall's records as soon as
        // ReturnToHouse has returned.
        Modules.IHall.Instance.ReturnToHouse();
        Assert.Equal("小秋", Records.UserData!.nickname);

        void Rename(string name) =>
            Facade.GetInstance().SendDisposableCommand<ChangeNameCommand>(new ChangeNameInput(ChangeNameType.Player, id, name));
    }

    [Theory]
    [InlineData("tGameuser", """{"UID": "0"}""", "注册游戏失败")]
    [InlineData("uLoginT", """{"STE": "BAN"}""", "登录失败(CODE: BAN)")]
    [InlineData("uLoginT", """{"SIN": "forged"}""", "登录失败(CODE: OK)")]
    [InlineData("uLoginT", null, "未连接到服务器")]
    [InlineData("save", """{"STE": "NO"}""", "同步存档失败，请重新登录")]
    public void Who_is_refused_hears_why_and_can_try_again(string page, string? answer, string told)
    {
        // A null answer makes the page fail to reply, while an object replaces just the fields it
        // names. So the row with SIN keeps the status OK, and the message shows that code although
        // the login is refused.
        Server.Edit(page, answer);
        Enter();
        Assert.Equal(Door, Scene);
        Assert.True(ShowsLoading);
        Assert.Contains(told, Words);
        Tap("btn_confirm", 1);
        Assert.False(ShowsLoading);
        Server.Edit(page, "{}");
        Tap("btnGuestLogin", 4);
        Assert.Equal(House, Scene);
        Assert.False(ShowsLoading);
    }

    [Theory]
    [InlineData("btn_right btn_right", false, Door, 5)]
    [InlineData("btn_right btn_left", false, House, 5)]
    [InlineData("btn_left", false, House, 777)]
    [InlineData("btn_left", true, House, 5)]
    public void A_newer_save_on_the_server_is_loaded_only_where_the_player_agrees(string buttons, bool isLost, string scene, int coins)
    {
        Enter();
        Records.PlayerData!.allIncome = 777;
        Records.SavePlayerData();
        // This login brings the 777 coins to the server. The 5 coins set afterwards stay in the
        // local files, so the amount at the end tells which save was loaded.
        Enter();
        Records.PlayerData!.allIncome = 5;
        Records.SavePlayerData();
        LeaveLongAgo();

        if (isLost)
            Server.Edit("syncinfo", null);

        Enter();
        Assert.Contains("即将加载", Words);
        long asked = GameRule.Time.current;
        World.Advance(300);
        // btn_left takes the server's save. btn_right leads to a second question, where btn_left
        // goes on with the local save and btn_right goes back to the door. When syncinfo gives no
        // answer, the player still gets in with the local save after confirming.
        foreach (string button in buttons.Split(' '))
            Tap(button, 3);

        if (isLost)
        {
            Assert.Contains("同步存档失败", Words);
            Tap("btn_confirm", 3);
        }

        Assert.Equal(scene, Scene);
        Assert.False(ShowsLoading);
        Assert.Equal(coins, Records.PlayerData!.allIncome);

        // The clocks have gone on while the player was thinking.
        Assert.InRange(GameRule.Time.current - asked, 300, 310);
        // Both clocks are measured from the same moment. The longest way adds two waits of 3
        // seconds to the 300, about 306, which leaves some room below 310.
        Assert.InRange(KVX.Rule.Time.GetCurrentTime() - asked, 300, 310);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_servers_save_gets_the_purchase_that_was_cut_off_here_once_and_keeps_its_own_letters(bool isKnownThere)
    {
        Enter();
        var letter = new Gloabal.EmailMessage { id = "77", timestamp = "1", deleteTimestamp = "9999999999", isUsed = true };
        ProxyCollection.emailProxy.data.emails.Add(letter);
        ProxyCollection.emailProxy.Save();
        Enter();
        int stars = Records.PlayerData!.allStar;
        Order(OrderInfo.Paid, true);

        // With the upload, the server's save already holds the paid order; without it, the order
        // is known to the local save alone. Both cases must end at 120 stars more, not at 0 or
        // 240.
        if (isKnownThere)
        {
            Gloabal.RecordTool.Send(SharedAccount.UploadNext);
            World.Advance(0.5);
        }

        // The server's copy of the letter is marked as used. Changing the local one alone makes
        // visible whose letters the loaded save contains.
        FindLetter().isUsed = false;
        ProxyCollection.emailProxy.Save();
        LeaveLongAgo();

        // The first login delivers the purchase to the save here, which the player gives up only at the second one.
        Enter();
        Assert.Contains("即将加载", Words);
        Enter();
        Tap("btn_left", 3);
        Assert.Equal(House, Scene);
        Assert.Equal(stars + 120, Records.PlayerData!.allStar);
        Assert.True(FindLetter().isUsed);
        Enter();
        Assert.Equal(stars + 120, Records.PlayerData!.allStar);
        Assert.Empty(Records.OrderData!.orderList);

        Gloabal.EmailMessage FindLetter() => ProxyCollection.emailProxy.data.emails.Find(mail => mail.id == letter.id)!;
    }

    [Theory]
    [InlineData(OrderInfo.Opened)]
    [InlineData(OrderInfo.Paid)]
    [InlineData(OrderInfo.Delivered)]
    public void A_purchase_that_was_cut_off_in_the_hall_outlives_the_save_that_the_hub_replaces(int status)
    {
        Enter();
        Enter();
        int stars = Records.PlayerData!.allStar;
        Order(status, true);
        LeaveLongAgo();

        EnterHub(hub =>
        {
            Assert.Contains("即将加载", hub.Read());
            hub.Tap("btn_right", wait: 3);
        });
        Enter();
        // Whatever status the order had when it was cut off, this login must end with the 120
        // stars, and the one after it must add none.
        Assert.Equal(stars + 120, Records.PlayerData!.allStar);
        Enter();
        Assert.Equal(stars + 120, Records.PlayerData!.allStar);
        Assert.Empty(Records.OrderData!.orderList);
    }

    [Theory]
    [InlineData(OrderStatus.None)]
    [InlineData(OrderStatus.PaySuccess)]
    [InlineData(OrderStatus.RewardOver)]
    public void A_purchase_that_was_cut_off_in_the_hub_outlives_the_save_that_the_hall_replaces(OrderStatus state)
    {
        const int Bought = 60;
        long diamonds = 0;
        Enter();
        Enter();
        // The hall's purchase serves to get a number that the server knows as paid. It is then
        // removed from the hall's orders, so that the hub's order with the same number has to
        // bring the diamonds.
        string paid = Order(OrderInfo.Opened, true);
        Records.OrderData!.orderList.Clear();
        Records.SaveOrderData();
        Close();
        EnterHub(_ =>
        {
            diamonds = Diamonds;
            var bought = new PayData { goods = [new() { type = GoodsBigType.Money, id = $"{MoneyType.Diamond:D}", num = Bought }] };
            ProxyCollection.orderProxy.AddOrder(new() { id = paid, trade_no = paid, payData = bought, orderState = state });
            ProxyCollection.orderProxy.Save();
            Hub.record_number = 0;
            ProxyCollection.userProxy.Save();
        });

        Enter();
        Tap("btn_left", 3);
        Assert.Equal(House, Scene);
        Close();
        // The second visit must not deliver the 60 diamonds again, so both have to show the same
        // sum.
        for (int visit = 0; visit < 2; visit++)
            EnterHub(_ => Assert.Equal(diamonds + Bought, Diamonds));
    }

    [Fact]
    public void A_purchase_that_another_machine_has_delivered_comes_no_second_time_with_its_newer_save()
    {
        Enter();
        Order(OrderInfo.Paid, true);
        // This copy plays the other machine: it holds the paid order but not its delivery, which
        // happens in the logins that follow. Delivering from it once more, on top of the newer
        // save, would give stars that are not due.
        var left = new MemoryPlayerFiles();
        Files.CopyTo(left);
        Enter();
        Enter();
        int stars = Records.PlayerData!.allStar;
        Close();

        Files.Delete("data");
        left.CopyTo(Files);
        Enter();
        Assert.Contains("即将加载", Words);
        Tap("btn_left", 3);
        Assert.Equal(House, Scene);
        Assert.Equal(stars, Records.PlayerData!.allStar);
    }

    [Fact]
    public void Open_orders_are_taken_up_and_only_paid_ones_delivered()
    {
        Enter();
        string paid = Order(OrderInfo.Paid, true);
        string unpaid = Order(OrderInfo.Opened, false);
        string unreported = Order(OrderInfo.Opened, true);
        string done = Order(OrderInfo.Delivered, true);
        int stars = Records.PlayerData!.allStar;
        // Without an answer the three open orders have to stay, in their sequence, and no stars
        // come. The delivered one leaves the list all the same.
        Server.Edit("verifyOrder", null);
        Enter();
        Assert.Equal(stars, Records.PlayerData!.allStar);
        Assert.Equal(House, Scene);
        Assert.Equal([paid, unpaid, unreported], Records.OrderData!.orderList.Select(order => order.id));

        Server.Forget("verifyOrder");
        Enter();
        // 240 is twice 120: the paid order and the unreported one, whose payment the server knows
        // although the game had got no further than Opened. The unpaid one is dropped without a
        // delivery.
        Assert.Equal(stars + 240, Records.PlayerData!.allStar);
        Assert.Equal(House, Scene);
        Assert.Empty(Records.OrderData!.orderList);
        Assert.Equal(12, ClientDefineFunction.GetMonthMoney(Records.OrderData, ""));
        Enter();
        Assert.Equal(stars + 240, Records.PlayerData!.allStar);
        Assert.NotEqual(done, unpaid);
    }

    [Fact]
    public void An_order_whose_payment_the_server_denies_is_dropped_unless_it_was_verified_before()
    {
        Enter();
        string paid = Order(OrderInfo.Paid, true);
        Order(OrderInfo.Opened, false);
        // The server does answer here, and says no. That drops an order that was just opened,
        // while one already marked as paid stays on the list.
        Server.Files["verifyOrder"] = "0"u8.ToArray();
        Enter();
        Assert.Equal([paid], Records.OrderData!.orderList.Select(order => order.id));
    }

    [Fact]
    public void The_time_played_today_goes_on_counting_after_a_pause_and_after_a_new_start()
    {
        Enter();
        World.Advance(100);
        int played = CertificationTool.GetPlayTimeLength();
        // The login itself may take some seconds, hence the room up to 110. After the pause the
        // span is measured from played and can be narrower.
        Assert.InRange(played, 100, 110);
        World.SetFocus(false);
        World.SetFocus(true);
        World.Advance(100);
        Assert.InRange(CertificationTool.GetPlayTimeLength(), played + 99, played + 101);
        World.SetFocus(false);
        Enter();
        Assert.InRange(CertificationTool.GetPlayTimeLength(), played + 99, played + 110);
    }

    [Theory]
    [InlineData("no command", 100, 0)]
    [InlineData("7@[VAL#data/player.json#allIncome|5|1][NEW#1][BUY#FISHFOOD#3|5]", 105, 5)]
    [InlineData("7@[VAL#data/none.json#allIncome|5|1][VAL#../x.json#a|1|1][BUY#FISHFOOD#3|5]", 100, 0)]
    [InlineData("7@[ROLLBACK#newest]", 0, 0)]
    [InlineData("7@[RECOVER#newest]", 0, 0)]
    public void The_server_changes_the_save_by_its_commands(string command, int coins, int fishFood)
    {
        Enter();
        int begin = Records.PlayerData!.allIncome, fishFoodBefore = FishFood();
        string id = Hub.userId;

        // The server's save may be an older one. With its lower count, the next upload would be refused.
        SharedAccount.CountOnFrom(Hub.record_number + 1);
        int number = Hub.record_number;
        // These 100 coins are in the local save when the login starts. VAL with 1 at its end adds
        // to them, 100 + 5 = 105, while ROLLBACK and RECOVER bring back a save from before them,
        // which makes 0.
        Records.PlayerData.allIncome += 100;
        Records.SavePlayerData();
        Server.Edit("uLoginT", $$"""{"CODE": "{{command}}"}""");
        Enter();
        Assert.Equal(House, Scene);
        Assert.False(ShowsLoading);
        Assert.Equal(begin + coins, Records.PlayerData!.allIncome);
        // In the row with paths that cannot be changed, the BUY is well formed but grants nothing
        // either: a VAL that fails stops the commands after it.
        Assert.Equal(fishFood, FishFood() - fishFoodBefore);
        Assert.Equal(id, Hub.userId);
        Assert.Equal(id, Records.UserData!.userId);
        Assert.Equal(number + (command.Contains("ROLLBACK") ? 1 : 0), Hub.record_number);

        static int FishFood() => Records.PlayerData!.bag.ownedFishFoods.Find(food => food.id == "3")?.count ?? 0;
    }

    [Fact]
    public void A_grant_keeps_the_value_that_the_command_before_it_has_changed()
    {
        Enter();
        // VAL with 0 at its end sets the value. If the grant after it saved records that were read
        // before this change, the old progress would come back.
        Server.Edit("uLoginT", """{"CODE": "7@[VAL#data/task.json#mainProgress|7|0][BUY#FISH#1|1]"}""");
        Enter();
        Assert.Equal("7", Records.Task!.mainProgress);
    }

    [Theory]
    [InlineData("7@[UPGRADE#1|https://new.example]", "需要升级到新版本", "btn_confirm", Door)]
    [InlineData("7@[UPGRADE#0|https://new.example]", "检测到新版本", "btn_right", House)]
    public void A_new_version_is_offered_or_demanded(string command, string told, string button, string scene)
    {
        Server.Edit("uLoginT", $$"""{"CODE": "{{command}}"}""");
        Enter();
        Assert.Contains(told, Words);
        Tap(button, 3);
        Assert.Equal(scene, Scene);
        Assert.Equal(scene == Door, ShowsLoading);
    }

    [Theory]
    [InlineData("{\"cut off")]
    [InlineData("null")]
    [InlineData("[1, 2]")]
    public void Damaged_saves_keep_nobody_out(string content)
    {
        Enter();
        // The three contents are damaged in different ways: broken JSON, JSON without an object,
        // and an array. ToArray takes the list before the writing starts, and files with 3D in
        // their path keep their content.
        foreach (string file in Files.List("data").Where(file => !file.Contains("3D")).ToArray())
        {
            Files.Write(file, System.Text.Encoding.UTF8.GetBytes(content));
        }

        Enter();
        Assert.Contains("即将加载", Words);
        Tap("btn_left", 3);
        Assert.Equal(House, Scene);
        Assert.False(ShowsLoading);
    }

    private static long Diamonds => ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);

    /// <summary>
    /// Opens the hub on the files that the hall has left and ticks the agreement only if it has not
    /// been given yet. The callback runs before the scene is checked, so it has to answer any
    /// question that still keeps the player out. The hub is closed even when an assertion fails.
    /// </summary>
    private void EnterHub(Action<LoginStage> play)
    {
        using var hub = new LoginStage(Files, isOnline: true, Server);
        if (!Hub.checkedUserAgreement)
            hub.Tap("checkbutton");

        hub.Enter();
        play(hub);
        Assert.Equal("Davo3V", hub.Scene);
    }

    /// <summary>
    /// Ends the game in the middle of what it does, as on a machine whose player has gone on elsewhere. Its count of uploads is behind the
    /// server's, so that the next login offers the server's save.
    /// </summary>
    private void LeaveLongAgo()
    {
        // Hall and hub each save a count of their own. Both are set to 0 and written before the
        // game is closed, since the next login reads them from the files.
        Records.UserData!.record_number = Hub.record_number = 0;
        Records.SaveUserData();
        ProxyCollection.userProxy.Save();
        Close();
    }

    /// <summary>
    /// Buys offer 201 and leaves the order as if the game had stopped at the given status. status
    /// is what the local save believes, isPaid what the server has been told, so Opened with true
    /// is a payment that the game has not noticed yet. The returned number is set inside the reply,
    /// for which the clock has to run half a second; a refused purchase throws.
    /// </summary>
    private string Order(int status, bool isPaid)
    {
        string number = "";
        var offer = Review.ShopOffers.All.Single(offer => offer.goodsId == "201");
        PurchaseManager.Instance.StartPurchase(new OrderBean { uid = Hub.userId, product = 201 }, reply =>
        {
            var bean = ObjectJson.Read<OrderBean>(reply!);
            ClientDefineFunction.AddLocalOrderInfo(Records.OrderData!, bean, offer);
            ClientDefineFunction.UpdateLocalOrderInfo(Records.OrderData!, number = bean.trade_no!, status);
            if (isPaid)
                OrderManager.ReportPayment(reply!, () => { });
        }, error => throw new InvalidOperationException(error));
        World.Advance(0.5);
        return number;
    }
}
