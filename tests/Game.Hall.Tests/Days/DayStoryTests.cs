/*
 * Plays days from plan to settlement and checks which stories are told, in what order and how the
 * noted progress moves on. PlayDay is the step of the long runs: it sets level and day, plans with
 * Business.CheckDayBegin, raises the likes of those who ordered, then calls
 * Business.SettleVisitInfo. The base constructor runs before each case, so each one starts from
 * the same made player. The shorter tests call single rules and look at Records.ChapterData, which
 * they and the planner share.
 */
using GameRuleSpace;
using static GameRule;

namespace Game.Tests.Hall;

public sealed class DayStoryTests : DayStage
{
    [Fact]
    public void Somebody_comes_only_to_tell_a_story_and_the_next_day_knows_it()
    {
        // Both are read before the day is planned, because settling moves the line on to its next
        // story.
        string line = GameRule_VisitCustomer._GetNextUntriggeredStoryRole()[0];
        string first = GameRule_VisitCustomer._GetNextLineStory(line)!.id;
        var visit = Business.CheckDayBegin(1);
        // The teller is looked for in the last place; customers, orders and zodiziLvs run
        // parallel, so the last entry of each belongs to the same guest.
        var guest = visit.customers[^1];
        Assert.Equal(line, guest.role!.id);
        Assert.Equal(first, Assert.Single(guest.stories!).id);
        Assert.Equal("0", visit.zodiziLvs.Split(' ')[^1]);
        Assert.Null(visit.orders[^1]);

        Business.SettleVisitInfo();
        // The line has moved on by one link: its next story now names the told one as its
        // predecessor.
        Assert.Equal(first, GameRule_VisitCustomer._GetNextLineStory(line)!.pre_story);
        Assert.Contains("allStory#", Records.ChapterData!.currentDayStoryData, StringComparison.Ordinal);
        // Settling has left an allStory# entry, and the plan made after it has an order in every
        // place, so nobody comes only to talk.
        Assert.DoesNotContain(Business.CheckDayBegin(1).orders, order => order == null);
    }

    [Theory]
    [InlineData(1, 10, 156, 224)]
    [InlineData(2, 10, 156, 224)]
    [InlineData(3, 5, 165, 330)] // half of the cups are spoiled
    public void Good_service_opens_stories_up_to_the_second_hundred_days_and_none_is_lost(int seed, int like, int earliest, int latest)
    {
        const int onlyTells = 2;
        World.Seed(seed);
        // Zero stands for no story yet, which can't be mistaken for a day since the loop begins at
        // 6.
        int first = 0, last = 0;
        List<string> orders = [];
        for (int day = 6; day <= 330; day++)
        {
            var visit = PlayDay(day, like);
            // OfType drops the null orders, so guests who only tell a story don't count in the
            // shares checked at the end.
            orders.AddRange(visit.orders.OfType<CustomerManager.OrderOfZodizi>().Select(order => order.customerID));
            foreach (var (place, guest) in visit.customers.Index())
            {
                // The pattern also skips a missing list, an empty one and one whose first entry is
                // null.
                if (guest.stories is not [{ } story, ..])
                    continue;

                first = first == 0 ? day : first;
                last = day;
                if (story.trigger_type == onlyTells)
                    Assert.True(visit.orders[place] == null, $"On day {day} nobody hears what the teller of {story.id} orders");
            }
        }

        // Nothing may be left to tell by day 330; last then holds the day on which the final story
        // was brought, and must lie in the window of the case.
        Assert.Empty(GameRule_VisitCustomer._GetNextLinesStories());
        Assert.Equal(12, Records.ChapterData!.triggeredRoles.Count);
        Assert.InRange(last, earliest, latest);

        // Achievements ask for so many tellers and stories.
        ClientDefine.AchievementType[] achievements =
            [ClientDefine.AchievementType.Customer_Unlocked, ClientDefine.AchievementType.Story_Unlocked];
        // The last row of each achievement has to be within reach: its param1 may be no higher
        // than the value the played days have led to.
        Assert.All(achievements, type => Assert.InRange(
            Records.AchievementDicData[(int)type][^1].param1, 1, GameRule.Task.GetTaskCurrentValueByType(type, new(), "")));

        // A task asks to read one again.
        Assert.InRange(first, 6, Records.LevelTaskData!.datas.Single(row => row.content.Contains("重温")).level_unlockDay);

        // No guest may place more than 8 percent of the orders: of 1000, that would be 80.
        const double mostOfOne = .08;
        Assert.All(orders.CountBy(guest => guest), guest => Assert.InRange(guest.Value, 1, mostOfOne * orders.Count));
    }

    [Fact]
    public void A_line_that_has_begun_is_told_to_its_end_though_nobody_likes_the_shop()
    {
        // Noting the first story of a line makes it count as begun. The 120 days that follow add 0
        // to the likes, so the lines must end without any gain in liking.
        foreach (var (role, line) in Records.StoryLines.ToList())
            ClientDefineFunction.AddTriggerStory(Records.ChapterData!, role, line[0]);

        for (int day = 60; day < 180; day++)
            PlayDay(day, like: 0);

        Assert.Empty(GameRule_VisitCustomer._GetNextLinesStories());
    }

