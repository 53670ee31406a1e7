/*
 * Checks the planners that choose storytellers and passersby from pools of roles, step by step and
 * over a run of 200 days. _FilterGameRole fills the pools, the two ways of _SelectStoryCustomers
 * pick from them, and _CheckStoryUnitLine and its second way send whole lines. Progress lies in
 * Records.ChapterData: Told notes a story there, and the next search for an untold one goes by it.
 * Tests that depend on saved progress load the chapter data again before they go on.
 */
using ClientDefine.Editor;
using static GameRuleSpace.GameRule_VisitCustomer;

namespace Game.Tests.Hall;

/// <summary>The days as they were planned before there was a schedule.</summary>
public sealed class FirstPlanTests : DayStage
{
    /// <summary>
    /// The planners add to these two lists. The first is emptied before each planned day, while the
    /// second is kept over the days.
    /// </summary>
    private readonly List<string> expected = [], expectedPassersby = [];
    private List<RoleEditorProperty> storyPool = [], passersby = [];

    /// <summary>
    /// Everybody likes the shop as much as they can, so no story has to wait for a better liking.
    /// </summary>
    public FirstPlanTests() => SetLikes(Records.RoleEditData!.datas.Select(role => (role.id, role.goodwillLimit)));

    [Fact]
    public void Every_role_lies_in_one_pool()
    {
        ClientDefineFunction.AddTriggerRole(Records.ChapterData!, "A02");
        // The first entry is A02 only because no other role has been noted before it.
        Records.ChapterData!.triggeredRoles[0].roleChangeStatus = 2;
        Role("A03").chapter_no_array = "2,3";
        List<string> wanted = ["A01", "A02", "D01", "P01", "nobody"];
        _FilterGameRole(wanted, ["A04", "D02"], out storyPool, out passersby, out var stories, out var others);
        // A02 has a changed status, A03 belongs to other chapters and A04 is in the list of those
        // kept out, so none of them is here.
        Assert.Equal("A01 A05 A07 A08 A09 B01 B02 B06 B07", Ids(storyPool));
        Assert.Equal("A01", string.Join(' ', stories));
        Assert.Equal("A02 D01", string.Join(' ', others));
        // Roles that were recognised are taken out of wanted, P01 too, though it goes to neither
        // of the two lists; only the unknown name is left.
        Assert.Equal("nobody", string.Join(' ', wanted));
        Assert.StartsWith("A02 D01 D03", Ids(passersby));
    }

    [Theory]
    [InlineData("", -1)]
    [InlineData("40:2", -1)]
    [InlineData("30:-2", 0)]
    [InlineData("38:3", 1)]
    [InlineData("38:2", 2)]
    [InlineData("38:1", 3)]
    public void A_role_comes_when_its_time_is_there_and_that_is_noted_once(string time, int code)
    {
        // Codes 2 and 3 make a role come, 0 and 1 keep it away, and -1 does neither. With the same
        // 38, a smaller second number gives a higher code: 3, 2 and 1 give 1, 2 and 3.
        Assert.Equal(code, _GetVisitTimeCode(time));
        GameRule.Common.SaveRoleNextVisitTime("A01", time);
        // The rule is handed null and has to make the list itself; the second call gets the list
        // that is already filled.
        List<string>? wanted = null;
        _CheckMustCustomers(ref wanted, out var barred);
        Assert.Equal(code >= 2, wanted!.Contains("A01"));
        Assert.Equal(code is 0 or 1, barred.Contains("A01"));
        Records.LoadChapterData();
        _CheckMustCustomers(ref wanted, out barred);
        // The second call mustn't enter A01 again, so a role that comes is still in the list just
        // once.
        Assert.Equal(code >= 2 ? 1 : 0, wanted!.Count);
        Assert.Equal(code is 0 or 1, barred.Contains("A01"));
    }

    [Fact]
    public void Only_times_that_were_missed_are_forgotten()
    {
        string[] times = ["38:1", "38:2", "38:3"];
        for (int i = 0; i < times.Length; i++)
            GameRule.Common.SaveRoleNextVisitTime($"A0{i + 1}", times[i]);

        _ClearTriggerRoleVisitTime();
        Records.LoadChapterData();
        // Sorting by id brings back the order in which the times were given out: A01 has lost
        // 38:1, and the other two keep theirs.
        Assert.Equal(["", "38:2", "38:3"],
            Records.ChapterData!.triggeredRoles.OrderBy(role => role.id, StringComparer.Ordinal).Select(role => role.nextVisitTime));
    }

