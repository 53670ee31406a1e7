/*
 * Opens the popups that hand out rewards or tell of achievements and unlocks, and checks their
 * words, pictures, amounts and closing. A test gets a popup from Popups, fills it through InitData
 * or InitDialog, lets the world's time run where the popup needs it, and then reads the text and
 * images below named objects. Tell and Scrolls serve several tests: one puts up a message that
 * must not block the player, the other drags a list to see whether it moves.
 */
using ClientDefine;
using Engine;
using KVX;
using static Definition.Store;
using static KVX.ResourceManager.GameStore;

namespace Game.Tests.Hall;

public sealed class RewardPopupTests : PopupStage
{
    /// <summary>
    /// Match wins over mail, master over mail, and mail over day; the losing text is ignored whole.
    /// Each kind has its own notation: 70 is coins and 69 stars in match and mail, but 1_80 is 80
    /// coins in master while 1_5 is 5 stars in day. In the last row coins come twice, 2_100 and
    /// 2_300, and the later 300 stands, not the sum. Empty entries and stray spaces in the mail are
    /// passed over.
    /// </summary>
    [Theory]
    [InlineData("1,2|76,1|75,1|70,600|69,12", "2_1", "", "", 8, "x2 加步沙漏 x600 金币 x12 星星", 600, 12)]
    [InlineData("70,5", "", "", "", 0, "x5 金币", 5, 0)]
    [InlineData("", "69_4, 6_2,,999_1,70_30", "", "1_9", 1, "x2 小体力瓶 x30 金币 x4 星星", 0, 0)]
    [InlineData("", "2_1", "1_80,-1_1,2_3_2,3_1_4,9_1_1", "", 2, "x2 三文鱼猫粮 x4 猫草饼干 x80 金币", 0, 0)]
    [InlineData("", "", "", "1_5,2_100,6_1_1,2_300,5_999_1", 3, "x1 沐浴露 x300 金币 x5 星星", 300, 5)]
    public void A_box_holds_the_first_kind_of_reward_that_there_is_with_the_money_last(
        string match, string mail, string master, string day, int box, string shown, int coins, int stars)
    {
        var popup = Popups.ShowPickUpDialog2();
        // The row that expects picture 0 passes 6, the others 8. With 8 the open box differs by
        // the kind of reward: 8 for match, 1 for mail, 2 for master and 3 for day.
        popup.InitData(
            new() { matchReward = match, mailReward = mail, masterChallengeReward = master, winResultReward = day }, box == 0 ? 6 : 8);
        World.Advance(3);
        Assert.Equal(shown, Words(popup.Object.FindDeep("shelf")!));
        // Coin and Star are filled from match and day only. The mail and master rows show coins on
        // the shelf and still expect 0 here.
        Assert.Equal(coins, popup.Coin);
        Assert.Equal(stars, popup.Star);
        AssertShows($"Hall/Box/Open/{box}", popup.Object.FindDeep("opened")!);
    }

    /// <summary>
    /// The bag holds what is left after ten fragments at a time became a whole, so the bar starts
    /// at owned + 10 * whole - found: 2 + 10 - 4 = 8, 7 + 0 - 4 = 3 and 2 + 30 - 25 = 7. The entry
    /// 19-1 belongs to another fragment and must not count for 18.
    /// </summary>
    [Theory]
    [InlineData(2, 4, "18-1", 8, "x4 沙漏碎片 10/10 x1 加步沙漏")]
    [InlineData(7, 4, "19-1", 3, "x4 沙漏碎片 7/10")]
    [InlineData(2, 25, "19-1,18-3", 7, "x25 沙漏碎片 10/10 x3 加步沙漏")]
    public void Fragments_fill_their_bar_from_where_it_stood(int owned, int found, string madeWhole, int before, string shown)
    {
        Records.PlayerData!.bag.ownedfrags.Add(new() { id = "18", count = owned });
        var popup = Popups.ShowPickUpDialog2();
        string fragments = string.Join(',', Enumerable.Repeat("18", found));
        // Seeds, fragments and fish food repeat an id once for each piece, so "3,5,3" gives two of
        // seed 3 and one of seed 5. These two kinds come first on the shelf, which puts the
        // fragments at index 2.
        popup.InitData(new() { seeds = "3,5,3", goodsFragments = fragments, fragToGoodsCount = madeWhole, fishfoods = "2", star = 3 }, 0);
        World.Advance(4);
        Assert.Equal(before, popup.Object.GetBelow<openbox>()!.K_bar_value[2]);
        Assert.Equal($"x2 南瓜种子 x1 紫薯种子 {shown} x1 红蚯蚓 x3 星星", Words(popup.Object.FindDeep("shelf")!));
    }

    /// <summary>
    /// With 0 the reward text is empty, and the box must still open, stay unscrollable and close
    /// once. With 40 the rewards no longer fit, so the shelf has to scroll.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(40)]
    public void However_many_rewards_a_box_holds_they_can_be_seen_and_collected(int count)
    {
        int closed = 0;
        var popup = Popups.ShowPickUpDialog2();
        popup.InitData(new OpenBoxProduct { mailReward = string.Join(',', Enumerable.Range(1, count).Select(row => $"{row}_1")) }, 0);
        popup.OnDismiss(() => closed++);
        World.Advance(2.5);
        Assert.Equal(DialogVantor.Layer.L_2, popup.DialogLayer);
        Assert.Equal(count > 0, Scrolls(popup));
        Tap(popup, "btn_collect");
        Assert.Equal(1, closed);
        Assert.Empty(World.FindAll<openbox>());
    }

