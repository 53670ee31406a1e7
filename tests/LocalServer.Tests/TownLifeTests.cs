/*
 * Lives through days, weeks and years of the town around a registered player: friends and gifts,
 * letters, matches, rankings, activities and the server's clock. Pass lets days go by, Turn moves
 * only the machine's clock, and Restart shows what was kept. The tests post the game's own
 * requests and read the answers through helpers such as Inbox, ReadFriends and Find. Much happens
 * only with time, so the order of posting, passing time and reading matters in nearly every test.
 */
using Engine;
using Gloabal;

namespace LocalServer.Tests;

/// <summary>What a player sees of the others, from day to day.</summary>
public sealed class TownLifeTests : IDisposable
{
    private readonly GameWithServer game = new GameWithServer().Register();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_neighbour_becomes_a_friend_and_sends_something_back()
    {
        string friend = game.PostForState("index/Friends/ftuijian.html", new { uid = game.Player, gk = 1 })[0]["id"]!.AsText();
        game.Post("index/Friends/applyfmany.html", new { uid = game.Player, fid = friend });
        // An application isn't accepted at once. The neighbour has done so by .2 days later, which
        // is 4.8 hours.
        Assert.Empty(ReadFriends());
        game.Pass(.2);
        Assert.Equal([friend], ReadFriends());

        game.Post("index/Friends/vimmany.html", new { uid = game.Player, fid = friend });
        game.Pass(.1);
        // The restart shows that the gift, which came back in the meantime, survives in what the
        // server has saved.
        game.Restart();
        string gift = Assert.Single(Inbox("physicals"), item => item.StartsWith(friend, StringComparison.Ordinal));
        // A gift is taken by sending back its whole entry from the inbox. The entry starts with
        // the friend's id but is more than that.
        game.Post("index/Friends/revimmany.html", new { uid = game.Player, fid = gift });
        Assert.DoesNotContain(gift, Inbox("physicals"));

        game.Post("index/Friends/helpfmany.html", new { uid = game.Player, fid = friend, gk = 12 });
        game.Pass(.1);
        var (helper, helpedLevel) = FindHelp();
        Assert.Equal(friend, helper);
        Assert.Equal("12", helpedLevel);
        // Thanking removes the help from the list, so FindHelp falls back to its pair of empty
        // strings.
        game.Post("index/Friends/thankstr.html", new { uid = game.Player });
        (helper, helpedLevel) = FindHelp();
        Assert.Equal("", helper);
        Assert.Equal("", helpedLevel);

        game.Post("index/Friends/delfmany.html", new { uid = game.Player, fid = friend });
        Assert.Empty(ReadFriends());
    }

    [Fact]
    public void Whoever_asks_for_another_batch_of_neighbours_gets_one()
    {
        int[] first = Recommended();
        // Two seconds are enough for another batch.
        game.Pass(2 / 86400.0);
        int[] second = Recommended();
        Assert.Equal(first.Length, second.Length);
        // Some neighbours may appear again, but at least three of the first batch must be gone.
        // The message prints both batches, since a failure would be hard to understand without the
        // ids.
        Assert.True(first.Except(second).Count() > 2, $"{string.Join(' ', first)} | {string.Join(' ', second)}");

        int[] Recommended() => [.. game.PostForState("index/Friends/ftuijian.html", new { uid = game.Player, gk = 1 }).Items
            .Select(row => row["id"]!.AsInt())];
    }

    [Fact]
    public void A_friends_answer_waits_when_the_next_gift_is_sent_first()
    {
        string friend = game.PostForState("index/Friends/ftuijian.html", new { uid = game.Player, gk = 1 })[0]["id"]!.AsText();
        game.Post("index/Friends/infmany.html", new { uid = game.Player, fid = friend });
        // A set, so an entry that came back after it was taken would count once and miss the lower
        // limit of nine.
        var collected = new HashSet<string>();
        for (int day = 0; day < 10; day++)
        {
            game.Pass(1);
            game.Post("index/Friends/vimmany.html", new { uid = game.Player, fid = friend });
            string[] gifts = Inbox("physicals");
            collected.UnionWith(gifts);
            // Several gifts are taken in one request, with a bar between their entries.
            game.Post("index/Friends/revimmany.html", new { uid = game.Player, fid = string.Join('|', gifts) });
            Assert.Empty(Inbox("physicals"));
        }

        Assert.InRange(collected.Count, 9, 20); // an answer to each gift but the last, and some that come by themselves
    }

