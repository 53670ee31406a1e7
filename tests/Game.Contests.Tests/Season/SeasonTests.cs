/*
 * Drives the season contest through its screens and checks the words shown, the season's data and
 * the player's bag. Typically a test opens a SeasonStage, calls BeginSeason to get past the
 * ranking, then taps, sends commands or moves the clock. Season, Coins, Tickets and Bag read
 * proxies shared by the whole program, so a value has to be stored before a step that it is
 * compared with. ComeBackAfter replaces the world and the player but keeps the files, which shows
 * what was saved. Some tests start in the hub, and a few need only a bare World.
 */
using System.Numerics;
using Dialog3D;
using Engine;
using ShopCompetitionScene;
using static Game.Tests.Seasons.SeasonStage;

namespace Game.Tests.Seasons;

public sealed class SeasonTests
{
    /// <summary>Who believes to have only a few left dares too little.</summary>
    [Fact]
    public void Tickets_in_a_letter_count_when_an_opponent_is_chosen()
    {
        using var stage = new SeasonStage(trained: 4, stars: 0);
        stage.BeginSeason();
        // Without letters no ticket can be waiting in one, so the first look at the opponents must
        // not mention any.
        var emails = ProxyCollection.emailProxy.data.emails;
        emails.Clear();
        stage.Player.Tap("ButtonStart", 1);
        Assert.DoesNotContain("信里还有", stage.Player.Words);

        stage.Player.PressBack();
        // The D format writes the enum member as its number, so the id consists of digits. The 20
        // tickets are the 20 that the words must name.
        var tickets = new BigRewardOutput { type = Gloabal.GoodsBigType.Goods, id = $"{Gloabal.GoodsType.Match_Tickect:D}", num = 20 };
        emails.Add(new Gloabal.EmailMessage { id = "tickets", rewards = [tickets] });
        stage.Player.Tap("ButtonStart", 1);
        Assert.Contains("信里还有20", stage.Player.Words);
    }

    /// <summary>
    /// Goes the whole way by taps, without the shortcuts of BeginMatch, so it also covers the
    /// buttons, the judge's sign and the list of records.
    /// </summary>
    [Fact]
    public void A_match_is_played_from_the_first_screen_to_the_award()
    {
        using var stage = new SeasonStage(trained: 4, stars: 0);
        stage.BeginSeason();
        int tickets = Tickets;
        long coins = Coins;
        stage.Player.Tap("ButtonStart", 1);
        // Read before the opponent is tapped, because the promise stands in the list of opponents
        // and is compared only after the match.
        string promised = stage.Player.Seen("oppoitem0/win/gain")!.Get<Text>()!.Text;
        stage.Player.Tap("oppoitem0/Button", 1);
        Assert.Equal(tickets - 1, Tickets);

        // The lists come in this order. Checking the words before each tap proves that the right
        // list is open, and the three seconds after it let the next one arrive.
        foreach (string kind in (string[])["饮品", "甜点", "猫咪"])
        {
            Assert.Contains(kind + "上场", stage.Player.Words);
            stage.Player.Tap("OwnedItemPrefab(Clone)", 3);
        }

        // Going back after the last pick must not cancel the match: the sign and the result still
        // have to come.
        stage.Player.PressBack();
        stage.Player.WaitUntil(() => stage.Player.Words.Contains("这一局你赢了"), "the judge's sign");
        stage.Player.WaitUntil(() => stage.IsOpen("CompetResultUIForm"), "the result");
        Assert.Contains("挑战胜利", stage.Player.Words);
        Assert.Equal(coins + 5, Coins);
        // A new player starts at Unplaced and takes the rival's place by winning. With Unplaced at
        // 1001, a rival at 900 must have been announced as 升101位.
        Assert.Equal(promised, $"升{ShopCompetitionData.Unplaced - Season.rankNum}位");
        stage.Player.Wait(2);
        stage.Player.Tap("UI");
        Assert.Equal([ProConst.UIForm.ShopCompetitionUIForm], stage.Player.Dialogs);
        Assert.Contains("青铜", stage.Player.Words);
        Assert.Contains($"当前第{Season.rankNum}名", stage.Player.Words);

        // The match must also be found afterwards among the records, which are reached from the
        // list of opponents.
        stage.Player.Tap("ButtonStart", 1);
        stage.Player.Tap("ButtonRecord", 1);
        Assert.Contains("挑战胜利", stage.Player.Words);
    }

