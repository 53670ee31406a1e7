/*
 * Checks the planners that follow schedules or laid down visitors, and the pools and drinks they
 * choose from. The day isn't an argument of these planners but comes from Player.day_progress, so
 * each test sets it before planning. Where a test changes schedule rows, it loads them first and
 * edits the loaded list. Tell writes a visitor and the first story as one text, such as "A05
 * A0501B", which makes tellers easy to compare; AssertServed checks that the parallel lists of a
 * plan agree.
 */
using static GameRuleSpace.GameRule_VisitCustomer;

namespace Game.Tests.Hall;

/// <summary>The days as they were planned by the schedules.</summary>
public sealed class EarlierPlanTests : DayStage
{
    [Theory]
    [InlineData(2, "A05 A0501B")]
    [InlineData(15, "B01 B0102B")]
    [InlineData(16, "")]
    public void The_schedule_sends_who_has_a_story_and_passersby_fill_the_day(int day, string teller)
    {
        Player.day_progress = day;
        int others = Calculate(7, out var visitors, null);
        Assert.Equal(7, visitors.Count);
        // The returned number counts those who come without a story: one teller among seven leaves
        // 6, and a day without a teller leaves 7.
        Assert.Equal(teller.Length > 0 ? 6 : 7, others);
        Assert.Equal(7, visitors.Select(visitor => visitor.role!.id).Distinct().Count());
        Assert.Equal(teller, string.Join(' ', visitors.Where(visitor => visitor.stories!.Count > 0).Select(Tell)));
        Assert.DoesNotContain(visitors, visitor => visitor.role!.id[0] == 'T');
    }

    [Theory]
    [InlineData(17, false)]
    [InlineData(18, true)]
    public void Who_has_told_everything_passes_by_after_some_days(int day, bool passesBy)
    {
        // 唐果 ends on day 14. Before there is a row for the next day, nobody is known to have told anything.
        Records.LoadSchedule();
        // Only a day without a row gets one. Inserting at 7 needs at least seven rows and throws
        // if there are fewer.
        if (!Records.ScheduleEditData!.datas.Exists(row => row.day == day))
            Records.ScheduleEditData.datas.Insert(7, new() { id = $"{day}", day = day });

        Player.day_progress = day;
        _FilterPasserbyRole3(out var pool, out _);
        // With the last story on day 14, day 17 is still too early, and day 18 is the first on
        // which A05 is in the pool.
        Assert.Equal(passesBy, pool.Exists(role => role.id == "A05"));
    }

    [Fact]
    public void Each_line_goes_on_by_a_story_a_day_until_it_ends()
    {
        Learn(33);
        List<string> told = [];
        for (int day = 40; day < 47; day++)
        {
            Player.day_progress = day;
            var visit = CalculateVisitInfo4(true, null);
            var tellers = visit.customers.Where(visitor => visitor.stories!.Count > 0).Select(Tell).ToList();
            told.AddRange(tellers);

            // A lost day is planned again, and has the same stories.
            Calculate4(false, 3, null, out var again);
            // Only the set of stories has to be the same, not the order of the visitors, so both
            // sides are sorted.
            Assert.Equal(tellers.Order(), again.Where(visitor => visitor.stories!.Count > 0).Select(Tell).Order());
            // Three passersby are expected beside the tellers, so a day with five tellers has
            // eight visitors.
            AssertServed(visit, tellers.Count + 3);
        }

        // 46 in all and 46 different ones: no story comes twice, though each day was also planned
        // a second time.
        Assert.Equal(46, told.Count);
        Assert.Equal(46, told.Distinct().Count());
        // The pool is filtered by what was saved, so the chapter data is read anew first.
        Records.LoadChapterData();
        _FilterPasserbyRole4(out var pool, out _);
        Assert.True(pool.Exists(role => role.id == "A05"));
        Assert.False(pool.Exists(role => role.id == "B06"));
    }

    [Fact]
    public void Those_who_share_a_story_come_together_and_first()
    {
        var shared = Records.StoryEditData!.datas.Find(story => story.id == "B0706B")!;
        // The story gets four roles, but the schedule row below sends only B07 and B06; P02 has to
        // be added from this list.
        shared.role_contains = "B07:1,B06:1,P02:1,D05:1";
        Records.LoadSchedule();
        // Put first, the shared story goes ahead of the one that the day already has. The row
        // names it without the B at the end of the id in the story table.
        Records.ScheduleEditData!.datas.Find(row => row.day == 15)!.stories
            .Insert(0, new() { roleIds = ["B07", "B06"], storyId = "B0706" });
        Player.day_progress = 15;
        // Seven places less the three who share the story leave 4. D05 is also in role_contains,
        // yet isn't among the first three.
        Assert.Equal(4, Calculate(7, out var visitors, null));
        Assert.Equal(["B07", "B06", "P02"], visitors.Take(3).Select(visitor => visitor.role!.id));
        Assert.Equal(7, visitors.Select(visitor => visitor.role!.id).Distinct().Count());
    }