    /// <summary>A friend can be given power once a day. A second gift on the same day repeats a request whose answer was lost.</summary>
    [Theory]
    [InlineData(12, 1)]
    [InlineData(23.5, 2)]
    public void Gifts_before_and_after_midnight_are_both_answered(double hour, int answers)
    {
        const int Friend = 1001;
        game.Post("index/Friends/infmany.html", new { uid = game.Player, fid = Friend });
        // Moves to the given hour of the same day. From 10:00 to 23.5 it is 13.5 / 24 of a day.
        // The clock must not be past that hour yet, or the step would be negative.
        game.Pass((hour - game.Date.TimeOfDay.TotalHours) / 24);

        for (int i = 0; i < 2; i++)
        {
            game.Post("index/Friends/vimmany.html", new { uid = game.Player, fid = Friend });
            // Three quarters of an hour lie between the gifts. 12:00 and 12:45 are one day and
            // bring one answer, while 23:30 and 00:15 are two days and bring two.
            game.Pass(.75 / 24);
        }

        // Leaves the friend time to answer the second gift as well.
        game.Pass(1.0 / 24);
        Assert.Equal(answers, Inbox("physicals").Length);
    }

    [Fact]
    public void Time_never_goes_back_and_a_date_that_was_wrong_once_locks_nobody_out()
    {
        long start = ServerTime();
        game.Turn(1);
        long ahead = ServerTime();
        Assert.Equal(start + 86400, ahead);
        game.Turn(-1);
        game.Restart();
        // The clock is a day back, but the server stays at the latest time it has told, even after
        // a restart. From there it goes on with the time that passes.
        Assert.Equal(ahead, ServerTime());
        game.Pass(.5);
        Assert.Equal(ahead + 43200, ServerTime());
        // The server is one day ahead of the clock here. Turning by 1.5 days brings the clock to
        // two days after the start and the server from 1.5 to 2, not to 3: the lead is used up
        // first.
        game.Turn(1.5); // without the game
        Assert.Equal(game.Now, ServerTime());

        game.Turn(365);
        ahead = ServerTime();
        game.Turn(-365);
        game.Restart();
        Assert.Equal(ahead, ServerTime());
        game.Restart();
        game.Turn(3);
        // Of the three days that the clock moves after the restart, the server counts two,
        // although the clock is still almost a year behind it.
        Assert.Equal(2 * 86400, ServerTime() - ahead);

        game.Pass(.25); // and nobody asks for the time
        game.Restart();
        game.Turn(-1);
        // The quarter of a day must have been saved without any request for the time. It adds to
        // the two days from before, and turning the clock back takes nothing away.
        Assert.Equal(2.25 * 86400, ServerTime() - ahead);
    }

    /// <summary>What is given once a day is stamped in the saves. It would stay taken until the server has come to that day.</summary>
    [Theory]
    [InlineData(FocusTimeProxy.FILE_PATH, "offlineTimestamp")]
    [InlineData(PhoneProxy.FILE_PATH, "serverTimestamp")]
    public void Saves_that_have_seen_later_days_than_the_server_take_it_along(string save, string member)
    {
        // A save that can't be read as JSON must neither stop the server nor change its time.
        game.Files.WriteText(save, "{");
        game.Restart();
        Assert.Equal(game.Now, ServerTime());

        long later = game.Now + (365 * 86400);
        // With two dollar signs only double braces insert a value, and the single ones belong to
        // the JSON. The result is an object with one member, whose time is written as text.
        game.Files.WriteText(save, $$"""{"{{member}}":"{{later}}"}""");
        // The saves are looked at when the server starts, so the changed file needs a restart to
        // take effect.
        game.Restart();
        Assert.Equal(later, ServerTime());
        game.Pass(2);
        Assert.Equal(later + (2 * 86400), ServerTime());
    }

    /// <summary>A machine whose battery is empty begins in a year long ago, until it has heard of the true date.</summary>
    [Fact]
    public void A_date_that_was_long_ago_for_a_while_takes_no_days_from_the_player()
    {
        game.Turn(365);
        long present = ServerTime();
        game.Turn(-365);
        Assert.Equal(present, ServerTime());

        // One short and one very long step back, as both must end the same way.
        foreach (int days in new[] { 7, 2300 })
        {
            game.Turn(-days);
            game.Restart();
            Assert.Equal(present, ServerTime());
            game.Turn(days + 1.5);
            game.Restart();
            // The clock has gone back by the given days and then forward by 1.5 more, so at most
            // 1.5 days are really new. Counting the whole way forward would add 8.5 days in the
            // first round.
            Assert.InRange(ServerTime() - present, 0, 1.5 * 86400);
            // The next round is measured from what the server tells now, since it may have moved
            // on by up to 1.5 days.
            present = ServerTime();
        }
    }

    [Fact]
    public void The_days_list_of_a_mini_game_begins_anew_at_the_players_midnight()
    {
        game.Pass(13.9 / 24); // almost midnight
        game.Post("index/Challenge//xgameinsert.html", new { uid = game.Player, types = 1, score = 60037 });
        Assert.Contains($"{game.Player}", Listed());
        // Another twelve minutes lead past midnight, and the score posted just before must be gone
        // from the list.
        game.Pass(.2 / 24);
        Assert.DoesNotContain($"{game.Player}", Listed());

        IEnumerable<string> Listed() => game.PostForState("index/Challenge//xgameranklist.html", new { uid = game.Player, types = 1 })
            .Items.Select(row => row["id"]!.AsText());
    }