    [Fact]
    public void A_higher_grade_is_celebrated_and_begins_at_its_last_place()
    {
        using var stage = new SeasonStage();
        stage.BeginSeason();
        // No card is fielded yet, so the places and the rival's scores can still be changed before
        // the match is decided.
        stage.BeginMatch(picks: 0);
        Season.rankNum = 40;
        var rival = SeasonProxies.Season.GetSelectOppoPlayer()!;
        // Place 20 is the last one that lifts a winner into the next grade. Coming from 40, the
        // player goes to grade 2 and starts there at Unplaced instead of 20.
        rival.ranknum = "20";
        // Three scores of 1 make the win certain, whichever cards come first.
        rival.catscore = rival.zodiziscore = rival.foodscore = "1";
        foreach (int _ in new int[3])
            SeasonStage.Pick();

        stage.Player.WaitUntil(() => stage.IsOpen("CompetResultUIForm"), "the result");
        stage.Player.Wait(2);
        Assert.Equal((2, ShopCompetitionData.Unplaced), stage.Standing);
        Assert.Contains("晋级白银", stage.Player.Words);
        Assert.Equal($"{ShopCompetitionData.Unplaced}", stage.Player.Seen("btmrank")!.Get<Text>()!.Text);
        Assert.NotNull(stage.Player.Seen("rank1"));
        Assert.Contains("本周主题改看：饮品", stage.Player.Words);
    }

    /// <summary>
    /// In each row, next is a better place than the present one. The road is full only where next
    /// reaches the end of the grade: 20 in grade 4, or 1 in grade 5. A row without an award expects
    /// the chest to be hidden.
    /// </summary>
    [Theory]
    [InlineData(1, 1001, 600, "升到白银得7枚", false)]
    [InlineData(4, 40, 20, "升到超凡大师得12枚", true)]
    [InlineData(5, 101, 50, "前100名赛季末有奖", false, "64")]
    [InlineData(5, 4, 1, "赛季结束再得87枚", true, "180")]
    public void The_way_through_a_grade_tells_what_it_leads_to(
        int grade, int place, int next, string prospect, bool isAtEnd, string? award = null)
    {
        using var stage = new SeasonStage();
        Assert.EndsWith(prospect, SeasonWay.ProspectOf(grade, place));
        var way = stage.Player.Seen("Center/road")!;
        SeasonWay.Show(way, grade, place, next);
        // Fill reaches to the place that a win would bring and own to the present one, so the
        // first has to be longer. It must be exactly 1 at the end of the grade, not just close to
        // it.
        float gained = way.Need<Image>("Fill").FillAmount;
        Assert.True(gained > way.Need<Image>("own").FillAmount);
        Assert.Equal(isAtEnd, gained == 1);
        Assert.Equal(award, way.Need("chest").ActiveSelf ? way.Need<Text>("chest/worth").Text : null);
    }

    [Fact]
    public void Cards_that_have_left_the_line_up_are_not_scrolled_back_into_sight()
    {
        using var stage = new SeasonStage();
        stage.BeginSeason();
        stage.BeginMatch(picks: 0);
        var list = stage.World.FindAll<RowsView>().First(rows => rows.Object.Name == "ScrollView_TopToBottom");
        // The list has to be longer than its window, or the scrolling below would prove nothing.
        Assert.True(list.Range.Y > 0);
        Pick();
        stage.Player.Wait(0.1);
        ScrollDown();
        // A tenth of a second after the pick the old cards are still on their way out, and the
        // wheel must not move them.
        Assert.Equal(0, list.Scrolled.Y);
        stage.Player.Wait(3);
        ScrollDown();
        // Three seconds later the next list is in place and scrolls as usual.
        Assert.True(list.Scrolled.Y > 0);
        Pick();
        stage.Player.Wait(3);
        Pick();
        stage.Player.Wait(2);
        ScrollDown();
        // After the third pick no list follows, so scrolling must leave the cards where they went,
        // far to the left.
        Assert.All(list.Shown, row => Assert.True(row.Object.Need("Face").LocalPosition.X < -1000));

        void ScrollDown()
        {
            // The pointer is put over the list first, so that the wheel acts on it. The negative
            // amount scrolls down.
            stage.World.Input.Add(new InputEvent.Move(stage.Player.PlaceOf(list.Object)));
            stage.World.Input.Add(new InputEvent.Scroll(new Vector2(0, -10)));
            stage.Player.Wait(0.3);
        }
    }

