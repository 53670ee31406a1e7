/*
 * Checks the rules that decide which stories make up a role's line, which of them count as heard
 * and when the next may come. The constructor makes the sample player before each test, since the
 * rules read and change the shared Records. A line depends on the keeper's sex, and for sex 1 the
 * ids end in B. Line compiles it anew at each call and marks what was heard with a plus, so that
 * tests can compare whole lines before and after a change.
 */
using ClientDefine;
using Gallery;
using static KVX.ResourceManager;

namespace Game.Tests.Hall;

public sealed class StoryRuleTests : PopupStage
{
    public StoryRuleTests() => StorySamples.MakePlayer();

    private static Store.Chapter Chapter => Records.ChapterData!;

    [Theory]
    [InlineData(0, "B0201 B0203 B0205")]
    [InlineData(1, "B0201B B0203B B0205B")]
    public void Each_keeper_has_a_line_of_their_own(int sex, string line)
    {
        GameRule.Common.CountStoryLine(sex);
        Assert.Equal(line, string.Join(' ', Records.StoryLines["B02"].Select(story => story.id)));
        Assert.Equal("B06", Records.StoryRoleMapping["B06"]);
    }

    [Fact]
    public void Stories_that_were_heard_stay_heard_when_the_keeper_changes()
    {
        Assert.Equal("A0101+ A0105+ A0109 A0112", Line("A01"));
        Records.UserData!.sex = 1;
        // Renames the heard stories to those of the current sex, so the sex has to be set first.
        GameRule.Common.ModifyTriggerStorySex();
        Records.LoadChapterData();
        Assert.Equal("A0101B+ A0105B+ A0109B A0112B", Line("A01"));
    }

    [Fact]
    public void A_day_that_is_planned_tells_the_stories_of_the_new_keeper_so_that_no_line_ends()
    {
        // Planned while the keeper is still of sex 0, hence A0109 without a B.
        var visit = new VisitInfo { customers = [new() { role = new() { id = "A01" }, stories = [Row("A0109")] }] };
        Records.GameCache!.SaveDayVisit(visit, 1);

        // Going 1, 0, 1 proves that the plan is converted both ways: A0109 to A0109B, back, and to
        // A0109B again.
        foreach (int sex in (int[])[1, 0, 1])
        {
            Records.UserData!.sex = sex;
            GameRule.Common.CountStoryLine(sex);
            GameRule.Common.ModifyTriggerStorySex();
        }

        // Settling the day marks its planned story as heard. Had the plan kept A0109, the new
        // keeper's line would not get its third plus and A0112B would not be next.
        GameRule.Business.SettleVisitInfo();
        Assert.Equal("A0101B+ A0105B+ A0109B+ A0112B", Line("A01"));
        Assert.Equal("A0112B", GameRuleSpace.GameRule_VisitCustomer._GetNextLineStory("A01")!.id);

        static ClientDefine.Editor.StoryEditorProperty Row(string id) => EditorCommon.GetStoryEditorDataByNo(id)!;
    }

    [Fact]
    public void A_line_ends_at_a_choice_until_one_of_its_ways_was_heard()
    {
        // B0705 ends in a choice, so what follows is open. Once B0707, one of its ways, is heard,
        // the line grows by it.
        Assert.Equal("B0701 B0703 B0705", Line("B07"));
        foreach (string id in (string[])["B0701", "B0703", "B0705", "B0707"])
        {
            ClientDefineFunction.AddTriggerStory(Chapter, "B07", EditorCommon.GetStoryEditorDataByNo(id)!);
        }

        Assert.Equal("B0701+ B0703+ B0705+ B0707+", Line("B07"));
        Assert.Equal("B07", Chapter.triggeredRoles[0].id);
    }

    [Fact]
    public void A_story_that_an_older_save_has_heard_without_a_choice_asks_when_it_is_played_again()
    {
        var heard = ClientDefineFunction.AddTriggerStory(Chapter, "A01", EditorCommon.GetStoryEditorDataByNo("A0112")!);
        // Imitates the older save. The generated info must take the choice from the story data,
        // and the saved record must stay as it is.
        heard.hasBranchStory = false;
        Assert.True(new NormalStoryInfoProxy().GenerateNormalStoryInfo("A01", "A0112")!.story.hasBranchStory);
        Assert.False(heard.hasBranchStory);
    }

    /// <summary>
    /// In these cases the number after the colon is s for Normal and s + 1 for Message: s:1 gives
    /// 39:1 and 39:2. The x part changes nothing here. With s:0 the time is empty, and an empty
    /// time holds nothing back.
    /// </summary>
    [Theory]
    [InlineData("x:1,s:3", StoryShowPosition.Normal, "39:3", false)]
    [InlineData("s:1", StoryShowPosition.Normal, "39:1", true)]
    [InlineData("s:1", StoryShowPosition.Message, "39:2", false)]
    [InlineData("s:0", StoryShowPosition.Message, "", true)]
    public void A_story_can_keep_the_next_one_waiting(string condition, StoryShowPosition position, string time, bool isDueTomorrow)
    {
        Assert.Equal(time, GameRule.Common.ParseStoryOtherTriggerCondition(condition, position).nextTriggerTime);
        Assert.Equal(isDueTomorrow, GameRule.Common.IsReachNextVisitTime(time));
    }

    [Fact]
    public void A_role_becomes_a_friend_once()
    {
        Records.LoadCommunicationData();
        var record = new Store.Communication { friendRoles = Records.CommunicationData };
        foreach (string role in (string[])["A01", "B01", "A01", "nobody"])
            ClientDefineFunction.AddCustomerFriend(record, role);

        Records.LoadCommunicationData();
        // Four calls leave two friends: the second A01 and the unknown role add nothing.
        Assert.Equal([("小满", 35), ("周叔", 150)], Records.CommunicationData!.Select(friend => (friend.name, friend.likability)));
    }

    private static string Line(string role)
    {
        // Assert.Single makes a role with no line, or with several, fail here.
        GameRule.Common.CompileStoryLine(role, out var lines);
        return string.Join(' ', Assert.Single(lines).Select(link => link.storyId + (link.isTriggered ? "+" : "")));
    }
}