    [Fact]
    public void Neighbours_write_apply_and_ask_for_help_over_the_weeks()
    {
        var applicants = new HashSet<string>();
        for (int day = 0; day < 30; day++)
        {
            game.Pass(1);
            foreach (string item in Inbox("Fapply"))
            {
                // The first field of an application is the id of the neighbour. Each one is
                // accepted on the day it is seen.
                applicants.Add(item.Split(',')[0]);
                game.Post("index/Friends/infmany.html", new { uid = game.Player, fid = item.Split(',')[0] });
            }
        }

        Assert.InRange(applicants.Count, 5, 48);
        // The friends are exactly those who were accepted: nobody is lost and nobody joins without
        // asking.
        Assert.Equal(applicants.Order(), ReadFriends().Order());
        Assert.NotEmpty(Inbox("physicals"));

        // They ask for help with days that the player has reached.
        ReadFriends(day: 1000);
        int[] asked = DaysAsked();
        Assert.NotEmpty(asked);
        // One day short of the highest one asked for. If the days were 3, 8 and 12, the player
        // would be at 11 and see only 3 and 8.
        ReadFriends(day: asked.Max() - 1);
        Assert.Equal(asked.Where(day => day < asked.Max()), DaysAsked());

        // Accepted all at once, they would take back whom the player has just sent away.
        game.Post("index/Friends/delfmany.html", new { uid = game.Player, fid = string.Join('|', applicants) });
        Assert.Empty(ReadFriends());
        Assert.Empty(Inbox("Fapply"));

        // The third field of a request for help is the day it is about.
        int[] DaysAsked() => [.. Inbox("helps").Select(item => int.Parse(item.Split(',')[2]))];
    }

    [Fact]
    public void Letters_arrive_over_time_and_end()
    {
        Assert.Equal(["1"], Letters());
        game.Pass(8);
        string[] letters = Letters();
        Assert.True(letters.Length > 3);

        // Here uid carries the ids of the letters and yuid the player, unlike in the other
        // requests.
        var rows = game.PostForState("index/Challenge/emailnewnew.html", new { uid = string.Join('|', letters), yuid = game.Player });
        // The letters come in the order in which they were asked for.
        Assert.Equal(letters, rows.Items.Select(row => row["id"]!.AsText()));
        Assert.All(rows.Items, row => Assert.True(row["etimes"]!.AsLong() > row["times1"]!.AsLong()));
        game.Pass(400);
        Assert.NotEmpty(Letters());
        // After more than a year there is still something to read, but none of the letters from
        // the first days is offered again.
        Assert.Empty(Letters().Intersect(letters));

        string[] Letters() => Split(game.PostForState("index/Challenge/emailidsnew.html", new { uid = $"{game.Player}" }), ',');
    }

    [Fact]
    public void A_letter_for_a_grown_cafe_comes_when_it_has_grown_however_long_that_took()
    {
        game.Pass(100);
        // A hundred days alone don't bring the invitation. It depends on the level of the cafe.
        Assert.Null(Invitation());
        game.Post("index/Challenge/updateuserinfo.html", new { uid = game.Player, names = "", halltime = 16 });
        long sent = game.Now;
        game.Pass(2);
        game.Post("index/Challenge/updateuserinfo.html", new { uid = game.Player, names = "", halltime = 17 });
        // The letter is dated to the moment when level 16 was reported. The report of 17 two days
        // later must not move that date.
        Assert.Equal(sent, Invitation()!["times1"]!.AsLong());
        game.Pass(30);
        Assert.Null(Invitation());

        // Who had the level before its time was kept has had the letter, too.
        var known = new Player { ShopLevel = 20 };
        known.SetShopLevel(21, sent);
        Assert.Equal(0, known.GrownAt(15));
        Assert.Equal(sent, known.GrownAt(21));

        // SingleOrDefault throws if two such letters are there, so each call also checks against
        // duplicates.
        JsonTree? Invitation() => game.ReadLetters().SingleOrDefault(letter => letter["titles"]!.AsText() == "比赛邀请");
    }

    /// <summary>
    /// The numbers are a day on which the letter is not there yet and the day on which the player
    /// comes back. The first letter is missing on day 90, found on day 280 and gone on day 370.
    /// </summary>
    [Theory]
    [InlineData("一百天", 90, 280)]
    [InlineData("一周年", 300, 700)]
    public void A_letter_that_comes_once_waits_for_who_is_away_and_then_ends_for_good(string title, int left, int back)
    {
        game.Pass(left);
        Assert.Null(Find(title));
        game.Pass(back - left);
        long end = Find(title)!["etimes"]!.AsLong();
        // The ninety days count from the return, not from the day on which the letter was due.
        Assert.Equal(game.Now + (90 * 86400), end);
        game.Pass(89);
        // Reading it again 89 days later must not push the end further away.
        Assert.Equal(end, Find(title)!["etimes"]!.AsLong());
        game.Pass(1);
        Assert.Null(Find(title));
        game.Pass(200);
        Assert.Null(Find(title));
    }