    [Fact]
    public void Two_to_four_come_with_the_next_story_of_their_own()
    {
        _FilterGameRole(["B01"], [], out storyPool, out passersby, out var stories, out _);
        int number = _SelectStoryCustomers(storyPool, stories, out var selected, out var specials);
        Assert.InRange(number, 2, 4);
        Assert.Equal(number, selected.Count);
        // B01 was asked for, so it comes before those who were picked to fill up.
        Assert.Equal("B01", selected[0].role!.id);
        Assert.Equal("B0101B", selected[0].stories![0].id);
        Assert.Empty(specials);
        Assert.Equal(number, selected.Select(visitor => visitor.role!.id).Distinct().Count());
        // Choosing takes nobody out of the pool; it still has all 12.
        Assert.Equal(12, storyPool.Count);
        // B01 is put among the passersby on purpose, so that its absence afterwards shows that the
        // filter removed it.
        passersby.Add(selected[0].role!);
        _RefilterPassbyRole([], selected, specials, passersby);
        Assert.DoesNotContain("B01", Ids(passersby), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_one_story_with_several_roles_is_given_out(bool isSecondWay)
    {
        // With this story told, the next one of B07 is B0706B, which is then given three roles.
        Told("B07", "B0705B");
        var next = Records.StoryEditData!.datas.Find(story => story.id == "B0706B")!;
        next.story_line_is = "B07";
        next.role_contains = "B07:1,B06:1,P02:1";
        // B07 and B06 are in the pool and come as storytellers; P02 isn't and comes as a special
        // guest.
        Assert.Equal(["B07 B06", "P02"], Choose());
        Assert.Equal(1, multiRoleStoryCounter);
        Assert.StartsWith("B07", Choose()[0], StringComparison.Ordinal);
        // The counter is shared by the calls and already at 1, so the second choice brings no
        // special guest and doesn't raise it.
        Assert.Equal("", Choose()[1]);
        Assert.Equal(1, multiRoleStoryCounter);

        string[] Choose()
        {
            List<RoleEditorProperty> pool = [Role("B07"), Role("B06")];
            List<VisitCustomerInfo> selected, specials;
            if (isSecondWay)
                _SelectStoryCustomers2(pool, ["B07", "B06"], out selected, out specials);
            else
                _SelectStoryCustomers(pool, ["B07"], out selected, out specials);

            return [Ids(selected.Select(visitor => visitor.role!)), Ids(specials.Select(visitor => visitor.role!))];
        }
    }

    [Fact]
    public void A_line_that_has_ended_doesnt_begin_anew_for_the_other_keeper()
    {
        Assert.Equal("A0501B", _FindRoleUntriggerStory("A05")!.id);
        Told("A05", "A0501B");
        // After A0501B the search goes on to A0503B, and once that is told too it finds nothing.
        Assert.Equal("A0503B", _FindRoleUntriggerStory("A05")!.id);
        Told("A05", "A0503B");
        Assert.Null(_FindRoleUntriggerStory("A05"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_lines_tell_all_units_and_a_lost_day_skips_none(bool isSecondWay)
    {
        List<string> told = [];
        for (int day = 0; day < 200; day++)
        {
            // Both pools are made anew for each day, so only the noted progress carries over from
            // one day to the next.
            storyPool = [.. Records.RoleEditData!.datas.Where(role => role.role_type == 0)];
            passersby = [];
            expected.Clear();

            if (isSecondWay)
                _CheckStoryUnitLine2(storyPool, passersby, expected, expectedPassersby);
            else
                _CheckStoryUnitLine(storyPool, passersby, expected, expectedPassersby);

            // The second way also sends those who only have a part in a story.
            Assert.InRange(expected.Count, 0, isSecondWay ? 3 : 2);
            Assert.DoesNotContain(passersby, role => expected.Contains(role.id));
            // Every third day is lost: nothing is noted, so its stories have to come up again. Of
            // 200 days, 67 are lost and 133 count.
            if (day % 3 == 0)
                continue;

            foreach (string role in expected)
            {
                // A role that has no untold story of its own left has nothing to note.
                if (_FindRoleUntriggerStory(role) is not { } story)
                    continue;

                told.Add(story.id);
                Told(role, story.id);
            }

            Records.LoadChapterData();
        }

        // The two ends of the last line are told right after the choice that leads to them.
        Assert.Equal(47, told.Count);
        // Equal counts show that no story was told twice in spite of the lost days.
        Assert.Equal(47, told.Distinct().Count());
        // The first three characters of a story id name its line; this is the order in which the
        // first four lines begin.
        Assert.Equal(["A05", "B01", "A01", "B02"], told.Select(story => story[..3]).Distinct().Take(4));

        // All pass by in the end but those of the two last units.
        Assert.Equal(10, passersby.Count);

        // The second way goes on waiting for an end that no line holds.
        Assert.Equal(isSecondWay ? ["B07"] : [], expected);
    }

    private static RoleEditorProperty Role(string id) => Records.RoleEditData!.datas.Find(role => role.id == id)!;

    private static string Ids(IEnumerable<RoleEditorProperty> roles) => string.Join(' ', roles.Select(role => role.id));

    private static void Told(string role, string story) =>
        ClientDefineFunction.AddTriggerStory(Records.ChapterData!, role, Records.StoryEditData!.datas.Find(row => row.id == story)!);
}
