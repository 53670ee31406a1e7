/*
 * Checks that a save holding fields its record does not know still loads with its other values.
 * The test saves the player, a task and a chapter, splices extra fields into the three files
 * through Add, then loads them again and compares what it had set.
 */
using QVFW;

namespace Game.Tests.Hall;

public sealed class OldSaveTests : PopupStage
{
    /// <summary>Earlier versions noted more of the player. What they noted is dropped, and all else is kept.</summary>
    [Fact]
    public void Saves_with_fields_that_no_record_has_any_more_keep_all_else()
    {
        Records.LoadTaskData();
        Records.LoadChapterData();
        Player.allIncome = 4321;
        Player.power = 12;
        Records.SavePlayerData();
        Records.Task!.daily1Progress = "7";
        Records.SaveTaskData();
        Records.ChapterData!.win = 3;
        ClientDefineFunction.Save(Records.ChapterData);

        string chapter = Records.GetGameChapterPath(Player.curChapterNo);
        Add("data/player.json", """
            "stakeReturnTimestamp":"1750000000",
            "stake":{"power":5,"freeOrders":1,"items":["1"],"call":{"id":"4","type":4,"timestamp":"1","friendId":"100001","level":12}}
            """);
        Add("data/task.json", """ "lateRewards":["加五步"] """);
        Add(chapter, """ "saidLines":[{"id":"D01","lines":["hello12","wish3"]}] """);

        // Without these loads the asserts would see only the values still in memory, not what the
        // edited files give.
        Records.LoadPlayerData();
        Records.LoadTaskData();
        Records.LoadChapterData();
        Assert.Equal(4321, Player.allIncome);
        Assert.Equal(12, Player.power);
        Assert.Equal("7", Records.Task.daily1Progress);
        Assert.Equal(3, Records.ChapterData.win);
    }

    private static void Add(string file, string fields)
    {
        string text = ZRK_Files.Read(file).TrimStart();
        Assert.StartsWith("{", text);
        // The extra fields go in front of the old ones, so {"a":1} becomes {fields,"a":1}. The
        // file must already hold a field, or the comma would be left dangling.
        ZRK_Files.Write(file, $"{{{fields},{text[1..]}");
    }
}