    /// <summary>
    /// Covers leaving before a card is fielded and after the first one; the ticket is gone in both
    /// cases, since BeginMatch has already spent it.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Leaving_the_line_up_and_closing_the_game_ask_first_and_cost_the_ticket(int picks)
    {
        using var stage = new SeasonStage();
        stage.BeginSeason();
        int tickets = Tickets;
        stage.BeginMatch(picks);
        stage.Player.Wait(3);
        // Going back only asks. The line-up stays open until btn_left confirms, and the ticket
        // isn't returned.
        stage.Player.PressBack();
        Assert.True(stage.IsOpen("ChallengeSetUIForm"));
        stage.Player.Tap("btn_left", 1);
        Assert.False(stage.IsOpen("ChallengeSetUIForm"));
        Assert.Equal(tickets - 1, Tickets);

        stage.BeginMatch(picks);
        // The same question is put when the window is closed. HasToWait holds the closing up, and
        // half a second later the warning can be read.
        Assert.True(QVFW.ClosingWindow.HasToWait());
        stage.Player.Wait(0.5);
        Assert.Contains("比赛券不会退回", stage.Player.Words);
        // Starting again from the saved files shows that the second ticket was stored as spent,
        // hence two fewer than at first.
        stage.ComeBackAfter(TimeSpan.FromMinutes(1));
        Assert.Equal(tickets - 2, Tickets);
    }

    [Fact]
    public void All_whom_the_server_sends_are_listed_in_its_order_and_others_come_on_demand()
    {
        using var stage = new SeasonStage();
        stage.BeginSeason();
        stage.Player.Tap("ButtonStart", 2);
        string[] first = Listed();
        // Comparing the sequences checks order and number together: Listed reads four rows, so the
        // server must have sent exactly four opponents.
        Assert.Equal(Sent(), first);
        stage.Player.Tap("ButtonUpdate", 2);
        Assert.Equal(Sent(), Listed());
        Assert.NotEqual(first, Listed());

        // Reads the season again at each call, so after ButtonUpdate it gives the new reply.
        static string[] Sent() => [.. Season.oppoList!.STE!.Select(rival => SeasonRows.Name(rival.nick))];

        string[] Listed() => [.. Enumerable.Range(0, 4).Select(place => stage.Player.Seen($"oppoitem{place}/Text")!.Get<Text>()!.Text)];
    }

    [Fact]
    public void The_theme_shows_what_training_brings_and_leads_to_better_chances()
    {
        using var stage = new SeasonStage(trained: 4, stars: 0);
        stage.BeginSeason();
        stage.Player.Tap("ButtonStart", 1);
        // With nothing in the bag to train with, no practice gains anything, and so no later score
        // is shown beside the present one.
        Assert.All(Practice.All(), practice => Assert.Equal(0, practice.Gain));
        Assert.Null(stage.Player.Seen("Top/cat/own/later"));
        stage.Player.Tap("card/Top/cat", 1);
        Assert.Contains("去后院的灶台做一些吧", stage.Player.Words);
        Assert.Contains($"升到白银后，改看{Read("Top/cat/grid/next/Text")}", stage.Player.Words);
        stage.Player.Tap("btn_center", 1);
        stage.Player.Tap("ButtonClose", 1);

        // Snacks serve the cat, while the ingredient serves the drink and the dessert alike.
        Bag.AddCount(Gloabal.GoodsBigType.Snacks, "1", 40);
        Bag.AddCount(Gloabal.GoodsBigType.FoodMaterial, "1025", 40);
        stage.Player.Tap("ButtonStart", 2);
        // Each gain is reckoned as if all the ingredients went to that one dish. The drink and the
        // dessert therefore both show a later score, though the words warn that there is enough
        // for only one of them.
        Assert.Equal("点一点去练，食材只够饮品或甜点", Read("Top/words"));
        foreach (var practice in Practice.All())
        {
            // The parts of the theme are named after the kind in lower case, so Food is looked up
            // as Top/food.
            string kind = practice.Best.requireType.ToString().ToLowerInvariant();
            Assert.True(practice.Gain > 0);
            Assert.Equal($"{practice.Trained.totalExperience}分", Read($"Top/{kind}/own/later"));
        }

        int before = Chance();
        stage.Player.Tap("card/Top/cat", 1);
        stage.Player.Tap("btn_right", 2);
        Assert.Contains("CatDetailUIForm", stage.Player.Dialogs);
        // The cat's practice comes last. It is taken before the experience is added, and its
        // trained score must afterwards be shown as the present one.
        var cat = Practice.All()[^1];
        // Adds 800 experience at once, 20 for each of the 40 snacks, in place of feeding them by
        // hand.
        Bag.AddCatExp(cat.Trained.id, 40 * 20);
        stage.Player.PressBack();
        stage.Player.PressBack();
        stage.Player.Wait(0.5);
        Assert.Equal($"{cat.Trained.totalExperience}分", Read("Top/cat/own/now"));
        Assert.True(Chance() > before);

        // Trim takes the listed characters off both ends, so 胜算45% is read as 45.
        int Chance() => int.Parse(Read("oppoitem1/chance").Trim('胜', '算', '%'));

        string Read(string part) => stage.Player.Seen(part)!.Get<Text>()!.Text;
    }