    [Fact]
    public void The_visitors_that_are_laid_down_bring_the_stories_of_their_day()
    {
        Player.day_progress = 15;
        var visit = CalculateVisitInfo5();
        var laidDown = Records.LoadFixVisitor(15).roles;
        // The sequences are compared in order, so the plan has to keep the order of the rows as
        // well as their roles.
        Assert.Equal(laidDown.Select(row => row.roleId), visit.customers.Select(visitor => visitor.role!.id));
        Assert.Equal(string.Join(' ', laidDown.Select(row => row.zodiziLevel)), visit.zodiziLvs);
        Assert.Equal("B01 B0102B", Tell(Assert.Single(visit.customers, visitor => visitor.stories!.Count > 0)));
        Assert.Empty(CalculateCustomers5(["A01"], []));
    }

    [Fact]
    public void The_messages_of_a_days_schedule_reach_whom_they_are_for()
    {
        Records.LoadSchedule5();
        Records.LoadCommunicationData();
        var message = Records.StoryEditData!.datas.Find(story => story.id == "A0112")!;
        message.show_position = 1;
        message.role_is = "A01:0";
        message.role_contains = "D05:1";
        var row = Records.ScheduleBlockData5!.Values.SelectMany(line => line.datas).First();
        // The rule works on the day before the current one, so the row is found only if the day is
        // one further.
        Player.day_progress = row.day + 1; // a day is settled after it is over
        row.otherStory = new() { roleIds = ["A01"], storyId = message.id };
        _CheckVisitorMessageAndDiscoveryStory5();
        // What the rule has noted is read back from the saved data before it is checked.
        Records.LoadChapterData();
        var reached = Records.ChapterData!.triggeredRoles.FindAll(role => role.triggeredStories.Exists(story => story.id == message.id));
        // A01 is reached through role_is and D05 through role_contains; nobody else may have the
        // message.
        Assert.Equal(["A01", "D05"], reached.Select(role => role.id).Order());
    }

    [Theory]
    [InlineData(10, "4 5 6 2 3", 1, 1)]
    [InlineData(31, "2 3 2 3 2", 2, 3)]
    public void Some_passersby_get_a_special_drink_in_a_large_cup(int day, string levels, int least, int most)
    {
        // Everybody starts with drink 111, so a place whose drink is no longer 111 is one that got
        // a special drink.
        List<(bool, string)> chosen = [.. Enumerable.Repeat((true, "111"), 5)];
        var cups = _GetUnlockedSpecialZodizi(levels, day, ["114", "115", "116", "117"], chosen);
        var served = Enumerable.Range(0, 5).Where(i => chosen[i].Item2 != "111").ToList();
        Assert.InRange(served.Count, least, most);
        // No special drink is given out twice on the same day.
        Assert.Equal(served.Count, served.Select(i => chosen[i].Item2).Distinct().Count());

        // The middle one of the large cups is served first; small ones grow to the least large one.
        if (day == 10)
        {
            // In "4 5 6 2 3" the large cups are at places 0, 1 and 2, so the middle one is place
            // 1. They are large enough already, and the levels stay as they were.
            Assert.Equal(1, served[0]);
            Assert.Equal(levels, string.Join(' ', cups));
        }
        else
            Assert.All(served, i => Assert.Equal("4", cups[i]));
    }

    [Fact]
    public void A_story_has_its_own_drink_and_a_role_its_favourite()
    {
        VisitCustomerInfo[] visitors = [new() { role = Role("A01"), stories = [new() { zodizi_type = " 133 " }] },
            new() { role = Role("A01") },
            new() { role = new() { like_addition_drink = "" } }, new() { role = Role("D01") }, new() { role = Role("D02") }];
        string levels = "2 2 2 2 2";
        // With only 111 and 1114 left in the table, the last two visitors can get nothing else,
        // though which of them gets which is open.
        Records.ZodiziEditData!.datas.RemoveAll(drink => drink.material is not ("111" or "1114"));
        Player.shopLevel = 99;
        string[] drinks = GetZodiziKind2([.. visitors], 5, ref levels).Split(' ');
        // The drink of the story comes first, without its blanks; then the favourite of A01; an
        // empty favourite gives 0. Neither 133 nor 112 is in the table any more, so they don't
        // depend on it.
        Assert.Equal(["133", "112", "0"], drinks[..3]);
        Assert.Equal(["111", "1114"], drinks[3..].Order());
        Assert.Equal(4, GetZodiziKind(1, [.. visitors], 5, ref levels).Split(' ').Length);
    }

    private static ClientDefine.Editor.RoleEditorProperty Role(string id) => Records.RoleEditData!.datas.Find(role => role.id == id)!;

    /// <summary>
    /// Reads the first story without a check, so callers must leave out visitors whose list is
    /// empty.
    /// </summary>
    private static string Tell(VisitCustomerInfo visitor) => $"{visitor.role!.id} {visitor.stories![0].id}";

    private static void AssertServed(VisitInfo visit, int count)
    {
        Assert.Equal(count, visit.customers.Count);
        // A blank at either end would count as one more entry, so it is trimmed off before the
        // split.
        Assert.Equal(count, visit.zodiziLvs.Trim().Split(' ').Length);
        Assert.Equal(count, visit.zodiziKinds.Split(' ').Length);
        Assert.Equal(count, visit.waitingTimes.Split(' ').Length);
        Assert.All(visit.zodiziKinds.Split(' '), kind => Assert.Contains(Records.ZodiziEditData!.datas, drink => drink.material == kind));
    }
}