    /// <summary>The game has forgotten a letter by its end. Offered again, it would pay twice.</summary>
    [Theory]
    [InlineData(150, true)]
    [InlineData(195, false)]
    public void A_letter_from_before_its_end_was_written_down_keeps_the_end_it_came_with(int day, bool stillWaits)
    {
        game.Pass(101);
        // Works out the end from the date of the letter and not from its own end, because this is
        // what the server must arrive at once the noted end is gone.
        long end = Find("一百天")!["times1"]!.AsLong() + (90 * 86400);
        // Removes the noted ends from the saved players, which leaves a save like one from before
        // they were written down.
        game.ForgetMember("players", "Players", "LettersUntil");
        game.Pass(day - 101);
        // The end lies around day 190, so the letter still waits on day 150 and is over on day
        // 195. It must not get ninety new days from the later look.
        Assert.Equal(stillWaits ? end : null, Find("一百天")?["etimes"]!.AsLong());
    }

    /// <summary>A cafe that was large before these letters were written would find all of them at once.</summary>
    [Fact]
    public void Letters_that_tell_a_story_come_one_a_day_and_in_their_order()
    {
        // The ids in the order in which the letters must come, which is not the order of the
        // numbers.
        int[] stories = [41, 71, 42, 72, 43, 44, 45, 46, 47, 48, 49, 50, 53, 51, 87, 52, 54];
        HashSet<int> seen = [];
        // A large cafe from the first day on: level 50, three cats and two recipes, so the
        // conditions are not what spreads the letters over the days.
        game.Post("index/Challenge/updateuserinfo.html",
            new { uid = game.Player, names = "", halltime = 50, cats = "2,50|5,50|4,50|", foods = "1,50|11,50|" });
        foreach (int story in stories)
        {
            Assert.Equal([story], NewStories());
            // A second look on the same day must bring no further story.
            Assert.Empty(NewStories());
            game.Pass(1);
        }

        // The two recipes and three cats in the text are the numbers of entries in foods and cats
        // that were posted above.
        Assert.Contains("18天，2张餐品配方，3只猫", Find("我们数了数")!["contents1"]!.AsText());

        // Add returns false for an id seen before, so each story is returned only once. The spread
        // runs the filter right away, which matters because the filter changes the set.
        List<int> NewStories() => [.. game.ReadLetters().Select(letter => letter["id"]!.AsInt())
            .Where(id => stories.Contains(id) && seen.Add(id))];
    }

    [Fact]
    public void A_letter_that_comes_again_has_something_new_to_say()
    {
        HashSet<string> read = [];
        for (int fortnight = 0; fortnight < 3; fortnight++)
            read.Add(ReadNews());

        // Equal texts would fall together in the set, so three entries mean three different
        // issues.
        Assert.Equal(3, read.Count);
    }

    /// <summary>The news tell a story over half a year. Once it has ended, it doesn't begin again.</summary>
    [Fact]
    public void A_story_in_letters_that_come_again_is_told_once()
    {
        // Sixty issues of 14 days make 840 days, long enough for the story to end and for other
        // issues to repeat.
        const int Fortnights = 60;
        List<string> read = [];
        for (int fortnight = 0; fortnight < Fortnights; fortnight++)
            read.Add(ReadNews());

        Assert.Single(read, text => text.Contains("办喜酒"));
        var again = read.CountBy(text => text).Where(text => text.Value > 1).ToList();
        // Some texts must come again, or the check below would have nothing to look at. Those that
        // belong to the story must not be among them.
        Assert.True(again.Count > 5);
        Assert.DoesNotContain(again, text => text.Key.Contains("路灯") || text.Key.Contains("电线杆"));
    }

    private string ReadNews()
    {
        // Time passes before reading, so each call meets the next issue. Find also looks into
        // letters that hold others, and it throws if two of them match.
        game.Pass(14);
        return Find("小镇商会半月报")!["contents1"]!.AsText();
    }

    /// <summary>A letter, or the one in which it lies with others.</summary>
    private JsonTree? Find(string title) => game.ReadLetters().SingleOrDefault(letter =>
        letter["titles"]!.AsText() == title || letter["contents1"]!.AsText().Contains($"【{title}】", StringComparison.Ordinal));