    [Fact]
    public void The_advice_names_a_rare_ingredient_that_it_takes_and_whether_the_next_grade_likes_the_dish()
    {
        using var stage = new SeasonStage(trained: 8);
        stage.BeginSeason();
        // Both stores are emptied so that the rare ingredient is the only thing left to improve a
        // dish with, and the advice has to name it.
        Bag.data.ownedFoodMaterial.datas.Clear();
        Bag.data.ownedUpgradeMaterial.datas.Clear();
        Bag.AddCount(Gloabal.GoodsBigType.UpgradeMaterial, "2005", 2);
        stage.Player.Tap("ButtonStart", 2);
        stage.Player.Tap("card/Top/food", 1);
        Assert.Contains("用「大师食谱」改良到", stage.Player.Words);
        stage.Player.Tap("btn_left", 1);

        // Whoever would rather keep it is promised no more than the others bring.
        Bag.AddCount(Gloabal.GoodsBigType.FoodMaterial, "1025", 40);
        // Now that common ingredients suffice for a gain, the rare one moves out of the main
        // advice and is offered only as a further step.
        stage.Player.Tap("card/Top/food", 1);
        Assert.DoesNotContain("用「大师食谱」改良到", stage.Player.Words);
        Assert.Contains("再用「大师食谱」，能得", stage.Player.Words);

        // Single fails unless grade 2 likes exactly one dessert label. That makes liked + 1
        // certain to be a label it doesn't like. TellNext gets grade 1 because it speaks of the
        // grade after.
        int liked = SeasonTheme.TagsIn(2, Gloabal.RequireType.Food).Single();
        Assert.DoesNotContain("它没有", SeasonTheme.TellNext(1, DessertWith(liked)));
        Assert.Contains("它没有", SeasonTheme.TellNext(1, DessertWith(liked + 1)));

        static OwnedInfo DessertWith(int tag) => new()
        {
            requireType = Gloabal.RequireType.Food, ownedRequireInfoList = [new LabelInfo { label = tag, experience = 5 }],
        };
    }

    [Fact]
    public void Who_has_lost_is_told_what_would_have_helped_and_comes_back_from_there()
    {
        using var stage = new SeasonStage(trained: 8);
        Bag.AddCount(Gloabal.GoodsBigType.Snacks, "1", 40);
        stage.BeginSeason();
        stage.BeginMatch(picks: 0);
        long own = LineUpOffer.BestScore(SeasonProxies.Season);
        // BeginMatch chose a rival who can be beaten. Here the rival's drink alone is made to
        // equal the player's best total, so no choice of three cards wins.
        SeasonProxies.Season.GetSelectOppoPlayer()!.zodiziscore = $"{own}";
        foreach (int _ in new int[3])
            Pick();

        stage.Player.WaitUntil(() => stage.IsOpen("CompetResultUIForm"), "the result");
        stage.Player.Wait(2);
        // The lesson must be the practice with the greatest Use, which need not be the one with
        // the greatest Gain.
        var useful = Practice.All().MaxBy(practice => practice.Use)!;
        Assert.Contains($"{useful.Advice}，多得{useful.Gain}分", stage.Player.Words);
        stage.Player.Tap("lesson", 2);
        Assert.Contains(useful.Trained.name, stage.Player.Words);
        // The lesson may have opened more than one dialog, so the test goes back until the result
        // is on top again.
        while (stage.Player.Dialogs[^1] != "CompetResultUIForm")
            stage.Player.PressBack();

        stage.Player.Tap("UI", 1);
        Assert.Equal([ProConst.UIForm.ShopCompetitionUIForm], stage.Player.Dialogs);
    }