    /// <summary>
    /// The type decides how the numbers are read: 3_2_4 is fish food 2 at type 2, a toy at type 3
    /// and cat food at type 4. The last number is the amount, except that a toy at type 3 shows x1
    /// whatever follows. Type 4 also names the gift and may explain its use.
    /// </summary>
    [Theory]
    [InlineData(0, "-1_1", "Sprites/Yard/box2", "段位升级奖励 x1 收下")]
    [InlineData(1, "3_13_5", "Sprites/Yard/snack/v3/t13", "恭喜您通过了挑战关 x5 收下")]
    [InlineData(2, "3_2_4", "Sprites/Yard/FishFood/2", "意外获得了奖励 x4 收下")]
    [InlineData(3, "3_2_4", "Sprites/Yard/Toy/v5/t2", "获得了奖励 不倒翁老鼠 x1 收下")]
    [InlineData(3, "11_111", "Sprites/Yard/Toy/Special/111", "获得了奖励 花盆箱 x1 收下")]
    [InlineData(4, "3_2_4", "Sprites/Yard/Food/v4/f2", "获得了奖励 今天的礼物：鸡肉猫粮 x4 倒进食盆，猫咪饿了会自己来吃 收下")]
    [InlineData(4, "5_4", "Sprites/Goods/4", "获得了奖励 今天的礼物：万能厨擦 x1 擦掉棋盘上的一份材料，连印子都不留 收下")]
    [InlineData(4, "2_140", "Sprites/Common/coin", "获得了奖励 今天的礼物：金币 x140 收下")]
    [InlineData(5, "75_1", "Sprites/GameShop/MaxPower/0", "兑换成功 1 h 确定")]
    [InlineData(6, "6_2", "Sprites/Goods/15", "获得好友赠送体力 x2 确定")]
    [InlineData(7, "69_30", "Sprites/Common/star", "恭喜您闯关成功 x30 收下")]
    [InlineData(12, "999_3", "Gift/box", "恭喜获得 x3 收下")]
    public void The_list_reads_a_reward_by_its_occasion(int type, string reward, string picture, string words)
    {
        var list = Popups.ShowMasterGameGiftDialog();
        list.InitData([reward], type);
        // No time passes after InitData, so the words must stand at once.
        Assert.Equal(words, Words(list.Object));
        AssertShows(picture, list.Object.FindDeep("Content")!.Children[0].Need("Image"));
    }

    [Fact]
    public void The_list_stays_until_its_button_closes_it_and_tells_its_opener()
    {
        var told = new List<string>();
        var list = Popups.ShowMasterGameGiftDialog();
        // Forty rows are more than fit the screen, which the scroll check below relies on.
        list.InitData([.. Enumerable.Range(1, 40).Select(row => $"{row}_1")], 8);
        list.SetOnMasterWinClose(() => told.Add("closed"));
        list.OnDismiss(() => told.Add("dismissed"));
        // The back key must neither close the list nor call either listener.
        PressBack();
        Assert.Empty(told);
        Assert.True(Scrolls(list));
        Tap(list, "btnClose");
        // The order counts: the dismissal is told before the opener's own callback.
        Assert.Equal(["dismissed", "closed"], told);
    }

    [Fact]
    public void The_challenges_reward_shows_its_goods()
    {
        var popup = Popups.ShowGetRewardDialog();
        popup.InitDialog("16");
        World.Tick();
        AssertShows("Sprites/Goods/16", popup.Object.Need("Reward"));
        Tap(popup, "OKButton");
        Assert.True(popup.IsDestroyed);
    }

    [Fact]
    public void All_that_the_hall_gives_has_its_picture()
    {
        (string Table, string Field, Func<string, Picture?> Load)[] tables =
        [
            ("goods", "id", LoadGoodsPicture), ("goods", "id", LoadGoodsPropertyPicture), ("cat_food", "id", LoadFoodPicture),
            ("cat_snacks", "id", LoadSnacksPicture), ("cat_clean", "id", LoadCatCleanPicture), ("cat_fish", "id", LoadYardFishPicture),
            ("cat_fishfood", "id", LoadYardFishFoodPicture), ("cat_seed", "id", LoadYardSeedPicture),
            ("cat_fruit", "id", LoadYardFruitPicture),
            ("cat_shit", "id", LoadShitPicture), ("cat_toy", "id", LoadCatToyPicture4), ("cat_toy_special", "id", LoadSpecialToyPicture),
            ("achievement", "type", type => LoadAchieveTypePicture(int.Parse(type))), ("system_email_goods", "id", PictureInList),
        ];
        // The query gathers each row without a picture instead of stopping at the first, so a
        // failure names table and id together. ToString gives the id as text whether the JSON
        // holds a number or a string.
        var missing = from table in tables
                      let rows = System.Text.Json.JsonDocument.Parse(World.Content.ReadText($"Config/{table.Table}")!).RootElement
                      from row in rows.GetProperty("datas").EnumerateArray()
                      let id = row.GetProperty(table.Field).ToString()
                      where table.Load(id) == null
                      select $"{table.Table} {id}";
        Assert.Empty(missing);

        Picture? PictureInList(string row)
        {
            var list = Popups.ShowMasterGameGiftDialog();
            list.InitData([$"{row}_1"], 5);
            var picture = list.Object.FindDeep("Content")!.Children[0].Need<Image>("Image").Picture;
            // The list draws Gift/box for a reward without a picture of its own, so that one is
            // turned into null and reported as missing.
            return picture == World.Pictures.Load("Gift/box") ? null : picture;
        }
    }

