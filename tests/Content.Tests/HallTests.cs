/*
 * Checks the tables of the hall against each other, against the code that reads them and against
 * the maps of the days. Most tests go through rows, hand each rule to tables.Expect with row,
 * field and message, and finish with tables.Report. Some also play: they read a DayPlan and let a
 * simulated hand make the moves, to see whether skills, tips and hints are of use. xUnit makes a
 * new instance for each test, so each has a TableSet of its own.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using GameScene;

namespace Game.Tests.Content;

/// <summary>The tables of the hall: its drinks, customers and their stories, its cats and yard.</summary>
public partial class HallTests
{
    /// <summary>
    /// Begins the name of a table and also serves as a folder in Path.Combine, so the slash has to
    /// stay.
    /// </summary>
    private const string H = "Config/";

    /// <summary>
    /// Which type stands for the rows of which tables. A type may serve several, as TaskProperty
    /// does for three. Where tables are numbered by day, one is named for the type:
    /// Level/Visitor/1, for example. A new table has to be entered here, or
    /// MembersFitTheRowsOfTheGame doesn't look at it.
    /// </summary>
    private static readonly Dictionary<Type, string[]> rowTypes = new()
    {
        [typeof(ZodiziMenu)] = [H + "zodiziMenu"], [typeof(ZodiziProperty)] = [H + "zodizi"],
        [typeof(ZodiziShopProperty)] = [H + "zodizi_shop"], [typeof(ZodiziShopDayBoxProperty)] = [H + "zodizi_shop_day_box"],
        [typeof(ZodiziAdvanceProperty)] = [H + "zodizi_advance"], [typeof(GoodsProperty)] = [H + "goods"],
        [typeof(EmailRewardProperty)] = [H + "system_email_goods"], [typeof(RoleEditorProperty)] = [H + "data_roles"],
        [typeof(Store.EmailMessage)] = [H + "system_email"],
        [typeof(StoryEditorProperty)] = [H + "data_stories"], [typeof(Customer)] = [H + "customer"],
        [typeof(SayHello)] = [H + "sayHello"], [typeof(NoDemandOfSayHello)] = [H + "noDemandOfSayHello"],
        [typeof(CupSizeDemand)] = [H + "cupSizeDemand"], [typeof(CupSizeDemandDescription)] = [H + "cupSizeDemandDescription"],
        [typeof(DemandOrientation)] = [H + "demandOrientation"], [typeof(DemandCategory)] = [H + "demandCategory"],
        [typeof(Demand)] = [H + "demand"], [typeof(Day)] = [H + "day"], [typeof(Words2EditorProperty)] = [H + "words"],
        [typeof(EvaluationCategory)] = [H + "evaluationCategory", H + "evaluationCategoryOfTakeOut"],
        [typeof(Evaluation)] = [H + "evaluation", H + "evaluationOfTakeOut"], [typeof(LevelProperty)] = [H + "Level/level"],
        [typeof(WordOfUnlockZodiziLevel)] = [H + "wordOfUnlockZodiziLevel"],
        [typeof(EvaluationOfMasterChallenge)] = [H + "evaluationOfMasterChallenge"],
        [typeof(MasterWordProperty)] = [H + "MasterLevel/begin_words", H + "MasterLevel/middle_words"],
        [typeof(AchievementProperty)] = [H + "achievement"], [typeof(TaskProperty)] = [H + "task", H + "task_daily", H + "task_level"],
        [typeof(ShopAssistantWordProperty)] = [H + "ShopAssistantWord"],
        [typeof(MatchLoadingWordProperty)] = [H + "ZodiziMatchLoadingWord"],
        [typeof(MatchGradeUpgradeProperty)] = [H + "zodizi_match_upgrade"], [typeof(CatProperty)] = [H + "cats"],
        [typeof(CatNotOpenProperty)] = [H + "cats2"], [typeof(CatLevelProperty)] = [H + "cat_level"],
        [typeof(CatLevelProperty2)] = [H + "cat_level2"], [typeof(CatFoodProperty)] = [H + "cat_food"],
        [typeof(CatSnacksProperty)] = [H + "cat_snacks"], [typeof(CatSpecialToyProperty)] = [H + "cat_toy_special"],
        [typeof(CatShitProperty)] = [H + "cat_shit"], [typeof(CatCleanProperty)] = [H + "cat_clean"],
        [typeof(CookingProperty)] = [H + "cat_cooking"], [typeof(FishProperty)] = [H + "cat_fish"],
        [typeof(FishFoodProperty)] = [H + "cat_fishfood"], [typeof(VegetableSeedProperty)] = [H + "cat_seed"],
        [typeof(VegetableProperty)] = [H + "cat_fruit"], [typeof(CatCollectionsProperty)] = [H + "cat_collections"],
        [typeof(CatCollectionsGroupProperty)] = [H + "cat_collections_group"],
        [typeof(CatInteractWordProperty)] = [H + "cat_interact_word"], [typeof(CatDiaryProperty)] = [H + "cat_diary"],
        [typeof(CatDiaryTaskProperty)] = [H + "task_cat_diary"],
        [typeof(GuideProperty)] = [H + "guide_beginner_male", H + "guide_yard_v3_female", H + "guide_special_level_win",
            H + "LevelTaskGuide/male/4"],
        [typeof(WordScheduleProperty)] = [H + "schedule_word"], [typeof(Cloth)] = [H + "Cloth"],
        [typeof(GameScene.Introduction)] =
            [H + "Level/Skill_Introduction", H + "Level/Material_Introduction", H + "Level/Property_Introduction"],
        [typeof(GameScene.DayIdea)] = [H + "Level/DayIdeas"], [typeof(GameScene.DayGround)] = [H + "Level/DayGrounds"],
        [typeof(GameScene.IntroductionLevel)] = [H + "Level/IntroductionLevelList"],
        [typeof(GameScene.HelpTipInfo)] = [H + "ZodiziLevel/Help"],
        [typeof(FixVisitorProperty)] = [H + "Level/Visitor/1", H + "MasterLevel/Visitor/1"],
    };

    /// <summary>
    /// Each entry says that the ids in a field are rows of the target table. A table may point to
    /// itself, as data_stories does with pre_story. The entry for the id of cats means that each
    /// cat needs a row of the same number in cat_level2.
    /// </summary>
    private static readonly (string Table, string Field, string Target)[] references =
    [
        ("data_roles", "helloIds", "sayHello"), ("data_roles", "byeIds", "sayHello"), ("data_stories", "pre_story", "data_stories"),
        ("data_stories", "story_line_is", "data_roles"), ("cupSizeDemand", "cupSizeDemandID", "cupSizeDemandDescription"),
        ("demandCategory", "demandID", "demand"), ("evaluationCategory", "evaluationID", "evaluation"),
        ("evaluationCategoryOfTakeOut", "evaluationID", "evaluationOfTakeOut"), ("Level/level", "recommendSkillCat", "cats"),
        ("Level/level", "master_judges", "data_roles"), ("Level/level", "master_zodizis", "zodiziMenu"),
        ("Level/level", "master_zodizis_unlockCheck", "zodiziMenu"), ("Level/level", "master_beginWords", "MasterLevel/begin_words"),
        ("Level/level", "master_middleWords", "MasterLevel/middle_words"), ("Level/level", "suggest", "Level/SuggestWords"),
        ("zodizi_advance", "unlockCat", "cats"), ("cat_diary", "catId", "cats"), ("cats", "collections", "cat_collections"),
        ("cat_collections", "group", "cat_collections_group"), ("cat_shit", "sandBoxId", "cat_toy_special"),
        ("cats", "id", "cat_level2"), ("cats", "likeToy", "cat_toy"), ("cats", "toolId", "goods"),
    ];

    /// <summary>Rows that the hall's rules name, the guests and drinks of the first days among them.</summary>
    private static readonly (string Table, string Ids)[] namedRows =
    [
        ("data_roles", "C01 C02 D01 D02 D03 D04 D08 D10 A05 D25 D26 D27 D28 P06"),
        ("zodiziMenu", "1100000 4100000 2100000 0000000 3000000 5100000 6000000 7101000"),
        ("sayHello", "4 138 143 100011 100012 100013 100021 100022 100023 100031 100032 100033 100041 100042 100043"),
        ("sayHello", "100051 100052 100053 100071"),
        ("noDemandOfSayHello", "100021 100071"), ("evaluation", "003001 1000011 1000021"), ("cats", "2 5 3 4 7 9 16 25"),
        ("data_stories", "B0101 B0102 B0107 B0108 B0109 A0112 A0209 A0210 A0408 A0708 A0807 A0906 B0602 B0603 B0604 B0605 B0608 A0307"),
        ("cat_toy_special", "1 3 4 7 8 14 15 18 111"), ("cat_toy", "2"), ("goods", "1 2 3 4 5 15 16 17 18 22 23 24"),
        ("cat_fishfood", "1 2 3 4 5"),
    ];

    private readonly TableSet tables = new();

    [Fact]
    public void Every_button_of_the_hall_has_its_sound()
    {
        using var stage = new FormStage(GameContent.Index);
        var sounds = QVFW.AudioMgr.GetInstance();
        // The sounds of this scene are set up before any is asked for by name.
        sounds.InitAudioMgr("ZodiziHouseScene");
        // The root element is searched, too, as a template may have its sound there. Names are
        // made distinct, so a sound that many buttons share is looked up once.
        string[] named = GameContent.Index.All(ContentKind.Template).Where(name => name.StartsWith("Prefabs/", StringComparison.Ordinal))
            .SelectMany(name => XElement.Load(GameContent.Index.Find(name, ContentKind.Template)!).DescendantsAndSelf().Attributes("sound"))
            .Select(sound => sound.Value).Distinct().ToArray();
        // Without this, a renamed folder or attribute would leave an empty list, and the check
        // below would pass on it.
        Assert.NotEmpty(named);
        Assert.All(named, sound => Assert.NotNull(sounds.GetAudio(sound)));
    }

    [Fact]
    public void MembersFitTheRowsOfTheGame()
    {
        RowTypeTests.Check(tables, rowTypes);
        tables.Report();
    }

    [Fact]
    public void NamesLeadToRows()
    {
        // A field may hold several ids, and each is looked up by itself, so the message names the
        // one that leads nowhere.
        foreach (var (table, field, target) in references)
            foreach (var row in tables[H + table])
                foreach (string id in row.List(field))
                    tables.Expect(tables.Find(H + target, id) != null, row, field, $"{target} has no {id}");

        // A table may have more than one entry, as sayHello has. Their ids simply add up.
        foreach (var (table, ids) in namedRows)
            foreach (string id in ids.Split(' '))
                tables.Expect(tables.Find(H + table, id) != null, H + table, $"the hall needs the row {id}");

        tables.Report();
    }

    /// <summary>Of the texts that fit an order the last is never drawn, so it has to say what another one says, too.</summary>
    [Fact]
    public void NothingThatACustomerCouldSayStaysUnsaid()
    {
        foreach (var cups in tables[H + "cupSizeDemand"])
        {
            var texts = cups.List("cupSizeDemandID").Select(id => tables.Find(H + "cupSizeDemandDescription", id)!);
            // The texts are split by allSame, and each group has to keep the rule for itself. A
            // group with a single text fails, as nothing before it can repeat it.
            foreach (var alike in texts.GroupBy(text => text.Number("allSame")))
                Check(cups, "cupSizeDemandID", [.. alike.Select(text => text.Text("description"))]);
        }

        foreach (var wish in tables[H + "demandCategory"])
        {
            // The texts for everybody. What only some people say stands before the last one.
            var texts = wish.List("demandID").Select(id => tables.Find(H + "demand", id)!).ToList();
            // Gender 0 marks a text for everybody. The last text has to be one, since the check
            // after it relies on the last place.
            tables.Expect(texts[^1].Text("gender") == "0", wish, "demandID", "not everybody says the last text");
            Check(wish, "demandID", [.. texts.Select(text => text.Text("demandString"))]);
        }

        tables.Report();

        // Compares the last text with those before it: a, b, b passes, and a, b doesn't. The
        // wording counts and not the id, so the repeated text may be a row of its own.
        void Check(TableRow row, string field, string[] texts) =>
            tables.Expect(texts[..^1].Contains(texts[^1]), row, field, $"nobody ever says: {texts[^1]}");
    }

    [Fact]
    public void StoriesAreTold()
    {
        // Chapters are found by name. Two of the same name would end the test with an exception
        // here, before any story is checked.
        var chapters = XElement.Load(Path.Combine(tables.Folder, H, "dialogues.txt")).Elements("chapter")
            .ToDictionary(chapter => chapter.Element("name")!.Value);
        foreach (var story in tables[H + "data_stories"])
        {
            // Without a chapter only the first rule speaks, and the loops below have nothing to go
            // through. A line in a chapter names its speaker by a side, and the chapter's element
            // with the name of that side holds the id of the role. A side without such an element
            // is looked up as an empty id.
            var chapter = chapters.GetValueOrDefault(story.Text("dialogues"));
            tables.Expect(chapter != null, story, "dialogues", "nobody wrote it");

            // The side "Y" is no speaker: its lines are events.
            foreach (string side in chapter?.Descendants("role").Select(role => role.Value).Except(["Y"]) ?? [])
                tables.Expect(tables.Find(H + "data_roles", chapter!.Element(side)?.Value ?? "") != null,
                    story, "dialogues", $"who is {side}?");

            // Whoever hears the story may have adopted no cat yet.
            foreach (Match cat in CatMarker().Matches(chapter?.Value ?? ""))
                tables.Expect(tables.Find(H + "cats", cat.Groups[1].Value)?.Number("price2") == 0,
                    story, "dialogues", $"not every player has the cat {cat.Groups[1].Value}");
        }

        tables.Report();
    }

    [Fact]
    public void GuestsWithAStoryVisitOnItsDay()
    {
        // A line has three parts between semicolons, and the story is the second entry of the
        // third part. "C01;3;x,B0101" asks for the story B0101 and for C01 among the visitors of
        // day 3. A blank line would end the test with an exception.
        foreach (string line in File.ReadLines(Path.Combine(tables.Folder, H, "schedule5.txt")))
        {
            string role = line.Split(';')[0];
            string day = line.Split(';')[1];
            string story = line.Split(';')[2].Split(',')[1];
            tables.Expect(tables.Find(H + "data_stories", story) != null, $"schedule5 \"{line}\"", "no such story");
            tables.Expect(tables[H + $"Level/Visitor/{day}"].Exists(visitor => visitor.Text("roleId") == role), $"schedule5 \"{line}\"",
                "the guest doesn't visit on that day");
        }

        tables.Report();
    }

    [Fact]
    public void AUnitHoldsAWholeLineOfStories()
    {
        // Stories whose unit is 0 belong to none and are left out. The groups are sorted by
        // number, because the loop compares each with its place.
        var lines = tables[H + "data_stories"].Where(story => story.Number("story_unit") > 0)
            .GroupBy(story => story.Number("story_unit")).OrderBy(unit => unit.Key).ToList();
        foreach (var (unit, number) in lines.Select((unit, place) => (unit, place + 1)))
        {
            // Units have to count up from 1 without a gap. With 1, 2 and 4 the third group should
            // be 3, so the message says that there is no unit 3. Units after a gap are reported as
            // well, so the first message is the one to follow.
            tables.Expect(unit.Key == number, unit.First(), "story_unit", $"there is no unit {number}");

            // What only the player's choice leads to belongs to no line.
            foreach (var story in unit.Where(story => story.Text("story_line_is").Length > 0))
                tables.Expect(story.Text("story_line_is") == unit.First().Text("story_line_is"),
                    story, "story_unit", "it belongs to another line");
        }

        tables.Report();
    }

    [Fact]
    public void CatsOfTheYardBringAndCollectSomething()
    {
        foreach (var cat in tables[H + "cats"])
        {
            // The field needs exactly two numbers. They may be equal, which makes the amount a
            // fixed one.
            foreach (string range in new[] { "coinProduceRange", "powerProduceRange" })
                tables.Expect(cat.List(range) is [var low, var high] && int.Parse(low) <= int.Parse(high),
                    cat, range, "the lowest and the highest amount");

            // Both fields run beside the collection, so adding a piece to it means adding a number
            // to each of them.
            foreach (string steps in new[] { "interactNumber", "feedSnacksNumber" })
                tables.Expect(cat.List(steps).Length == cat.List("collections").Length, cat, steps, "one for each piece of its collection");

            tables.Expect(cat.Number("priority") > 0, cat, "priority", "it would never come");
        }

        // Both ends are tenths of the price: 7 and 9 stand for 70 to 90 percent. The lower end has
        // to be above 0, and the upper one may reach 10, which is the full price.
        foreach (var row in tables[H + "cat_food"].Concat(tables[H + "cat_snacks"]))
            tables.Expect(row.List("discountRange") is [var low, var high]
                && double.Parse(low) is > 0 and var least && double.Parse(high) is <= 10 and var most
                && least <= most, row, "discountRange", "tenths of the price");

        tables.Report();
    }

    [Fact]
    public void RecipesCanBeCooked()
    {
        // A material is written as kind and id. "1,5" is looked up as row 5 of cat_fish, and any
        // other kind in cat_fruit. A text without exactly two parts isn't a material.
        bool Grows(string material) => material.Split(',') is [var kind, var id]
            && tables.Find(H + (kind == "1" ? "cat_fish" : "cat_fruit"), id) != null;

        var known = new HashSet<string>();
        foreach (var row in tables[H + "cat_cooking"])
        {
            string[] pair = [row.Text("materials1"), row.Text("materials2")];
            tables.Expect(pair.All(Grows), row, "materials1", "no such material");
            // The pair is sorted before it is joined, so a recipe of a and b and another of b and
            // a have the same key. Add returns false for the second one.
            tables.Expect(known.Add(string.Join('+', pair.Order())), row, "materials1", "the same two make something else already");
            string food = row.Text("foodid");
            // A foodid of 0 marks a snack, which is looked up by the recipe's own id. Any other
            // number is a row of cat_food.
            tables.Expect(tables.Find(H + (food == "0" ? "cat_snacks" : "cat_food"), food == "0" ? row.Id : food) != null, row, "foodid",
                "recipes of snacks have the snack's own number");
        }

        // A bite begins with the id of a fish, before the colon. Putting "1," in front turns it
        // into a material of the kind fish, so that Grows can look it up.
        foreach (var bait in tables[H + "cat_fishfood"])
            tables.Expect(bait.List("fishProbability") is { Length: <= 5 } bites
                && bites.All(bite => Grows("1," + bite.Split(':')[0])), bait,
                "fishProbability", "five kinds of fish at most");

        tables.Report();
    }

    [Fact]
    public void TheCalendarHasRoomForEachGift()
    {
        // The three tables share one calendar, so a cat and a toy on the same day are in each
        // other's way. Rows whose unlockDay is 0 or less take up no day.
        var gifts = new[] { "cats", "cat_toy", "cat_toy_special" }.SelectMany(table => tables[H + table])
            .Where(row => row.Number("unlockDay") > 0);
        foreach (var day in gifts.GroupBy(row => row.Number("unlockDay")).Where(day => day.Count() > 1))
            tables.Expect(false, day.Last(), "unlockDay", $"{day.First()} comes on that day");

        // The first level of the shop is passed over. The others have to come on day 2 at the
        // earliest and on the last day of the house at the latest.
        foreach (var level in tables[H + "zodizi_shop"].Skip(1))
            tables.Expect(level.Number("unlockDay") is > 1 and <= Constant.ZODIZI_HOUSE_MAX_DAY, level, "unlockDay",
                "outside the game's days");

        tables.Report();
    }

    [Fact]
    public void ToolsComeBeforeTheirTasksAndWhatHasNoUseNeverComes()
    {
        PetShopGoodsType[] ofAYard = [PetShopGoodsType.TV, PetShopGoodsType.SandBox, PetShopGoodsType.FlowerBox];
        // Only tools that come on some day are kept. The next loop can therefore report whatever
        // it finds of the yard's kinds without looking at the day again.
        var tools = tables[H + "cat_toy_special"].Where(tool => tool.Number("unlockDay") > 0).ToList();
        var tasks = tables[H + "task_daily"].Concat(tables[H + "task_level"]).ToList();
        foreach (var tool in tools.Where(tool => ofAYard.Contains((PetShopGoodsType)tool.Number("type"))))
            tables.Expect(false, tool, "unlockDay", "nothing can be done with it in the house");

        // Pairs the place that a task leads to with the tool that is used there. Each of these
        // tools needs a row with a day, or the search below ends in an exception.
        foreach (var (place, kind) in new[]
        {
            (TaskRedirectionType.House_Rod, PetShopGoodsType.Fishrod), (TaskRedirectionType.House_Pan, PetShopGoodsType.Pan),
            (TaskRedirectionType.House_Planter, PetShopGoodsType.PlantBox), (TaskRedirectionType.House_Talk, PetShopGoodsType.Translator),
        })
        {
            int day = tools.Find(tool => tool.Number("type") == (int)kind)!.Number("unlockDay");
            // Daily tasks and those of the list may come on the tool's day or later, but not
            // before it.
            foreach (var task in tasks.Where(task => task.Number("redirectType") == (int)place))
                tables.Expect(task.Number("level_unlockDay") >= day, task, "level_unlockDay", $"its tool comes on day {day}");

            // A day later, what the player has tried at once wouldn't count.
            var first = tables[H + "task_level"].Where(task => task.Number("redirectType") == (int)place)
                .MinBy(task => task.Number("level_unlockDay"))!;
            // Stricter than the loop above, and for task_level alone: its earliest task has to
            // come on the very day of the tool. With a tool on day 5, tasks on days 5 and 9 pass,
            // while tasks on 6 and 9 satisfy the loop and fail here.
            tables.Expect(first.Number("level_unlockDay") == day, first, "level_unlockDay", $"its tool comes on day {day}");
        }

        tables.Report();
    }

    /// <summary>Each new task lights the dot of the list, also one that the list doesn't show.</summary>
    [Fact]
    public void AHiddenTaskComesOnTheDayOfAListedOne()
    {
        // True holds the tasks that the list hides, with show at 0, and false those that it shows.
        var tasks = tables[H + "task_level"].ToLookup(task => task.Number("show") == 0);
        foreach (var hidden in tasks[true])
        {
            bool hasCompany = tasks[false].Any(task => task.Number("level_unlockDay") == hidden.Number("level_unlockDay"));
            tables.Expect(hasCompany, hidden, "level_unlockDay", "the list shows nothing new on that day");
        }

        tables.Report();
    }

    /// <summary>Each won day brings a star. What a task asks for must be in sight of who buys no stars.</summary>
    [Fact]
    public void TheFirstCatToAdoptIsPaidByThreeDaysOfPlay()
    {
        var tasks = tables[H + "task_level"].Where(task => task.Number("show") == 1).ToList();
        // The earliest task that leads to the cats of the pet shop. If the table has none among
        // the listed ones, the test ends in an exception.
        var adoption = tasks.Where(task => task.Number("redirectType") == (int)TaskRedirectionType.House_PetShop_Cats)
            .MinBy(task => task.Number("level_unlockDay"))!;
        // A task of day 4 has its payday on day 7. The six days before that bring six stars, and
        // the rewards of the other listed tasks that came on days 1 to 6 are added. The adoption's
        // own reward is left out, as it comes only after the cat is paid.
        int payday = adoption.Number("level_unlockDay") + 3;
        int stars = payday - 1 + tasks.Where(task => task != adoption && task.Number("level_unlockDay") < payday)
            .Sum(task => task.Number("rewardStar"));
        // The task's param1 is the id of the cat, and price2 is what it costs in stars.
        int price = tables.Find(H + "cats", adoption.Text("param1"))!.Number("price2");
        tables.Expect(price <= stars, adoption, "param1", $"the cat costs {price} stars, and there are {stars} on day {payday}");
        tables.Report();
    }

    [Fact]
    public void SeedsGrowAsLongAsTheySay()
    {
        foreach (var seed in tables[H + "cat_seed"])
        {
            int minutes = seed.Number("minutes");
            // Below an hour the text has to be in minutes, and from 60 on in hours: 45 gives
            // "45分钟" and 120 gives "2小时".
            string time = minutes < 60 ? $"{minutes}分钟" : $"{minutes / 60}小时";
            tables.Expect(seed.Text("time") == time, seed, "time", $"it grows {minutes} minutes");
        }

        tables.Report();
    }

    [Fact]
    public void CatsAreAskedForWhereTheyCanHelp()
    {
        // The last name tells where a row keeps its day. For Level/level that is the id itself,
        // for zodizi_advance the field unlockDay.
        foreach (var (table, field, day) in new[]
        {
            ("Level/level", "recommendSkillCat", "id"), ("zodizi_advance", "unlockCat", "unlockDay")
        })
        {
            foreach (var row in tables[H + table])
            {
                var cats = row.List(field).Select(id => tables.Find(H + "cats", id)!).ToList();
                tables.Expect(cats.TrueForAll(cat => cat.Number("petType") == 1), row, field, "only cats with a skill take the first seat");
                // One cat that the player can have by that day is enough, and the others may come
                // later. A row without cats passes.
                tables.Expect(cats.Count == 0 || cats.Exists(cat => cat.Number("unlockDay") <= row.Number(day)),
                    row, field, "nobody can have them yet");
            }
        }

        tables.Report();
    }

    /// <summary>A day marks some cats as recommended. The skill of each has to find something there while the day is played.</summary>
    [Fact]
    public void RecommendedCatsHaveSomethingToDo()
    {
        // Each skill gets three games of at most 30 steps. More of either makes the test more
        // lenient, as one game with a use for the skill is enough.
        const int Steps = 30;
        const int Games = 3;
        var content = new Economy.Content(tables.Folder);
        using var world = new World(ContentIndex.Locate(), new ManualClock());
        foreach (var day in tables[H + "Level/level"])
        {
            var plan = Levels.DayPlan.Read(content, int.Parse(day.Id));
            foreach (string cat in day.List("recommendSkillCat"))
            {
                var skill = (PetSkillEnum)tables.Find(H + "cats", cat)!.Number("Skill");
                bool isOfUse = Enumerable.Range(0, Games).Any(game => FindsSomething(skill, game));
                tables.Expect(isOfUse, day, "recommendSkillCat", $"{cat} is idle");
            }

            bool FindsSomething(PetSkillEnum skill, int game)
            {
                // The seed is set before the board is made. The games take the seeds 0, 1 and 2,
                // so a run can be repeated.
                world.Seed(game);
                var level = new PlainLevel { StepsLeft = Steps };
                var grid = HexGrid.MakePlain(plan.Board, level);
                var player = new Levels.HexPlayer(grid, level);
                // The board is looked at before each move, so a skill that has a use from the
                // start needs no move at all. Otherwise the player works towards the last wish of
                // the day until there is a use, the level has failed or no move is left.
                while (!HasUse(skill, grid))
                {
                    if (level.FailedCause != 0 || player.NextMove(plan.Wishes[^1]) is not var (from, to))
                        return false;

                    grid.Tap(from);
                    grid.Tap(to);
                }

                return true;
            }
        }

        tables.Report();

        // The first two skills need a certain thing: an effect to remove, or materials that are
        // about to be added. Any other skill counts as useful as soon as the board has a free
        // place, so a new skill with needs of its own wants a case here.
        static bool HasUse(PetSkillEnum skill, HexGrid grid) => skill switch
        {
            PetSkillEnum.RemoveNegativeEffect => SkillMethod.GetRemoveNegativeEffectIndex(grid.cells, out _) >= 0,
            PetSkillEnum.UnaddMaterial => grid.nextStepAddMaterials.Count > 0,
            _ => HexGridCommonMethod.FreePlaces(grid.cells).Count > 0,
        };
    }

    /// <summary>The orders grow over the hundred days, and no last visitor goes on long after the day's idea is over.</summary>
    [Fact]
    public void TheDaysRise()
    {
        // Covers days 11 to 100, which are 90 tables. Chunk splits them into days 11 to 40, 41 to
        // 70 and 71 to 100.
        const int FirstSettled = 11, Part = 30;
        var days = Enumerable.Range(FirstSettled, 3 * Part).Select(day => tables[H + $"Level/Visitor/{day}"]).ToList();
        foreach (var visitors in days)
        {
            int all = visitors.Sum(visitor => visitor.Number("waitingTime"));
            // Twice the last waiting time has to stay below the sum of all. With 21 in total the
            // last may have 10, but with 20 it may not.
            tables.Expect(visitors[^1].Number("waitingTime") * 2 < all, visitors[^1], "waitingTime", "half of the day's steps or more");
        }

        // For each part, the levels that a day's visitors order are added up, and the average day
        // is taken. The three averages may be equal but not fall, which the comparison with their
        // sorted copy shows.
        double[] ordered = [.. days.Chunk(Part)
            .Select(part => part.Average(visitors => visitors.Sum(visitor => visitor.Number("zodiziLevel"))))];
        Assert.Equal(ordered.Order(), ordered);
        tables.Report();
    }

    /// <summary>
    /// On these days only the idea leads to what the last visitor wants: something of it never falls, and nobody before them orders that.
    /// Days 10 and 14 are about sharing what lies there, so all of their visitors want some of it.
    /// </summary>
    [Fact]
    public void OnlyTheIdeaLeadsToTheLastOrder()
    {
        const int First = 10, Last = 20;
        int[] shared = [10, 14];
        for (int day = First; day <= Last; day++)
        {
            var visitors = tables[$"{H}Level/Visitor/{day}"];
            var board = ReadMap(day);
            // The kinds are compared sign by sign, since a text is taken apart into its
            // characters. The last visitor is left out, as only what others order can use up the
            // thing.
            var wanted = visitors.SkipLast(1).SelectMany(visitor => visitor.Text("zodiziKind"));
            // What remains is wanted by the last visitor alone and isn't named in the weights of
            // what falls. If the last one wants 2 and 4, the weights name 2 and nobody else wants
            // 4, then 4 remains and the day passes.
            var held = visitors[^1].Text("zodiziKind").Except($"{board["tilesWeight"]}").Except(wanted);
            tables.Expect(shared.Contains(day) || held.Any(), visitors[^1], "zodiziKind",
                "all of it falls, or somebody before them uses it up");

            // Pairs each visitor with the next one. This rule holds on the shared days as well.
            foreach (var (before, visitor) in visitors.Zip(visitors.Skip(1)))
                tables.Expect(before.Text("zodiziKind") != visitor.Text("zodiziKind"), visitor, "zodiziKind", "the same as the one before");
        }

        tables.Report();
    }

    /// <summary>The sign over the board has room for one short line, and no two days close to each other are about the same.</summary>
    [Fact]
    public void EachDayTellsAnIdeaOfItsOwn()
    {
        const int FirstWithIdea = 3, LongestIdea = 14, Decade = 10;
        var ideas = tables[H + "Level/DayIdeas"];
        // Ideas begin on day 3, so two levels are skipped. Ids and their order have to match
        // exactly: a missing, additional or misplaced idea fails at once, without waiting for
        // Report.
        Assert.Equal(tables[H + "Level/level"].Skip(FirstWithIdea - 1).Select(day => day.Id), ideas.Select(idea => idea.Id));
        foreach (var idea in ideas)
            tables.Expect(idea.Text("idea").Length <= LongestIdea, idea, "idea", "too long for the sign");

        // The tens are counted from the first idea, so the first block goes from day 3 to day 12
        // and the next from 13 to 22. Within a block no idea may come twice.
        foreach (var ten in ideas.Chunk(Decade))
            Assert.Distinct(ten.Select(idea => idea.Text("idea")));

        tables.Report();
    }

    /// <summary>
    /// New ideas ask for thought, and haste hardly wins them. But from day 10 on who knows that four alike bring two levels, and leaves
    /// three alone while there is room, keeps winning, and no day falls far behind the one before.
    /// </summary>
    [Fact]
    public void WhoKnowsTheTipsIsNotStoppedByTheDaysOfNewIdeas()
    {
        // Twenty games are played for each day from 9 to 22. A day must win at least half of them
        // and may lie at most 35 points below the day before.
        const int First = 9, Last = 22, Games = 20;
        const double Least = .5, FarthestFall = .35;
        var content = new Economy.Content(tables.Folder);
        // Day 9 has no day before it here and is measured against a full 1, so it has to win 65
        // percent. After a day with 90 percent the next needs 55, and after one with 60 the limit
        // of 50 counts.
        double before = 1;
        for (int day = First; day <= Last; day++)
        {
            var plan = Levels.DayPlan.Read(content, day);
            double won = plan.ShareWon(new Levels.HexTrial(plan.Board, day).Play(plan.Wishes, Games, Levels.Hand.Patient, 0, plan.Waiting));
            var last = tables[$"{H}Level/Visitor/{day}"][^1];
            tables.Expect(won >= Least, last, "zodiziLevel", $"only {won:P0} of the games are won");
            tables.Expect(won >= before - FarthestFall, last, "zodiziLevel", $"won {won:P0}, and the day before {before:P0}");
            before = won;
        }

        tables.Report();
    }

    /// <summary>
    /// Who makes only the moves that the cat shows wins more than who knows the tips, and keeps the days that these mostly win.
    /// </summary>
    [Fact]
    public void HintsHelp()
    {
        // Five games a day are quick but rough. They serve for the sums over all days and to pick
        // the days that deserve the sixty games.
        const int First = 3, Last = 100, Games = 5, GamesToBeSure = 60;
        const double Mostly = .5;
        var content = new Economy.Content(tables.Folder);
        double withTips = 0;
        double byHints = 0;
        for (int day = First; day <= Last; day++)
        {
            var plan = Levels.DayPlan.Read(content, day);
            double tips = Won(Levels.Hand.Patient, Games);
            double hints = Won(Levels.Hand.Shown, Games);
            withTips += tips;
            byHints += hints;
            // Only a day that tips mostly win and hints mostly lose is played again, for example
            // with 3 of 5 against 2 of 5. The sixty games with tips come first and have to confirm
            // that the day can be kept. Only then do hints have to win half of sixty games.
            if (tips > Mostly && hints < Mostly && Won(Levels.Hand.Patient, GamesToBeSure) > Mostly)
                Assert.True(Won(Levels.Hand.Shown, GamesToBeSure) >= Mostly, $"Hints lose day {day}");

            // Both hands get the same board, wishes and waiting times, so that only the choice of
            // moves sets them apart.
            double Won(Levels.Hand hand, int games) =>
                plan.ShareWon(new Levels.HexTrial(plan.Board, day).Play(plan.Wishes, games, hand, 0, plan.Waiting));
        }

        Assert.True(byHints > withTips, $"{byHints / Last:P0} of the games are won by hints, {withTips / Last:P0} without");
    }

    /// <summary>Days after the hundredth take over ideas and advice from earlier ones, which may have other covers.</summary>
    [Fact]
    public void WhatAnIdeaNamesComesOnItsDay()
    {
        // Ids of what the words may mean: a material or a cover. The longest word that fits counts.
        (string Word, int[] Things)[] names =
        [
            ("棉花糖", [6]), ("焦糖", [1029]), ("彩糖", [108]), ("糖", [1000, 1030, 1031, 1032]), ("炸弹", [1001]), ("曲奇", [1002, 1029]),
            ("芝士", [106]), ("奶酪", [1003]), ("冰", [5, 102]), ("冻", [5, 102]), ("鸡蛋", [9]), ("蛋壳", [107]), ("转盘", [1014]),
            ("闹钟", [1028]), ("巧克力", [104]), ("奶泡", [103]), ("收纳盒", [1025]), ("吸铁石", [1015]), ("三色球", [1016]), ("铃", [1018]),
            ("抹茶", [8, 105]),
        ];
        foreach (var idea in tables[H + "Level/DayIdeas"])
        {
            var map = ReadMap(int.Parse(idea.Id));
            // The three fields are joined and split into things, and of each thing only the part
            // before the dash is its id. "1002-3#5" gives 1002 and 5. A field that the map doesn't
            // have adds an empty text, which no id equals.
            var comes = $"{map["tiles"]},{map["effects"]},{map["EffectAddCellCount"]}".Split(',', '#')
                .Select(thing => thing.Split('-')[0]).ToHashSet();
            // The full stop between both texts keeps the end of one and the beginning of the other
            // from forming a word.
            string text = $"{idea.Text("idea")}。{idea.Text("next")}";
            foreach (var (word, things) in names)
            {
                // One of the things that a word may mean is enough. For "冰", either 5 or 102 has
                // to be on the map.
                tables.Expect(!text.Contains(word) || things.Any(thing => comes.Contains($"{thing}")), idea, "next", $"no {word} comes");
                // What was found is taken out, so that a shorter word doesn't find it again: after
                // "棉花糖" is gone, its "糖" no longer asks for sugar. A longer word therefore has to
                // stand before the shorter one in the list.
                text = text.Replace(word, "");
            }
        }

        tables.Report();
    }

    /// <summary>After the hundredth day a sign tells now and then what falls on ten days.</summary>
    [Fact]
    public void WhatIsSaidToFallOnTenDaysFallsOnEachOfThem()
    {
        const int Decade = 10;
        var pieces = tables[H + "Level/Material_Introduction"].ToDictionary(piece => piece.Text("name"), piece => piece.Id);
        // Signs use the short name of this piece, so it gets a second entry with the same id. A
        // sign with any other name that the table doesn't have would end the test in an exception.
        pieces["炸弹"] = pieces["肉球炸弹"];
        int told = 0;
        foreach (var idea in tables[H + "Level/DayIdeas"])
        {
            if (FallsOnTenDays().Match(idea.Text("idea")) is not { Success: true } falls)
                continue;

            told++;
            string piece = pieces[falls.Groups[1].Value];
            int first = int.Parse(idea.Id);
            // Goes on to the end of the decade in which the sign stands, and not for ten days from
            // there. A sign of day 101 is checked up to 101 + 9 - 0 = 110, and one of day 105 up
            // to 105 + 9 - 4 = 110.
            for (int day = first; day <= first + Decade - 1 - ((first - 1) % Decade); day++)
            {
                // Only this field counts. Lying on the board when the day begins is not enough for
                // a piece that is said to fall.
                var falling = $"{ReadMap(day)["EffectAddCellCount"]}".Split(',', '#').Select(extra => extra.Split('-')[0]);
                tables.Expect(falling.Contains(piece), idea, "idea", $"it doesn't fall on day {day}");
            }
        }

        // If the wording of the signs changed, the pattern would find none of them, and the test
        // would pass without having checked a day.
        Assert.True(told > 0);
        tables.Report();
    }

    /// <summary>Guests and teachers come at any hour of the player's day.</summary>
    [Fact]
    public void NobodyGreetsAtTheWrongHour()
    {
        foreach (var greeting in tables[H + "sayHello"])
            tables.Expect(!Hour().IsMatch(greeting.Text("description")), greeting, "description", "it may be another time of the day");

        // These two files are searched as a whole, so a greeting is found in whatever field it
        // stands.
        foreach (int day in new[] { 1, 2 })
            Assert.DoesNotMatch(Hour(), File.ReadAllText(Path.Combine(tables.Folder, H, $"Level/GameGuideLevel{day}.json")));

        tables.Report();
    }

    /// <summary>
    /// Three alike make level 2, and each further one a level more. A sign that counts them leads to what somebody orders.
    /// </summary>
    [Fact]
    public void WhatTheSignCountsIsOrdered()
    {
        // The place of a sign gives the level: "三" is at 0 and means level 2, "六" is at 3 and
        // means level 5. A level that is named outright, as in "4级", is taken as it is.
        const string Counts = "三四五六";
        foreach (var idea in tables[H + "Level/DayIdeas"])
        {
            List<int> promised =
            [
                .. PortionsTogether().Matches(idea.Text("idea"))
                    .Select(found => Counts.IndexOf(found.Value[0], StringComparison.Ordinal) + 2),
                .. LevelNamed().Matches(idea.Text("idea")).Select(found => found.Value[0] - '0'),
            ];
            var ordered = tables[$"{H}Level/Visitor/{idea.Id}"].Select(visitor => visitor.Number("zodiziLevel"));
            // One promised level that a visitor orders is enough, even if the sign names several.
            // An idea that counts nothing passes.
            tables.Expect(promised.Count == 0 || promised.Intersect(ordered).Any(), idea, "idea", "nobody orders that level");
        }

        tables.Report();
    }

    [Fact]
    public void MaterialsAreExplainedWhereTheyFirstLie()
    {
        var days = new List<HashSet<string>>();
        // Reads the maps from day 1 on until a number is missing, so days after a gap wouldn't be
        // looked at. The place in the list is the day less one.
        while (File.Exists(MapOf(days.Count + 1)))
        {
            var map = ReadMap(days.Count + 1);
            string extras = string.Join(',', $"{map["EffectAddCellCount"]}".Split('#', ',').Select(extra => extra.Split('-')[0]));
            days.Add([.. $"{map["tiles"]},{map["effects"]},{extras}".Split(',')]);
        }

        // Later rows are for players who were past the first day when the thing came into the game.
        var explained = new HashSet<string>();
        foreach (var row in tables[H + "Level/IntroductionLevelList"])
        {
            string thing = row.Text("id");
            int day = row.Number("level");
            // The first row of a thing has to name the first day on which it lies. A thing that is
            // on no map gives -1 + 1 = 0, which is no day. Further rows of the same thing only
            // need a day on which it lies. The order of the rows decides which of them is the
            // first.
            tables.Expect(explained.Add(thing) ? days.FindIndex(there => there.Contains(thing)) + 1 == day : days[day - 1].Contains(thing),
                row, "level", "it doesn't come up on that day");
        }

        // These need no explanation, the empty text among them, which comes from an empty field.
        // Whatever else lies on any day has to have a row in the list.
        string[] basic = ["", "0", "1", "2", "3"];
        Assert.Empty(days.SelectMany(there => there).Except(basic).Except(explained));

        tables.Report();
    }

    /// <summary>A board that is laid anew may leave the ground of its old figure behind.</summary>
    [Fact]
    public void GroundsLieBelowTheirFigures()
    {
        // Looks that stand for a closed place. For these alone, nothing that shuts a place may lie
        // outside the figure.
        string[] shut = ["pond", "tower"];
        var pictures = new PictureLibrary(Path.Combine(tables.Folder, "Pictures"));
        foreach (var ground in tables[H + "Level/DayGrounds"])
        {
            string look = ground.Text("look");
            tables.Expect(pictures.Has($"Hex/Board/Ground/{look}/floor"), ground, "look", "has no pictures");

            string[] rows = [.. ground.Members["rows"]!.AsArray().Select(row => $"{row}")];
            // The size is settled before anything else, because the places below are compared by
            // number with the fields of the map. A figure of another size is reported once and
            // then left.
            bool isBoard = rows.Length == HexGrid.height && rows.All(row => row.Length == HexGrid.width);
            tables.Expect(isBoard, ground, "rows", "has another size than the board");
            if (!isBoard)
                continue;

            // The figure is written from the top row down, while the map's numbers are matched
            // from the bottom row up, so the rows are turned round before they are joined. Without
            // this a figure would be compared upside down.
            string places = string.Concat(rows.Reverse());
            foreach (int day in ground.Members["days"]!.AsArray().Select(day => (int)day!))
            {
                var map = ReadMap(day);
                int[] tiles = Numbers("tiles"), covers = Numbers("effects"), isPlace = Numbers("maps");
                // A '#' is a place of the figure, and a 0 in maps means that the board has no
                // place there. The two may not meet.
                tables.Expect(places.Zip(isPlace).All(place => place is not ('#', 0)), ground, "rows", $"day {day} has a hole there");

                // Outside the figure, a tile above 3 or any cover counts as something that shuts a
                // place.
                bool isShutElsewhere = places.Where((ground, place) => ground != '#' && (tiles[place] > 3 || covers[place] > 0)).Any();
                tables.Expect(!isShutElsewhere || !shut.Contains(look), ground, "rows", $"what shuts it lies elsewhere on day {day}");

                int[] Numbers(string field) => [.. $"{map[field]}".Split(',').Select(int.Parse)];
            }
        }

        tables.Report();
    }

    /// <summary>
    /// Each value of ACHIEVEMENT_TASK has parts between bars, and the number beside a table tells
    /// which part lists its tasks. In "5|1,2|7|9" the tasks 1 and 2 belong to task, 7 to task_daily
    /// and 9 to task_level.
    /// </summary>
    [Fact]
    public void TasksAreCounted()
    {
        // a task that nobody counts is a present: it needs nothing
        foreach (var (table, place) in new[] { ("task", 1), ("task_daily", 2), ("task_level", 3) })
            foreach (var task in tables[H + table])
                tables.Expect(task.Number("param1") == 0
                    || Constant.ACHIEVEMENT_TASK.Values.Any(counts => counts.Split('|')[place].Split(',').Contains(task.Id)),
                    task, "param1", "nobody counts it");

        tables.Report();
    }

    /// <summary>What the player owns is looked up by the rule itself.</summary>
    [Fact]
    public void AchievementsAreCounted()
    {
        // These files name the types without counting anything. If they were searched, each type
        // would be found and the test could not fail.
        string[] elsewhere = ["AchievementType.cs", "Constant.AchievementStatistics.cs"];
        string samples = $"{Path.DirectorySeparatorChar}Samples{Path.DirectorySeparatorChar}";
        // The source text itself is searched, so the test needs the src folder beside the content
        // folder. Samples and the PublicApi files are left out as well.
        string code = string.Concat(Directory.EnumerateFiles(Path.Combine(tables.Folder, "../src"), "*.cs", SearchOption.AllDirectories)
            .Where(file => !elsewhere.Contains(Path.GetFileName(file)) && !file.Contains(samples) && !file.EndsWith(".PublicApi.cs"))
            .Select(File.ReadAllText));
        // Several achievements may share a type, and one look for each type is enough. Those that
        // aren't shown don't have to be counted.
        foreach (var row in tables[H + "achievement"].Where(row => row.Number("show") != 0).DistinctBy(row => row.Number("type")))
        {
            var type = (AchievementType)row.Number("type");
            // The name has to stand as a whole word, so a longer name that contains it doesn't
            // count. A mention in a comment does.
            tables.Expect(Regex.IsMatch(code, $@"\b{type}\b"), row, "type", "nothing in the house counts it");
        }

        tables.Report();
    }

    private string MapOf(int day) => Path.Combine(tables.Folder, H, "Level/Map", $"{day}.json");

    /// <summary>
    /// Reads the file anew on each call. A day without a map ends the test with an exception, so
    /// MaterialsAreExplainedWhereTheyFirstLie asks first whether the file exists.
    /// </summary>
    private JsonNode ReadMap(int day) => JsonNode.Parse(File.ReadAllText(MapOf(day)))!;

    /// <summary>
    /// Takes the name up to the first comma: "这十天会掉炸弹，" gives "炸弹". A sign without that comma isn't
    /// recognised.
    /// </summary>
    [GeneratedRegex("这十天(?:会|偶尔)掉(.+?)，")]
    private static partial Regex FallsOnTenDays();

    [GeneratedRegex("早呀|早安|早上好|中午好|下午好|晚上好|晚安|凌晨")]
    private static partial Regex Hour();

    /// <summary>
    /// Finds a count of portions from three to six. The test reads only the first sign of a match,
    /// so the number has to stay in front.
    /// </summary>
    [GeneratedRegex("[三四五六]份")]
    private static partial Regex PortionsTogether();

    [GeneratedRegex("[1-9]级")]
    private static partial Regex LevelNamed();

    /// <summary>
    /// Finds the id of a cat in a story: "%%A:5%" gives 5.
    /// </summary>
    [GeneratedRegex("%%A:([0-9]+)%")]
    private static partial Regex CatMarker();
}
