/*
 * Runs the hall's mail box, the choice of a keeper and the master challenge ladder through their
 * real popups. Each test first sets the player's records, then opens a popup, taps its buttons and
 * compares the words on the screen with the records behind them. The order matters, since letters,
 * conditions and ladder marks are read from the records as they stand when a popup opens. A few
 * tests call the rules directly, to prove that a reward is not paid twice or that a win moves the
 * ladder.
 */
using ClientDefine;
using Engine;
using Review;
using Zodizi;
using ZodiziHouseScene;
using static Review.MasterChallengeDialog;

namespace Game.Tests.Hall;

public sealed class MailAndMasterTests : SocialStage
{
    /// <summary>
    /// Read anew through the player at each use, so it follows a test that puts a new ladder object
    /// in place.
    /// </summary>
    private static Store.MasterChallenge Ladder => Player.masterChanllenge;

    [Fact]
    public void Letters_come_with_the_days_pay_once_and_notices_stay_until_they_are_thrown_away()
    {
        Player.day_progress = 5;
        int coins = Player.allIncome;
        int bottles = Bottles;
        var box = Open(Popups.ShowMailDialog());
        // Rows sorts by height on the screen, so this also fixes the order from top to bottom.
        Assert.Equal(["1", "2", "3"], Rows<MailItemController>(box).Select(row => row.Name));
        Use(box, "3", "getBtn");
        Assert.Contains("获得了 金币  x200", Words(World.FindAll<MailResultDialog>().Single().Object));
        Press(World.FindAll<MailResultDialog>().Single(), "btn_ok");

        Use(box, "2", "detailBtn");
        Assert.Contains("店里的猫也归你照顾", Words(World.FindAll<MailDetailController>().Single().Object));
        // Going back only closes the letter. If it threw the notice away, the next Use would find
        // no row named 2 and fail.
        PressBack();
        Use(box, "2", "detailBtn");
        Press(World.FindAll<MailDetailController>().Single(), "btn_delete");

        Use(box, "1", "getBtn");
        Assert.Single(World.FindAll<PickUpController2>());
        // Asks for letter 1 again past the popup. It must be refused, and the sums below show that
        // nothing was paid twice: 500 coins in all, of which letter 3 brought 200.
        Assert.False(ClientDefineFunction.UseEmail(Records.SystemMessage!, "1", autosave: true));
        Assert.Equal(coins + 500, Player.allIncome);
        Assert.Equal(bottles + 2, Bottles);

        // With the player made again at the same day, letters already taken or thrown away must
        // not come back.
        Gallery.HallPlayer.Make().day_progress = 5;
        Assert.Contains("信箱空空的", Words(Open(Popups.ShowMailDialog()).Object));
    }

    /// <summary>
    /// Ages are rounded down to the largest unit that fits: 50 seconds are 0 minutes, 86340 seconds
    /// are still 23 hours, and 86400 turn into 1 day.
    /// </summary>
    [Theory]
    [InlineData(50, "0分钟前")]
    [InlineData(Hour, "1小时前")]
    [InlineData(Day - 60, "23小时前")]
    [InlineData(Day, "1天前")]
    public void A_letter_tells_its_age(int seconds, string age)
    {
        // At day 0 the table brings no letters, so Single finds just the one added here.
        Player.day_progress = 0;
        Records.SystemMessage!.emails.Add(new() { id = "99", type = EmailType.Notice, timestamp = $"{KVX.Rule.Time.current - seconds}" });
        Assert.Equal(age, Rows<MailItemController>(Open(Popups.ShowMailDialog())).Single().Need<Text>("time").Text);
    }

    [Fact]
    public void A_letter_whose_time_is_over_is_gone()
    {
        Player.day_progress = 0;
        long now = GameRule.Time.current;
        // The limit itself counts as over: a letter that ends at this very second is gone, one
        // with a minute left stays.
        Records.SystemMessage!.emails =
        [
            new() { id = "98", deleteTimestamp = $"{now}" }, new() { id = "99", deleteTimestamp = $"{now + 60}" }
        ];
        Assert.Equal("99", Rows<MailItemController>(Open(Popups.ShowMailDialog())).Single().Name);
    }