    [Fact]
    public void The_cats_write_to_a_player_who_has_missed_two_days()
    {
        game.Post("index/Challenge/updateuserinfo.html", new { uid = game.Player, names = "", halltime = 9 });
        // Each number is the time since the last look, because reading the letters counts as a
        // visit. Gaps of up to 2.1 days bring no letter from the cats, the 2.9 days below do.
        foreach (double days in (double[])[0, .9, 1, 1.1, 2.1])
        {
            game.Pass(days);
            Assert.Equal(0, LettersOfCats());
        }

        game.Pass(2.9);
        Assert.Equal(1, LettersOfCats());
        game.Pass(.5);
        Assert.Equal(1, LettersOfCats());
        game.Pass(2);
        // Neither a short pause nor two more days may bring a second letter or remove the first.
        Assert.Equal(1, LettersOfCats());

        // The cats' letters are told from others by what they bring.
        int LettersOfCats() => game.ReadLetters().Count(letter => letter["wpid"]!.AsText() == "12,10,1");
    }

    [Theory]
    [InlineData(50)]
    [InlineData(365)]
    public void Who_was_away_for_months_finds_the_next_story_and_all_other_letters_in_one(int days)
    {
        game.Pass(20);
        // Reading the ids here is also the last visit before the long absence, and whatever is not
        // among them later is new.
        string[] known = Ids();
        game.Post("index/Challenge/updateuserinfo.html", new { uid = game.Player, names = "", halltime = 20 });
        game.Pass(days);
        var late = game.ReadLetters().Where(letter => !known.Contains(letter["id"]!.AsText())).ToList();
        // Exactly two new letters, whether 50 days or a year have passed: the next story and the
        // one that holds all the others. The order by character code makes the comparison
        // independent of the machine's language.
        Assert.Equal(["一遍就够了", "你不在的这些日子"], late.Select(letter => letter["titles"]!.AsText()).Order(StringComparer.Ordinal));
        // Of the two, only the collected letter brings goods, so they tell it from the story.
        var letter = late.Single(letter => letter["wpid"]!.AsText().Length > 0);
        Assert.Contains("满月了", letter["contents1"]!.AsText());
        Assert.Contains("猫咪们的留言", letter["contents1"]!.AsText());
        // Cuts the amount off each reward, so "12,10,1" becomes "12,10". What remains names the
        // goods.
        string[] goods = [.. letter["wpid"]!.AsText().Split('|').Select(reward => reward[..reward.LastIndexOf(',')])];
        Assert.Contains("12,10", goods);
        // The same goods from several letters must be added up in one entry and not listed twice.
        Assert.Equal(goods.Distinct(), goods);

        // It stays one letter, and the next ones come singly.
        game.Pass(1);
        // The collected letter keeps its id on the next day. A new id would make the game take it
        // for another letter and its goods would be given again.
        Assert.Single(Ids(), id => id == letter["id"]!.AsText());
        Assert.Single(game.ReadLetters(), row => row["contents1"]!.AsText().Contains("满月了", StringComparison.Ordinal));

        string[] Ids() => [.. game.ReadLetters().Select(row => row["id"]!.AsText())];
    }

    /// <summary>Two looks within a few minutes are noted as one.</summary>
    [Fact]
    public void A_letter_that_was_read_right_after_the_last_noted_visit_is_not_sent_again_with_the_others()
    {
        const string Title = "六十天，六十杯";
        // A minute in days, the unit that Pass takes.
        const double Minute = 1 / 1440d;
        game.Pass(60 - Minute);
        // This look is the visit that gets noted. The letter appears two minutes later, too soon
        // to be noted as a visit of its own.
        Assert.Null(Find(Title));
        game.Pass(2 * Minute);
        string id = Find(Title)!["id"]!.AsText();
        game.Pass(40);
        // Inside a collected letter, Find would still see the title but return another id. The
        // same id shows that the letter stayed by itself.
        Assert.Equal(id, Find(Title)!["id"]!.AsText());
    }

    [Fact]
    public void Friends_write_by_themselves()
    {
        string[] friends = [.. game.PostForState("index/Friends/ftuijian.html", new { uid = game.Player, gk = 1 }).Items
            .Select(row => row["id"]!.AsText())];
        game.Post("index/Friends/applyfmany.html", new { uid = game.Player, fid = string.Join('|', friends) });
        // The friends get twelve days to accept and to write. At least one of their letters must
        // bring something.
        game.Pass(12);

        var letters = game.ReadLetters().Where(row => row["titles"]!.AsText().EndsWith("的来信", StringComparison.Ordinal)).ToList();
        Assert.NotEmpty(letters);
        Assert.Contains(letters, letter => letter["wpid"]!.AsText().Length > 0);
    }