    [Fact]
    public void A_message_that_wasnt_read_holds_its_line_back()
    {
        var next = GameRule_VisitCustomer._GetNextLineStory("B01")!;
        ClientDefineFunction.SaveTriggerdStory(Records.ChapterData!, "B01", new() { id = next.id, showPositionType = 1 });
        // Though it is noted as triggered, the same story is still given as the next one.
        Assert.Equal(next.id, GameRule_VisitCustomer._GetNextLineStory("B01")!.id);
        // The two conditions differ only in the number after B01: 5 isn't reached here, while 0 is
        // met, and the A01 without a number doesn't stand in the way.
        Assert.False(GameRule_VisitCustomer._IsMatchStoryTriggerCondition_likable(new() { likability = "B01:5,A01" }));
        Assert.True(GameRule_VisitCustomer._IsMatchStoryTriggerCondition_likable(new() { likability = "B01:0,A01" }));
    }

    // Plans a day and wins it. Who has ordered likes the shop better afterwards.
    private static VisitInfo PlayDay(int day, int like)
    {
        Learn(Business.GetShopLevelByDay(day));
        // CheckDayBegin gets the same argument on every day, so the day itself reaches it through
        // the player and must be set before the call.
        Player.day_progress = day;
        var visit = Business.CheckDayBegin(1);
        var likes = KVX.ResourceManager.GameStore.GetAppearedNormalCustomers()
            .ToDictionary(guest => guest.customerId, guest => guest.likeValue);
        // A place with a null order earns nothing. A guest without an entry starts from 0, and
        // goodwillLimit is the ceiling: with a limit of 100, 95 and 10 make 100.
        foreach (var guest in visit.customers.Where((_, place) => visit.orders[place] != null))
            likes[guest.role!.id] = Math.Min(guest.role.goodwillLimit, likes.GetValueOrDefault(guest.role.id) + like);

        // The file is written as a whole, so the unchanged likes have to be handed over along with
        // the raised ones.
        SetLikes(likes.Select(guest => (guest.Key, guest.Value)));
        Business.SettleVisitInfo();
        return visit;
    }

    /// <summary>
    /// Entries are a name and a number joined by #. With no story told, allStory#2 becomes
    /// allStory#1 and allStory#1 drops out, while a 100 stays. A told story puts in allStory with 1
    /// or 2, and A03 still goes from 5 to 4.
    /// </summary>
    [Theory]
    [InlineData("allStory#2,B06#100", "", "^allStory#1,B06#100$")]
    [InlineData("allStory#1,B06#100", "", "^B06#100$")]
    [InlineData("B01#100,A03#5", "B0107B", "^B02#100,allStory#[12],A03#4$")]
    [InlineData("A03#100", "B0608", "^B06#100,allStory#[12]$")]
    public void A_story_keeps_others_away_for_a_while(string data, string story, string next) =>
        Assert.Matches(next, CustomerManager.Instance.ChangeOfCustomers(data, story));

    [Fact]
    public void A_role_waits_as_long_again()
    {
        GameRule.Common.SaveRoleNextVisitTime("B01", "3:-2");
        Assert.True(GameRule.Common.CorrectRoleNextVisitTime("B01"));
        // Reading the data again makes sure that the corrected time was saved and not only changed
        // in memory.
        Records.LoadChapterData();
        Assert.Equal("40:2", Records.ChapterData!.triggeredRoles.Find(role => role.id == "B01")!.nextVisitTime);
        Assert.Equal("39:4", GameRule.Common.GenerateNextVisitBeginTime("4", 0));
        // A second number of 0 is used up and leaves an empty time; a negative one is kept as it
        // is, only without the blanks around it.
        Assert.Equal("", GameRule.Common.MinusRoleNextVisitTime("3:0"));
        Assert.Equal("3:-2", GameRule.Common.MinusRoleNextVisitTime(" 3:-2 "));
        Assert.False(GameRule.Common.CorrectRoleNextVisitTime("nobody"));
    }

    [Fact]
    public void The_earlier_days_sent_messages_after_a_story_and_changed_its_roles()
    {
        Records.LoadCommunicationData();
        var told = GameRule_VisitCustomer._GetNextLineStory("A01")!;
        var message = Records.StoryEditData!.datas.Find(story => story.story_line_is == "B01" && story.HasPreStory())!;
        // One role has a status after the colon and the other has none: B02 ends with status 2,
        // and B06 isn't noted at all.
        told.custom_status = "B02:2,B06";
        message.show_position = 1;
        // This link makes the message follow the told story, so that settling the visit sends it
        // on to D05.
        message.pre_story = told.id;
        message.role_is = "A01:0,B01:0";
        message.role_contains = "D05:1";
        // Settle takes no arguments; the visit and the branch A0199 must be in the cache before it
        // is called.
        Records.GameCache!.SaveDayVisit(new() { customers = [new() { role = new() { id = "A01" }, stories = [told] }] }, 1);
        Records.GameCache.SaveTriggerStory(new() { storyId = told.id, trigerCustomer = "A01" }, "A0199");

        GameRule_VisitCustomer.Settle();
        var roles = Records.ChapterData!.triggeredRoles;
        Assert.Equal("A0199", Told("A01", told.id)!.branchStoryId);
        Assert.Equal(2, roles.Find(role => role.id == "B02")!.roleChangeStatus);
        Assert.Null(roles.Find(role => role.id == "B06"));
        Assert.True(Told("D05", message.id)!.isNew);
        Assert.Contains(Records.CommunicationData!, friend => friend.id == "A01");

        // Gives null when the role has no note of the story, so the callers' next access fails the
        // test in that case.
        ClientDefine.Store.TriggeredStory? Told(string role, string story) =>
            ClientDefineFunction.ReadTriggerdStories(Records.ChapterData!, role).Find(noted => noted.id == story);
    }
}