    [Fact]
    public void Every_letter_of_the_table_has_a_text_or_things_with_name_and_picture()
    {
        Assert.All(Records.LoadCommonEditorData<Store.EmailMessage>(KVX.FileConstant.EmailEditor).datas, mail =>
        {
            // Ids and numbers are two lists matched by position, so a missing entry would leave a
            // reward without its amount.
            Assert.Equal(mail.rewardIds.Count, mail.rewardNums.Count);
            Assert.Equal(mail.type == EmailType.Notice, mail.noticeContent.Length > 0);
            Assert.Equal(mail.type == EmailType.Reward, mail.rewardIds.Count > 0);
            Assert.All(mail.rewardIds.Select(id => Reward.OfMail(id + "_1")), reward => Assert.NotNull(reward.Ware!.PictureOf(reward.Id)));
        });
    }

    [Fact]
    public void A_keeper_must_be_chosen_and_the_last_choice_holds()
    {
        // -1 stands for no choice yet. Back and OK must then leave the popup open, or the taps on
        // the two sides would find nothing.
        Records.UserData!.sex = -1;
        var popup = Open(Popups.ShowSelectMasterDialog());
        PressBack();
        Press(popup, "btn_ok");
        Press(popup, "leftBtn");
        Press(popup, "rightBtn");
        // A tap on a side only marks it, by size and tint; the record changes with OK.
        Assert.Equal(-1, Records.UserData.sex);
        Assert.Equal(1.1f, popup.Object.Need("rightBtn/rightPanel").LocalScale.X);
        Assert.Equal(153, popup.Object.Need<Image>("leftBtn/leftPanel/bg/img").Tint.Red);
        Press(popup, "btn_ok");
        // Loading again shows that the choice reached the storage and not just the memory. The
        // right side is kept as 0.
        Records.ReLoadUserData();
        Assert.Equal(0, Records.UserData.sex);
        Assert.Equal(0, BaseDialog.DialogCount);
    }

    /// <summary>
    /// With 2 of power the player is told of the lack and the popup stays. With 3 the scene is
    /// asked for and the popup closes, whether the challenge is new or was left halfway.
    /// </summary>
    [Theory]
    [InlineData(2, false, MainViewMediator.MSG_KEY_SHOW_DIALOG_POWER, 1)]
    [InlineData(3, false, MainViewMediator.MSG_KEY_TO_SCENE_MASTER_LEVEL, 0)]
    [InlineData(3, true, MainViewMediator.MSG_KEY_TO_SCENE_MASTER_LEVEL, 0)]
    public void The_next_challenge_is_begun_or_taken_up_with_three_of_power(int power, bool wasLeft, int told, int popups)
    {
        Player.power = power;
        // A challenge left halfway is known by this file, so it is written before the popup opens
        // and btn_continue is tapped in place of btn_start.
        if (wasLeft)
            KVX.ResourceManager.WritePersistentFile("GameData/1/challengearchiving.json", new GameScene.GameArchiving { day = 1 });

        Player.masterChanllenge = new() { grade = MasterChallengeGrade.BlackIron, level = 5, passedCount = 2 };
        var popup = Open(Popups.ShowMasterChallengeDialog());
        World.Advance(1);
        Assert.Equal("黑铁 V **-", Read(popup));
        Press(popup, wasLeft ? "Bottom/btn_continue" : "Bottom/btn_start");
        Assert.Equal(told, Told.Single().what);
        Assert.Equal(popups, BaseDialog.DialogCount);
        if (popups == 0)
            Assert.Equal(ClientDefineFunction.GetMasterChanllengeNextDay(Player)!.id, Told[0].obj);
    }

    [Fact]
    public void A_locked_challenge_tells_what_is_missing_until_all_is_there()
    {
        Player.masterChanllenge = new() { grade = MasterChallengeGrade.Crystle, level = 3, passedCount = 3 };
        var next = ClientDefineFunction.GetMasterChanllengeNextDay(Player)!;
        Player.bag.ownedZodizi.AddRange(
            next.master_zodizis_unlockCheck.Split(',').Select(id => new Store.ZodiziOwnedInfo { id = id, isNew = true }));
        // All the drinks are owned but still marked new, and that does not fulfil the condition.
        Assert.Equal("---", Conditions());
        Player.bag.ownedZodizi.ForEach(drink => drink.isNew = false);
        Player.day_progress = next.master_unlockDay;
        Assert.Equal("++-", Conditions());
        Player.bag.ownedCats.AddRange(next.recommendSkillCat.Split(',').Select(id => new Store.CatOwnedInfo { id = id }));
        Assert.Contains($"过关条件：综合评分 {next.master_passScore}", Words(Open(Popups.ShowMasterChallengeDialog()).Object));

        // Opens a fresh popup at each call, so the marks follow the records. A row that shows
        // neither sign gives '?' and fails the comparison.
        string Conditions() =>
            string.Concat(Open(Popups.ShowMasterChallengeDialog()).Object.Need("Bottom/btn_Locked/Panel/Condition").Children
                .Select(row => row.Need("Condition/unlock").Active ? '+' : row.Need("Condition/lock").Active ? '-' : '?'));
    }