    [Fact]
    public void Who_has_no_ticket_is_told_so()
    {
        using var stage = new SeasonStage();
        stage.BeginSeason();
        // Uses up exactly as many tickets as there are, whatever a new player was given.
        Bag.ConsumeGoods(Gloabal.GoodsType.Match_Tickect, Tickets);
        stage.Player.Tap("ButtonStart", 1);
        Assert.Contains("您的比赛券不足！", stage.Player.Words);
        stage.Player.Tap("btn_center", 1);
        Assert.DoesNotContain("您的比赛券不足！", stage.Player.Words);
    }

    [Fact]
    public void The_opponents_cat_does_not_wear_the_clothes_of_the_players_cat()
    {
        using var stage = new SeasonStage();
        string cat = Bag.data.ownedCat.datas[0].id;
        Bag.UpdateCatTagList(cat, clothId: "1");
        // Both sides get the same cat, the one case in which clothes stored under its id could
        // show up on the opponent's as well.
        Match3dMgr.Instance.CreatCat(cat, cat);
        var cats = Match3dMgr.Instance.matchCyc3D;
        // The cat on the right is the player's and wears cloth 1; the one on the left wears none,
        // which is 0.
        Assert.Equal([1, 0], new[] { cats.Cat_Right, cats.Cat_Left }.Select(one => one!.Object.GetBelow<CatCloth>()!.clothNowID));
    }

    [Fact]
    public void A_decided_match_counts_though_the_game_is_closed_before_the_result()
    {
        using var stage = new SeasonStage();
        stage.BeginSeason();
        long coins = Coins;
        stage.BeginMatch();
        // No time has passed since the third pick, so the result isn't on the screen yet, but the
        // standing below has already changed.
        Assert.False(stage.IsOpen("CompetResultUIForm"));
        var standing = stage.Standing;
        Assert.NotEqual((1, ShopCompetitionData.Unplaced), standing);
        stage.ComeBackAfter(TimeSpan.FromMinutes(1));
        // The 1 stands for a win, as in vsResult. The award must be in the bag after the restart
        // although the result was never shown.
        Assert.Equal(coins + SeasonProxies.ResultAwards.GetAwardNum(standing.Grade, 1), Coins);
        Assert.Equal(standing, stage.Standing);
    }

    /// <summary>
    /// Follows one award over several seasons and restarts: earned, left waiting, taken once, and
    /// never offered again.
    /// </summary>
    [Fact]
    public void A_diligent_player_reaches_the_top_and_is_paid_once_though_the_game_was_closed_meanwhile()
    {
        using var stage = new SeasonStage();
        stage.PlayToTheTop();
        var (grade, rank) = stage.Standing;
        Assert.Equal(5, grade);
        Assert.True(rank <= 20);

        // Five days lead into another season, whose opening shows the ranking and the award of the
        // season just played.
        stage.ComeBackAfter(TimeSpan.FromDays(5));
        stage.WaitForRanking();

        // The awards still wait after a whole season in which the player only looked at them.
        stage.Player.PressBack();
        stage.EndSeason();
        stage.FinishSettlement();
        Assert.Contains($"{rank}", stage.Player.Seen("btmrank")!.Get<Text>()!.Text);
        // Both are read before the tap, since the payment changes Coins at once, while the reward
        // is still being shown.
        long award = SeasonProxies.RankAwards.GetAwardNum(rank), before = Coins;
        stage.Player.Tap("Btn_getAward");
        Assert.Equal(before + award, Coins);
        Assert.True(stage.IsOpen("GetRewardUIForm"));

        // The game ends before the reward was looked at.
        foreach (double days in (double[])[0.01, 7, 7])
        {
            stage.ComeBackAfter(TimeSpan.FromDays(days));
            stage.Player.Wait(2);
            (grade, rank) = stage.Standing;
            Assert.Equal(1, grade);
            Assert.Equal(ShopCompetitionData.Unplaced, rank);
            Assert.Null(stage.Player.Seen("Btn_getAward"));
            if (days > 1)
                stage.BeginSeason();
        }

        // Three restarts later the sum is the same, so closing the game on the open reward neither
        // lost the award nor paid it twice.
        Assert.Equal(before + award, Coins);
    }

