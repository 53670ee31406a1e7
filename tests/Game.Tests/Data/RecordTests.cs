/*
 * Checks that saved records keep their content and that the small text formats inside them are
 * read as they were written. The first test finds the serializable types of two assemblies by
 * reflection and sends each through both JSON codecs; the others pin exact text for records whose
 * layout matters. Text is compared rather than objects, so a changed field order or separator
 * fails here before it can make existing saves unreadable.
 */
using System.Reflection;
using ClientDefine;
using ClientDefine.Editor;
using Engine;

namespace Game.Tests.Data;

public sealed class RecordTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Every_record_comes_back_from_both_codecs_as_it_was()
    {
        Type[] types = [.. typeof(Store).Assembly.GetTypes(), .. typeof(Modules.HubModule).Assembly.GetTypes()];
        // Takes what can be created without arguments. Structs are let through separately, because
        // reflection finds no parameterless constructor on a struct that declares none.
        var records = types.Where(type => type is { IsAbstract: false, IsGenericType: false, IsEnum: false }
            && type.IsDefined(typeof(SerializableAttribute), false)
            && (type.IsValueType || type.GetConstructor(BindingFlags.Instance | BindingFlags.Public, []) != null)).ToList();

        // Guards against a filter that matches too little and lets the loop pass without checking
        // much.
        Assert.True(records.Count > 200);

        foreach (var type in records)
        {
            // Records hold their initial values here, so the loop covers the shape of each type
            // rather than filled-in data.
            object fresh = Activator.CreateInstance(type)!;
            string record = RecordJson.Write(fresh);
            string mapped = ObjectJson.Write(fresh);
            Assert.Equal(record, RecordJson.Write(RecordJson.Read(record, type)));
            Assert.Equal(mapped, ObjectJson.Write(ObjectJson.Read(mapped, type)));
        }
    }

    [Fact]
    public void A_dictionary_is_stored_as_its_keys_and_values()
    {
        string text = RecordJson.Write(new QVFW.Serialization<string, int> { target = { ["橘猫"] = 3, ["三花"] = 5 } });
        // Keys and values are parallel lists: the second key belongs to the second value, 5.
        Assert.Equal("""{"keys":["橘猫","三花"],"values":[3,5]}""", text);
        Assert.Equal(5, RecordJson.Read<QVFW.Serialization<string, int>>(text)!.target["三花"]);
    }

    [Fact]
    public void A_place_stores_its_toy_before_the_count_that_the_toy_would_reset()
    {
        // Assigning ToyID resets the count, so the count has to be set last here, and the stored
        // text needs the same order for reading to end with 5.
        var cat = new Store.PlayerCat { places = [new() { id = "2", ToyID = "7", count = 5 }] };

        string text = ObjectJson.Write(cat);

        Assert.Contains("""{"ToyID":"7","id":"2","toyId":"7","count":5,"cats":[]}""", text);
        Assert.Equal(5, ObjectJson.Read<Store.PlayerCat>(text)!.places[0].count);
    }

    [Fact]
    public void A_history_keeps_bare_and_counted_values()
    {
        var count = new Store.TaskCount();

        count.AddHistory("A01", 0);
        count.AddHistory("A01", 0);
        count.AddHistory("B", 2);
        count.AddHistory("B", 3);

        // A count of 0 appends a bare entry each time, while positive counts are summed in one
        // entry: 2 + 3 gives B#5. Every entry ends with a comma.
        Assert.Equal("A01,A01,B#5,", count.history);
        Assert.Equal(5, count.GetHistoryCount("B"));
        // Bare entries count as 1 however often they occur, and an unknown name gives 0.
        Assert.Equal(1, count.GetHistoryCount("A01"));
        Assert.Equal(0, count.GetHistoryCount("C"));
    }

    [Fact]
    public void A_chapter_keeps_one_schedule_entry_for_a_role()
    {
        var chapter = new Store.Chapter();

        chapter.AddScheduleDay("B01", 3, 7);
        chapter.AddScheduleDay("B01", 4, 8);

        // An entry reads role:class day:game day. Adding the same role again replaces its entry,
        // and a role without one yields zeros.
        Assert.Equal(["B01:4:8"], chapter.scheduleProgress);
        var (classDay, gameDay) = chapter.GetScheduleDay("B01");
        Assert.Equal(4, classDay);
        Assert.Equal(8, gameDay);
        (classDay, gameDay) = chapter.GetScheduleDay("C01");
        Assert.Equal(0, classDay);
        Assert.Equal(0, gameDay);
    }

    /// <summary>
    /// In these rows a bystander exists when the line and the roles do not name the same ids; order
    /// does not matter, as the first row shows. An owner is found in one row alone, with no line,
    /// flag 0 and position 2; changing the flag or the position removes it.
    /// </summary>
    [Theory]
    [InlineData("12,15", "15:0,12:1", 2, "", false)]
    [InlineData("12,15", "12:1", 2, "", true)]
    [InlineData("", "", 2, "", false)]
    [InlineData("", "12:0", 2, "12", true)]
    [InlineData("", "12:1", 2, "", true)]
    [InlineData("", "12:0", 1, "", true)]
    public void A_story_knows_whose_it_is(string line, string roles, int position, string owner, bool hasBystander)
    {
        var story = new StoryEditorProperty { story_line_is = line, role_is = roles, show_position = position };

        // The returned flag and the owner handed out must agree.
        Assert.Equal(owner.Length > 0, story.Is3NonDiscovery(out string found));
        Assert.Equal(owner, found);
        Assert.Equal(hasBystander, story.IsBystanderMode());
    }

    [Fact]
    public void Statistics_and_pictures_name_the_tasks_that_they_belong_to()
    {
        Assert.Equal("1|9,18|7||4|", Constant.ACHIEVEMENT_TASK[AchievementType.Count_Yard_Catch_Fish]);
        // CatDiary is the index of the last field, so each text needs one field more than that.
        // Empty fields count too: the text above splits into six.
        Assert.All(Constant.ACHIEVEMENT_TASK.Values, text => Assert.Equal(StatisticsParseType.CatDiary + 1, text.Split('|').Length));
        Assert.Equal("8", Constant.TASK_IMAGE_ID["14"]);
        Assert.Equal("7", Constant.TASK_IMAGE_ID["D1"]);
        Assert.Equal("29", Constant.TASK_IMAGE_ID["M9"]);
        Assert.Equal("13", Constant.TASK_IMAGE_ID["13"]);
    }
}