    [Fact]
    public void Who_has_won_all_challenges_is_told_so_and_of_no_locked_one()
    {
        // One grade past Uncommon there is no challenge left to offer.
        Player.masterChanllenge = new() { grade = MasterChallengeGrade.Uncommon + 1, level = 5, passedCount = 0 };
        string words = Words(Open(Popups.ShowMasterChallengeDialog()).Object);
        Assert.Contains("评委们的题目都被你做完了", words);
        Assert.DoesNotContain("尚未开启", words);
    }

    [Fact]
    public void A_win_lights_its_mark_and_the_last_of_a_level_leads_to_the_next()
    {
        // The beforeChange values are what the popup shows first; the plain ones are where the win
        // has led.
        Ladder.beforeChange_grade = MasterChallengeGrade.Bronze;
        Ladder.beforeChange_level = 1;
        Ladder.beforeChange_passedCount = 3;
        Ladder.grade = MasterChallengeGrade.Silver;
        Ladder.level = 5;
        Ladder.passedCount = 0;
        var popup = Popups.ShowMasterChallengeDialog();
        // Set before the popup opens, so that it starts with the last win still unlit: three
        // passes are shown as **-.
        popup.nutShowType = NutShowType.Master_Front;
        Assert.Equal("青铜 I **-", Read(Open(popup)));
        popup.ShowLevelItem_Behind();
        World.Advance(1.4);
        Assert.Equal("青铜 I ***", Read(popup));
        // The full level stands for a moment before the next replaces it. Silver shows four marks
        // where Bronze had three.
        World.Advance(0.2);
        Assert.Equal("白银 V ----", Read(popup));
        Press(popup, "Bottom/btn_rank");
        Assert.Single(World.FindAll<RankingDialog>());
    }

    /// <summary>
    /// Levels count down from 5 to 1. Gold needs four wins for a level, so 3 passed lead to level 4
    /// with none, while the third win at level 1 of grade 2 leads to Silver 5.
    /// </summary>
    [Theory]
    [InlineData(4, 5, 2, "Gold 5 3", 0)]
    [InlineData(4, 5, 3, "Gold 4 0", 0)]
    [InlineData(2, 1, 2, "Silver 5 0", 1)]
    public void A_win_is_a_step_on_the_ladder_and_the_last_of_a_grade_pays_with_a_box(int grade,
        int level, int passed, string after, int boxes)
    {
        Player.masterChanllenge = new() { grade = (MasterChallengeGrade)grade, level = level, passedCount = passed };
        // Taken before the step, because afterwards the next challenge is another one with its own
        // reward.
        string reward = ClientDefineFunction.GetMasterChanllengeNextDay(Player)!.master_rewards;
        int coins = Player.allIncome;
        GameRule.MasterChallenge.UpMasterChanllengeGrade();
        Assert.Equal(after, $"{Ladder.grade} {Ladder.level} {Ladder.passedCount}");
        // A win pays either coins or a box, and the box holds the reward that was read above.
        Assert.Equal(boxes == 0, Player.allIncome > coins);
        Assert.Equal(boxes, ClientDefineFunction.GetBoxNum(Player.bag, BoxType.MasterChallenge, grade));
        Assert.Equal(boxes > 0 ? reward : "", ClientDefineFunction.GetMasterBoxReward(Player.bag, grade));
    }

    private static string Read(MasterChallengeDialog popup) => Words(popup.Object.Need("Bottom/lvl")) + " "
        + Marks(popup);

    /// <summary>
    /// Single makes this a check as well: a letter that is missing or listed twice fails here.
    /// </summary>
    private void Use(MailController box, string mail, string button) =>
        TapOn(Rows<MailItemController>(box).Single(row => row.Name == mail).Need("buttonPanel/" + button));
}