    [Fact]
    public void The_page_of_awards_tells_what_every_place_wins()
    {
        using var stage = new SeasonStage();
        stage.BeginSeason();
        Send(ProConst.Notify.COMMAND_ShowAward);
        stage.Player.Wait(1);
        int told = 0;
        foreach (var row in stage.Player.Seen("AwardUIForm(Clone)/card/grid")!.Children)
        {
            string places = row.FindDeep("places")!.Get<Text>()!.Text.Trim('第', '名');
            // A row reads 第4-10名 or 第1名. The first gives 4 and 10 and is checked seven times; the
            // second gives one number, which is then both the first and the last of the range.
            int[] range = [.. places.Split('-').Select(int.Parse)];
            for (int place = range[0]; place <= range[^1]; place++)
            {
                Assert.Equal($"x{SeasonProxies.RankAwards.GetAwardNum(place)}", row.FindDeep("awdTxt")!.Get<Text>()!.Text);
                told++;
            }
        }

        // The page groups places, whereas the table has a row for each. Equal counts show that no
        // place was left out or told twice.
        Assert.Equal(SeasonProxies.RankAwards.Rows.Count, told);
    }

    [Fact]
    public void An_award_taken_while_the_next_season_begins_is_paid_once()
    {
        using var stage = new SeasonStage();
        stage.PlayToTheTop();
        stage.ComeBackAfter(TimeSpan.FromDays(5));
        stage.WaitForRanking();
        // The award of the season before is still waiting when this one ends, so it is taken
        // during the settlement.
        stage.EndSeason();
        long before = Coins;
        stage.Player.Tap("Btn_getAward", 1);
        long award = Coins - before;
        Assert.True(award > 0);
        // The condition itself goes back at every check, because one press may come too early to
        // close the reward.
        stage.Player.WaitUntil(() =>
        {
            stage.Player.PressBack();
            return !stage.IsOpen("GetRewardUIForm");
        }, "the reward to close");
        stage.FinishSettlement();
        Assert.Null(stage.Player.Seen("Btn_getAward"));
    }

    [Fact]
    public void The_season_turns_while_the_screen_is_open_and_nobody_plays_during_the_settlement()
    {
        using var stage = new SeasonStage();
        stage.BeginSeason();
        stage.PlayMatch();
        long season = Season.gameTime;
        // The list of opponents is left open on purpose, so that the season ends behind it.
        stage.Player.Tap("ButtonStart", 1);
        stage.EndSeason();
        Assert.NotEqual(season, Season.gameTime);
        int tickets = Tickets;
        // The old opponents can still be tapped, but during the settlement that must bring a
        // message and not cost a ticket.
        stage.Player.Tap("oppoitem0/Button", 1);
        Assert.Equal(tickets, Tickets);
        stage.Player.Tap("btn_center", 1);
        Assert.Contains("结算剩余时间", stage.Player.Words);
        Assert.Null(stage.Player.Seen("ButtonStart"));
        // The settlement is over, so the ranking now includes the player, whose place is given
        // only as 100+.
        stage.FinishSettlement();
        Assert.NotNull(Season.rankAwdResponse!.me);
        Assert.Contains("100+", stage.Player.Words);
    }

    [Fact]
    public void A_match_goes_on_to_its_verdict_after_its_season_was_settled()
    {
        using var stage = new SeasonStage();
        stage.BeginSeason();
        long coins = Coins;
        stage.BeginMatch(picks: 2);
        stage.Player.Wait(2);
        ((ManualClock)stage.World.Time.Host).Pass(Season.gameendtime + 1900 - KVX.Rule.Time.current);
        // The clock was just moved to 1900 seconds after the season's end, 100 more than the half
        // hour of settlement. The last card thus falls into the next season, yet the win is still
        // paid.
        SeasonStage.Pick();
        stage.Player.WaitUntil(() => stage.IsOpen("CompetResultUIForm"), "the result");
        Assert.True(Coins > coins);
        stage.Player.PressBack();
        stage.WaitForRanking();
    }