    [Fact]
    public void The_match_fills_up_while_it_runs_and_ranks_who_plays()
    {
        // Goes on in half days until a match is running that began no more than a day ago, so
        // there is time to watch it fill up.
        while (game.Now < Round()["stime"]!.AsLong() || game.Now > Round()["stime"]!.AsLong() + 86400)
            game.Pass(.5);

        int number = Round()["id"]!.AsInt();
        var room = game.PostForState("index/Challenge/getrooms.html", new { uid = game.Player, num = number, duanwei = 2 });
        // A match is played on five boards, and none may occur twice.
        Assert.Equal(5, room["gk"]!.AsText().Split(',').Distinct().Count());
        int roomId = room["roomid"]!.AsInt();
        // The sum of all scores before the player has any, to be compared with that of the others
        // two days later.
        int first = Rank().Sum(row => row["allscore"]!.AsInt());

        game.Post("index/Challenge/updatescore.html",
            new { uid = game.Player, num = number, roomid = roomId, gk = 3, scores = 9000, cats = "5" });
        // A worse result on the same board. Neither the 9000 nor the cat that was played with it
        // may be replaced.
        game.Post("index/Challenge/updatescore.html",
            new { uid = game.Player, num = number, roomid = roomId, gk = 3, scores = 80, cats = "2" });
        game.Pass(2);
        game.Restart();

        Assert.Equal($"{game.Player}", Rank()[0]["uid"]!.AsText());
        Assert.Equal("9000", Rank()[0]["gk3score"]!.AsText());
        Assert.Equal("5", Rank()[0]["gk3cat"]!.AsText());
        // The first row is the player, so without it only scores that others have gained can raise
        // the sum.
        Assert.True(Rank().Skip(1).Sum(row => row["allscore"]!.AsInt()) > first);
        game.Pass(1);
        // The match is over now, and the server tells the following number with a start that is
        // still ahead.
        Assert.True(Round()["id"]!.AsInt() == number + 1 && Round()["stime"]!.AsLong() > game.Now);

        JsonTree Round() => game.PostForState("index/Challenge/gettimes.html", new { });

        List<JsonTree> Rank() =>
            [.. game.PostForState("index/Challenge/getuserlist.html", new { uid = game.Player, num = number, roomid = roomId }).Items];
    }

    /// <summary>The player here reaches on each board what others have reached who play like that.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    [InlineData(10)]
    public void Care_wins_the_match_about_every_second_time_and_haste_hardly_ever(int grade)
    {
        const int Rounds = 100;
        // The table holds, for each board, scores reached by careful and by hasty play, separated
        // by commas.
        var scores = ObjectJson.ReadTree(World.Current.Content.ReadText("Server/MatchScores")!)["datas"]!.Items
            .ToDictionary(row => row["Board"]!.AsText());
        // A fixed seed for each grade makes every run draw the same scores, so the limits below
        // don't fail by chance.
        var luck = new Random(grade);
        int careful = 0;
        int hasty = 0;
        for (int round = 1; round <= Rounds; round++)
        {
            var room = game.PostForState("index/Challenge/getrooms.html", new { uid = game.Player, num = round, duanwei = grade });
            string[] boards = room["gk"]!.AsText().Split(',');
            var rivals = game.PostForState("index/Challenge/getuserlist.html",
                new { uid = game.Player, num = round, roomid = room["roomid"]!.AsInt() }).Items.ToList();
            // Winning means here to have more than the fourth row of the list.
            int fourth = rivals[3]["allscore"]!.AsInt();
            if (boards.Sum(board => Play(board, "Careful")) > fourth)
                careful++;
            if (boards.Sum(board => Play(board, "Hasty")) > fourth)
                hasty++;
        }

        // With 100 rounds, careful play must win 33 to 66 times and hasty play at most 5 times.
        Assert.InRange(careful, Rounds / 3, Rounds * 2 / 3);
        Assert.InRange(hasty, 0, Rounds / 20);

        int Play(string board, string hand)
        {
            // Draws one of the listed scores at random. A round adds up one draw for each of its
            // boards.
            string[] reached = scores[board][hand]!.AsText().Split(',');
            return int.Parse(reached[luck.Next(reached.Length)]);
        }
    }

    [Fact]
    public void The_next_match_is_told_to_a_game_whose_clock_is_a_second_ahead()
    {
        var round = Round();
        // One second less than an hour after the end. A game that is a second ahead believes the
        // full hour is over, so it must already hear of the next match.
        game.Pass((round["etime"]!.AsLong() + 3599 - game.Now) / 86400.0);
        Assert.Equal(round["id"]!.AsInt() + 1, Round()["id"]!.AsInt());

        JsonTree Round() => game.PostForState("index/Challenge/gettimes.html", new { });
    }

