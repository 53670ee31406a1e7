/*
 * Checks that guests vary their greetings and praise. Greetings are drawn through GetOrder by the
 * Greet helper, praise through GetEvaluationString. What was said before is remembered between
 * calls, so the tests depend on calling repeatedly within one stage.
 */
using ClientDefine.Editor;

namespace Game.Tests.Hall;

public sealed class SaidLinesTests : DayStage
{
    private static CustomerManager Counter => CustomerManager.Instance;

    [Fact]
    public void A_regular_has_another_greeting_on_each_of_the_first_fifteen_visits()
    {
        var guests = Records.RoleEditData!.datas.FindAll(role => role.id[0] == 'D' || role.id is "A01" or "A03" or "A05");
        // The count guards the filter: if ids changed and guests dropped out, the check below
        // would pass with fewer of them.
        Assert.Equal(31, guests.Count);
        Assert.All(guests, guest => Assert.Distinct(Enumerable.Range(0, 15).Select(_ => Greet(guest))));
    }

    [Fact]
    public void Who_has_said_everything_still_says_nothing_twice_in_a_row_though_the_game_is_closed()
    {
        var guest = Role("D01");
        string last = "";
        for (int visit = 0; visit < 80; visit++)
        {
            string greeting = Greet(guest);
            Assert.NotEqual(last, greeting);
            last = greeting;
            // Loading the chapter again stands for a restart, so the last greeting must have been
            // saved and not just kept in memory.
            Records.LoadChapterData();
        }
    }

    [Fact]
    public void Guests_who_follow_each_other_praise_in_other_words()
    {
        string[] ofOneNature = ["D01", "D08", "D23"];
        string last = "";
        for (int cup = 0; cup < 90; cup++)
        {
            // Three guests take turns with equal points, so the last praise has to be remembered
            // across guests.
            string praise = Counter.GetEvaluationString(["1", "1", "1", "1", "", "1100000"], "00|0", "00|0", ofOneNature[cup % 3], 100);
            Assert.NotEqual(last, praise);
            last = praise;
        }
    }

    private static RoleEditorProperty Role(string id) => KVX.ResourceManager.EditorCommon.GetRoleEditorDataByNo(id)!;

    /// <summary>The id of what a guest says when they order.</summary>
    private static string Greet(RoleEditorProperty guest)
    {
        Counter.GetOrder("2", "111", guest.id, "1,1", 20, 50, out _, out var orders, GameTypeEnum.NormalLevel);
        // Only the part before the first '#' is compared; a change further on can't pass for a new
        // greeting.
        return orders[0]!.AllString.Split('#')[0];
    }
}