    [Fact]
    public void Nobody_plays_against_opponents_of_the_last_season()
    {
        using var stage = new SeasonStage();
        stage.BeginSeason();
        stage.Player.Tap("ButtonStart", 1);
        stage.EndSeason();
        stage.FinishSettlement();
        stage.Player.Tap("Btn_Confirm", 1);
        // The list that was open before the season turned must not reappear once the ranking is
        // confirmed.
        Assert.False(stage.IsOpen("OpponentSetUIForm"));
    }

    /// <summary>The game's seconds change at another moment than the server's.</summary>
    [Fact]
    public void The_next_season_comes_also_to_a_game_whose_clock_is_a_little_ahead()
    {
        using var stage = new SeasonStage();
        stage.BeginSeason();
        // Starting again after 0.4 seconds shifts the moment at which the game's seconds change.
        stage.ComeBackAfter(TimeSpan.FromSeconds(0.4));
        ((ManualClock)stage.World.Time.Host).Pass(Season.gameendtime - Season.dtime - 3);
        // The clock stands about 3 seconds before the end, so waiting 8 carries the game some 5
        // seconds into the settlement.
        stage.Player.Wait(8);
        Assert.Contains("结算剩余时间", stage.Player.Words);
    }

    [Fact]
    public void The_hub_leads_to_the_season_and_back()
    {
        using var hub = new HubStage(shopLevel: 15, online: true);
        var player = new JourneyPlayer(hub.World);
        player.Settle();
        player.Tap("btn_match", 1);
        player.Tap("Panel/shop");
        player.WaitUntil(() => player.Words.Contains("赛季截止时间"), "the season");
        player.Wait(2);
        // The first step back closes the ranking shown on arrival, the second leaves the season
        // for the hub.
        player.PressBack();
        player.PressBack();
        player.WaitUntil(() => player.IsInHub, "the hub");
    }

    [Fact]
    public void The_leaderboard_shows_the_grade_of_whoever_has_signed_in()
    {
        using var hub = new HubStage(before: () => Gallery.SeasonSamples.Climb(3, 40));
        var (grade, rank) = ContestStanding.Current.GetGrade();
        Assert.Equal(3, grade);
        Assert.Equal(40, rank);
        QVFW.ZRK_Files.DeleteFile(ShopCompetitionArchiveProxy.PATH);
        // Loading after the deletion finds no saved season, so the standing falls back to grade 1
        // without a place.
        KVX.Rule.Logon.LoadPresetResource();
        (grade, rank) = ContestStanding.Current.GetGrade();
        Assert.Equal(1, grade);
        Assert.Equal(ShopCompetitionData.Unplaced, rank);
    }

    [Fact]
    public void The_leaderboard_does_not_take_the_last_seasons_grade_for_that_of_the_new_one()
    {
        using var hub = new HubStage(before: () => Gallery.SeasonSamples.Climb(5, 5));
        // Dates the saved season from now. Seven days then reach its settlement, and 31 more
        // minutes pass the half hour that this takes.
        Facade.GetInstance().InstanceProxy<ShopCompetitionArchiveProxy>().ShopCompetition_Archive!.gametime = KVX.Rule.Time.current;
        Assert.Equal(5, ContestStanding.Current.GetGrade().duanwei);
        ((ManualClock)hub.World.Time.Host).Pass(TimeSpan.FromDays(7).TotalSeconds);

        // While the last season is being settled, the leaderboard still shows its ranking.
        Assert.Equal(5, ContestStanding.Current.GetGrade().duanwei);
        ((ManualClock)hub.World.Time.Host).Pass(TimeSpan.FromMinutes(31).TotalSeconds);
        var (grade, rank) = ContestStanding.Current.GetGrade();
        Assert.Equal(1, grade);
        Assert.Equal(ShopCompetitionData.Unplaced, rank);
    }

    [Fact]
    public void A_shop_that_is_too_small_finds_the_season_locked()
    {
        // Level 14 is one short: the hub test above gets in with 15.
        using var hub = new HubStage(shopLevel: 14);
        Assert.False(hub.Find("btn_match").Active);
        // The dialog is opened directly because its button is hidden, and a tap on the lock must
        // leave it open.
        hub.Open("MatchDialog");
        hub.TapSeen("shop/lock", 6);
        Assert.Contains("MatchDialog", hub.Dialogs);
    }