    [Fact]
    public void Who_plays_finds_a_place_in_the_rankings()
    {
        var before = Rank(1);
        // Names travel encoded and are decoded again when the ranking is read.
        string name = Common.Radozu64Encode("小夏")!;
        game.Post("index/Challenge/updateuserinfo.html", new { uid = game.Player, names = name, storeing = 5_000_000, halltime = 9 });
        var after = Rank(1);

        // The player was not in the list before and takes no one's row.
        Assert.Equal(before.Count + 1, after.Count);
        Assert.Equal($"{game.Player}", after[0]["id"]!.AsText());
        Assert.Equal("小夏", Common.Radozu64Decode(after[0]["names"]!.AsText()));
        game.Pass(20);
        Assert.True(Rank(2)[0]["valuestr"]!.AsLong() > 0);
        // The level comes back as storelevel, although it was sent as halltime.
        Assert.Equal("9", game.PostForState("zodizi/Zazud/getrankingbyuid.html", new { uid = $"{game.Player}" })["storelevel"]!.AsText());

        JsonTree Rank(int kind) => game.PostForState("index/Challenge//getImgRanking.html", new { uid = game.Player, types = kind });
    }

    [Fact]
    public void Each_ranking_has_another_order_and_some_neighbours_are_close_to_the_player()
    {
        game.Post("index/Challenge/updateuserinfo.html", new
        {
            uid = game.Player,
            names = Common.Radozu64Encode("小夏"),
            storeing = 4000,
            golds = 3_000_000,
            catrating = 600,
            clerkrating = 5300,
            halltime = 20,
        });
        game.Pass(60);
        var rankings = Enumerable.Range(1, 4).Select(Rank).ToList();
        // If two rankings were sorted by the same value, they would share their first row and
        // fewer than four would remain.
        Assert.Equal(4, rankings.Select(ranking => ranking[0]).Distinct().Count());
        // At least 25 rows lie before the player and two after. Somebody missing from the list
        // would have the index -1 and fail, too.
        Assert.All(rankings, ranking => Assert.InRange(ranking.IndexOf($"{game.Player}"), 25, ranking.Count - 3));

        List<string> Rank(int kind) =>
            [.. game.PostForState("index/Challenge//getImgRanking.html", new { uid = game.Player, types = kind }).Items
                .Select(row => row["id"]!.AsText())];
    }

    /// <summary>After half a year all cafes have reached the last level, and the neighbours the hall's last day before long.</summary>
    [Fact]
    public void The_rankings_go_on_when_all_have_reached_the_end()
    {
        // Tells the server that the player's hall has reached day 330.
        ReadFriends(day: 330);
        game.Pass(400);
        string before = Best(1) + Best(2) + Best(3) + Best(4);
        game.Pass(7);
        foreach (int kind in (int[])[1, 2, 3, 4])
            Assert.DoesNotContain(Best(kind), before, StringComparison.Ordinal);

        string hall = game.PostForState("index/Friends/cityrank.html", new { uid = game.Player })[0]["ranks"]!.AsText();
        // The entries are id and day, separated by bars. The player and the neighbour 1001 are
        // both at 330, and the player comes first.
        Assert.StartsWith($"{game.Player},330|1001,330|", hall, StringComparison.Ordinal);

        string Best(int kind) =>
            game.PostForState("index/Challenge//getImgRanking.html", new { uid = game.Player, types = kind })[0].ToString();
    }

    /// <summary>
    /// With 300 clovers a claimed prize that may be chosen is kept, while an unknown or empty one
    /// is replaced by 15,21,1. With a single clover the claim changes nothing, and the smaller
    /// prize comes.
    /// </summary>
    [Theory]
    [InlineData(300, "15,22,1", "15,22,1|5,5,5")]
    [InlineData(300, "8,57,1", "8,57,1|5,5,5")]
    [InlineData(300, "5,1,99999", "15,21,1|5,5,5")]
    [InlineData(300, "", "15,21,1|5,5,5")]
    [InlineData(1, "15,22,1", "5,1,30|5,5,1")]
    public void A_settled_ranking_mails_its_prize_under_one_id(int clovers, string claimed, string prize)
    {
        var round = game.PostForState("zodizi/Zazud/getitemactivity_formal.html", new { uid = game.Player });
        game.Pass(((round["ktime"]!.AsLong() - game.Now) / 86400.0) + 15);
        Report(clovers);
        // While the round is still running there is no prize letter, although the clovers have
        // been reported.
        Assert.Empty(Prizes());
        game.Pass(7);
        // This report comes after the round and must not change its prize. A single clover still
        // gets the small one.
        Report(200);
        Assert.Equal(prize, Assert.Single(Prizes()).Rewards);
        var first = Prizes();
        game.Pass(30);
        game.Restart();
        // Id and rewards are compared together, and both must be the same after a month and a
        // restart. Under another id the game would take the prize as a new letter.
        Assert.Equal(first, Prizes());

        void Report(int counts) =>
            game.Post("zodizi/Zazud/setgameitemlist_formal1.html", new { uid = game.Player, counts, wpid = claimed });

        // The prize letters are found by a character in their title.
        List<(string Id, string Rewards)> Prizes() => [.. game.ReadLetters()
            .Where(mail => mail["titles"]!.AsText().Contains('榜')).Select(mail => (mail["id"]!.AsText(), mail["wpid"]!.AsText()))];
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(5, true)]
    public void Only_who_took_part_hears_of_a_round_that_is_over(int clovers, bool hears)
    {
        game.Pass(((Round()["ktime"]!.AsLong() - game.Now) / 86400.0) + 15);
        game.Post("zodizi/Zazud/setgameitemlist_formal1.html", new { uid = game.Player, counts = clovers, wpid = "" });
        game.Pass(7);
        // Whoever reported clovers is still told of the round that has ended. With none, the
        // server names a round whose end is yet to come.
        Assert.Equal(hears, Round()["jtime"]!.AsLong() <= game.Now);

        JsonTree Round() => game.PostForState("zodizi/Zazud/getitemactivity_formal.html", new { uid = game.Player });
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(60, 12)]
    [InlineData(330, 35)]
    public void The_hall_shows_the_level_of_its_own_shop(int day, int level)
    {
        // Reading the friends tells the server the day of the hall, and the level on the player's
        // card must follow from it.
        ReadFriends(day);
        string cards = game.Post("index/Guser/reqFriendsInfo.html", new { ids = $"{game.Player}" })["friends_list"]!.AsText();
        // The cards are JSON written as text inside the answer, so they are read a second time.
        Assert.Equal(level, Assert.Single(ObjectJson.ReadTree(cards).Items)["shopLevel"]!.AsInt());
    }