    /// <summary>
    /// A level at the end of the name is set apart by a space, the last level reads Max instead,
    /// and a name without a level gets Lv.1.
    /// </summary>
    [Theory]
    [InlineData("愿者上钩Lv2", false, "达成成就 愿者上钩 Lv2")]
    [InlineData("愿者上钩Lv5", true, "达成成就 愿者上钩 Max")]
    [InlineData("钓鱼佬", false, "达成成就 钓鱼佬 Lv.1")]
    public void An_achievement_is_told_above_a_popup_that_can_still_be_used(string name, bool isLast, string words)
    {
        var prompt = Popups.ShowPromptDialog("猫粮快吃完了");
        var notice = Popups.ShowAchieveCompleteDialog();
        notice.InitData(new() { type = AchievementType.Count_Yard_Catch_Fish, name = name, isTheLast = isLast });
        Assert.Equal(words, Words(notice.Object));
        Assert.Equal(DialogVantor.Layer.L_3, notice.DialogLayer);
        // Two popups are open, but the notice is not counted.
        Assert.Equal(1, Zodizi.BaseDialog.DialogCount);
        AssertShows("Sprites/Achieve/icon-4", notice.Object.Need("achieveBg/Image"));
        Tap(prompt, "btn_close");
        // Tap has already let half a second pass, which adds to these 3.8 before the notice may
        // go.
        World.Advance(3.8);
        Assert.True(prompt.IsDestroyed);
        Assert.False(notice.IsDestroyed);
        World.Advance(0.3);
        Assert.True(notice.IsDestroyed);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_back_key_reaches_the_popup_below_a_notice_or_a_toast(bool isToast)
    {
        var prompt = Popups.ShowPromptDialog("猫粮快吃完了");
        Tell(isToast);
        // No time passes after Tell, so the message is still up when the key is pressed.
        PressBack();
        World.Advance(1);
        Assert.True(prompt.IsDestroyed);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_level_is_played_on_while_a_notice_or_a_toast_shows(bool isToast)
    {
        var board = new System.Numerics.Vector2(540, 1500);
        _ = GestrueController.Instance; // as in a level's scene
        int taps = 0;
        GestrueController.OnAnyTapEventHandler += _ => taps++;
        Tell(isToast);
        World.Advance(0.5);
        World.Tap(board, 0.5);
        Assert.Equal(1, taps);
        // The same tap under a real popup must not reach the board, so the count stays at 1.
        Popups.ShowPromptDialog("猫粮快吃完了");
        World.Tap(board, 0.5);
        Assert.Equal(1, taps);
    }

    /// <summary>
    /// The level is cut from the name, 新菜单Lv2 reading 新菜单. Both notices, even the one given null,
    /// are gone by 4.2 seconds, while the filled one still stands at 3.9.
    /// </summary>
    [Fact]
    public void An_unlock_shows_the_open_lock_and_a_notice_of_nothing_ends_as_well()
    {
        var unlock = Popups.Show3DUnlockReachDialog();
        var empty = Popups.Show3DUnlockReachDialog();
        unlock.InitData(new() { name = "新菜单Lv2" });
        empty.InitData(null);
        World.Advance(3.9);
        Assert.Equal("新的解锁 新菜单", Words(unlock.Object));
        AssertShows("Icon/unlock", unlock.Object.Need("achieveBg/Image"));
        World.Advance(0.3);
        Assert.True(unlock.IsDestroyed && empty.IsDestroyed);
    }

    /// <summary>
    /// The notice is left without InitData, as only its presence matters to the callers.
    /// </summary>
    private static void Tell(bool byToast)
    {
        if (byToast)
            Popups.ShowTipToastDialog().InitData("无法连接服务器", 2);
        else
            Popups.ShowAchieveCompleteDialog();
    }

    /// <summary>
    /// Drags the list and lets it settle for two seconds, so calling this moves both the list and
    /// the clock. A shift of up to 100 counts as not scrolling, in either direction.
    /// </summary>
    private bool Scrolls(Zodizi.BaseDialog popup)
    {
        World.Advance(0.5);
        World.Drag(new(540, 800), new(0, 300), 10);
        World.Advance(2);
        return Math.Abs(popup.Object.GetBelow<ScrollView>()!.Scrolled.Y) > 100;
    }
}