    [Theory]
    [InlineData("<html>?")]
    [InlineData(null)]
    public void Without_a_usable_answer_the_season_says_so_and_can_be_left(string? answer)
    {
        // BeginSeason can't be used here, since it waits for a ranking that never arrives. Each
        // request has to end in a message that can be closed.
        using var stage = new SeasonStage(server: new SenselessServer(answer));
        stage.Player.Wait(2);
        Assert.Contains("加载失败", stage.Player.Words);
        stage.Player.Tap("btn_center");
        stage.Player.Wait(1.5);
        Assert.Contains("请点「开始挑战」再试", stage.Player.Words);
        int tickets = Tickets;
        stage.Player.Tap("ButtonStart", 1);
        Assert.Contains("加载失败", stage.Player.Words);
        stage.Player.Tap("btn_center");
        Send("ShowRankList");
        stage.Player.Wait(1);
        Assert.Contains("加载失败", stage.Player.Words);
        stage.Player.Tap("btn_center");
        stage.Player.Tap("ButtonClose", 1);
        Send("ShowRankAwardUI");
        stage.Player.Wait(1);
        stage.Player.Tap("btn_center");
        stage.Player.Tap("Btn_Confirm");
        // Confirming the page of awards without a ranking must not leave the settlement marked as
        // still to be shown.
        Assert.False(SeasonProxies.Saved.isShowSettment);
        Assert.Equal(tickets, Tickets);
        stage.Player.Tap("ButtonBack");
        stage.Player.WaitUntil(() => stage.Player.IsInHub, "the hub");
    }

    /// <summary>
    /// A winner takes the rival's place only if it is better: 30 stays 30 against 40. Place 20
    /// lifts grade 4 to 5 at 1001, while 21 just misses. Grade 5 is the highest, so 10 is kept
    /// there. In the first row the place stays 1001 but the grade rises, which also counts as a
    /// change.
    /// </summary>
    [Theory]
    [InlineData(2, 1001, 15, 3, 1001, true)]
    [InlineData(2, 30, 40, 2, 30, false)]
    [InlineData(5, 50, 10, 5, 10, true)]
    [InlineData(4, 90, 20, 5, 1001, true)]
    [InlineData(4, 90, 21, 4, 21, true)]
    public void A_winner_takes_the_higher_place_and_goes_up_from_the_first_twenty(
        int grade, int rank, int rival, int newGrade, int newRank, bool changes)
    {
        using var world = new World();
        var season = new ShopCompetitionData { duanwei = grade, rankNum = rank };
        CompetResultCommand.Climb(season, rival);
        Assert.Equal(newGrade, season.duanwei);
        Assert.Equal(newRank, season.rankNum);
        Assert.Equal(changes, season.isRankChanged);
    }

    [Fact]
    public void Times_are_told_in_the_largest_unit_that_fits()
    {
        // 183,845 seconds are two days (172,800), three hours (10,800), four minutes (240) and
        // five seconds.
        Assert.Equal(["23:59:59", "1天 00:00:00", "2天 03:04:05"], new long[] { 86_399, 86_400, 183_845 }.Select(SeasonClock.Format));
        // The values lie on both sides of each limit. Parts of a unit are dropped, so 3599 seconds
        // are 59 minutes and one more makes an hour.
        Assert.Equal(["刚刚", "1 分钟前", "59 分钟前", "1 小时前", "1天前"],
            new long[] { 59, 60, 3599, 3600, 86_400 }.Select(passed => RecordItem.DiffTime(1_000_000, 1_000_000 + passed)));
    }

    [Fact]
    public void The_picture_of_a_growing_share_fills_and_comes_to_the_front()
    {
        using var world = new World();
        var parent = new SceneObject("shares");
        var mine = new SceneObject("mine", parent);
        var theirs = new SceneObject("theirs", parent);
        _ = new SceneObject("frame", parent);
        int ends = 0;
        foreach (var (side, score) in new[] { (mine, 3), (theirs, 1) })
        {
            // Both start at half, so that one has to grow to 3/4 and the other to shrink to 1/4.
            side.Add<Image>().FillAmount = 0.5f;
            var progress = side.Add<ImageProgress>();
            progress.updateEnd = () => ends++;
            progress.Play(score, 4);
        }

        world.Advance(2.2);
        Assert.Equal(0.75f, mine.Get<Image>()!.FillAmount);
        Assert.Equal(0.25f, theirs.Get<Image>()!.FillAmount);
        // Index 2 is the last of the three children and so the front: the growing share has moved
        // past theirs and the frame.
        Assert.Equal(2, mine.Index);
        Assert.Equal(2, ends);
    }
}