    [Fact]
    public void Activities_come_round_and_count_anew()
    {
        game.Post("zodizi/Zazud/setuserloves.html", new { uid = $"{game.Player}", loves = 30 });
        game.Post("zodizi/Zazud/setuserloves.html", new { uid = $"{game.Player}", loves = 50 });
        var first = Love();
        // Each report tells the whole number and not what was added, so 30 and then 50 give 50 and
        // not 80.
        Assert.Equal(50, first["uidcounts"]!.AsInt());
        var ranking = game.PostForState("zodizi/Zazud/getuserloves.html", new { uid = $"{game.Player}" });
        Assert.Equal("50", ranking.Items[^1]["loves"]!.AsText());
        game.Pass(14);

        var next = Love();
        Assert.Equal(14 * 86400, next["stimes"]!.AsLong() - first["stimes"]!.AsLong());
        // The next round starts exactly 14 days after the last one, and the points from before
        // don't carry over.
        Assert.Equal(0, next["uidcounts"]!.AsInt());

        JsonTree Love() => game.PostForState("zodizi/Zazud/getuserlovesbyuid_formal.html", new { uid = game.Player });
    }

    [Theory]
    [InlineData("getgamequarter.html", "stime", "etime")]
    [InlineData("getuserlovesbyuid_formal.html", "stimes", "etimes")]
    public void What_has_ended_tells_when_it_begins_again(string request, string begin, string end)
    {
        int waiting = 0;
        for (int day = 0; day < 21; day++, game.Pass(1))
        {
            var round = game.PostForState("zodizi/Zazud/" + request, new { uid = game.Player });
            long now = ServerTime();
            // Whatever day is asked about, the end lies ahead. A round that is over must not be
            // told any more.
            Assert.True(round[end]!.AsLong() > now);
            waiting += round[begin]!.AsLong() > now ? 1 : 0;
        }

        // Within the three weeks there must be at least one day of waiting and one day of running,
        // so both cases have been seen.
        Assert.InRange(waiting, 1, 20);
    }

    /// <param name="day">The day of the hall that the player is at.</param>
    private List<string> ReadFriends(int day = 1)
    {
        // The request also carries the day of the hall, so a call changes what the server knows.
        // Some tests call it only for that, and without an argument it tells day 1.
        string friends = game.Post("index/Guser/reqFlistWithInfo.html", new { id = $"{game.Player}", day })["friends_list"]!.AsText();
        return [.. ObjectJson.ReadTree(friends).Items.Select(friend => friend["id"]!.AsText())];
    }

    private string[] Inbox(string kind) =>
        Split(game.PostForState("index/Friends/flist.html", new { uid = game.Player })[0][kind]!, '|');

    /// <summary>
    /// Leaves out empty parts, so an empty text gives an empty array and not one empty entry. The
    /// checks for an empty inbox rely on that.
    /// </summary>
    private static string[] Split(JsonTree text, char between) => text.AsText().Split(between, StringSplitOptions.RemoveEmptyEntries);

    private (string Friend, string Level) FindHelp() =>
        game.PostForState("index/Friends/helpsuccesslist.html", new { uid = game.Player }).Items.FirstOrDefault() is { } help
            ? (help["helpid"]!.AsText(), help["helpgk"]!.AsText())
            : ("", "");

    /// <summary>
    /// Asks the server anew on each call, as the tests compare its time with that of the machine.
    /// </summary>
    private long ServerTime() => game.PostForState("zodizi/Zazud/getgamequarter.html", new { uid = game.Player })["times"]!.AsLong();
}
