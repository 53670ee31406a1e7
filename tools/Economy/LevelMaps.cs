namespace Economy;

/// <summary>The chapters and levels of the two maps: who comes, what they wish for, how strong the dishes and cats must be.</summary>
internal sealed class LevelMaps
{
    private const string Folder = "LevelScene/Config/";
    private const int EntranceLevel = 6;
    private const int LevelsOfChapter = 10; // the star boxes ask for up to thirty stars
    private const int FirstFillingSnack = 7; // from here on one snack feeds as much as two or more

    /// <summary>A cat's dress of the sea, from the star box that opens when the last chapter comes to its end.</summary>
    private const string Keepsake = "7,19,1#";

    private readonly Wishes wishes;
    private readonly Dictionary<string, string> guestIds;
    private readonly HashSet<string> met;
    private readonly List<NamedMap> names = LevelNames.Read();

    private LevelMaps(Content content)
    {
        wishes = new Wishes(content);
        guestIds = content.Read(Content.Hub + "CustomerSource").ToDictionary(row => row.Text("name"), row => row.Text("id"));
        met = content.Read(Content.Dialog + "shop_unlock").SelectMany(row => row.Text("type").Split('#'))
            .Where(entry => entry.StartsWith("1,10,")).Select(entry => entry.Split(',')[2]).ToHashSet();
    }

    public static void Write(Content content)
    {
        var maps = new LevelMaps(content);
        content.Write(Folder + "MapSource",
            maps.names.Select((map, index) => new { map = index + 1, mapName = map.Name, condition = index }));
        content.Write(Folder + "MapBigLevel", maps.Chapters().Select(chapter => new
        {
            map = chapter.Map,
            bigLevel = chapter.Number,
            bigLevelName = chapter.Names.Name,
            // No score besides the level: every shop of that level has it, and a house that first asks for one thing and then for
            // another breaks its word.
            unlockIndex = 0,
            lineLeftRight = chapter.Number % 2,
            unlockLevel = chapter.ShopLevel,
        }));
        foreach (var map in maps.Chapters().GroupBy(chapter => chapter.Map))
            content.Write($"{Folder}Map{map.Key}LevelSource", map.SelectMany(maps.Levels).ToList());

        int chapters = maps.Chapters().Count();
        content.Write(Folder + "StarRewardSource", Enumerable.Range(1, chapters).Select(chapter => new
        {
            bigLevel = chapter,
            rewards10 = $"5,2,{60 + (10 * chapter)}#2,{2001 + (chapter % 4)},2",
            rewards20 = $"{(chapter == chapters ? Keepsake : "")}5,5,1#2,2000,{2 + (chapter / 8)}",
            rewards30 = $"5,1,{20 + chapter}#4,402,1#2,2005,{1 + (chapter / 15)}",
        }));
        content.Write(Folder + "BoxSource", Enumerable.Range(1, chapters).Select(chapter =>
        {
            int snack = 1 + (chapter / 4);
            int count = snack < FirstFillingSnack ? 2 : 1;
            string rewards = $"5,1,{10 + (chapter / 2)}#5,8,{4 + (chapter / 6)}#3,{snack},{count}";
            return new { bigLevel = chapter, rewards };
        }));
    }

    /// <summary>Writes only who comes to each level and what it is called. Wishes, moves and stars stay as they are.</summary>
    public static void WriteNames(Content content)
    {
        var maps = new LevelMaps(content);
        foreach (var (index, map) in maps.names.Index())
        {
            string table = $"{Folder}Map{index + 1}LevelSource";
            var rows = content.Read(table);
            foreach (var (row, level) in rows.Zip(map.Chapters.SelectMany(chapter => chapter.Levels)))
            {
                string guest = maps.guestIds[level.Guest];
                row.Members["smallLevelName"] = level.Title;
                row.Members["gameVisitor"] = guest;
                row.Members["unlockVisitor"] = maps.Meet(guest);
            }

            content.Write(table, rows.Select(row => row.Members));
        }
    }

    private IEnumerable<Chapter> Chapters()
    {
        (int From, double Step)[] pace = [(5, 1.6), (24, 1.4)];

        // The first chapter opens with the entrance, as a main task asks for wins at once.
        return pace.SelectMany((map, index) => Enumerable.Range(1, names[index].Chapters.Count)
            .Select(chapter => new Chapter(index + 1, chapter,
                (index, chapter) == (0, 1) ? EntranceLevel : map.From + (int)Math.Ceiling(chapter * map.Step),
                names[index].Chapters[chapter - 1])));
    }

    /// <summary>The guest who comes for good with this level, or "0" when they did before.</summary>
    private string Meet(string guest) => met.Add(guest) ? guest : "0";

    private IEnumerable<object> Levels(Chapter chapter)
    {
        for (int level = 1; level <= LevelsOfChapter; level++)
        {
            int running = ((chapter.Number - 1) * LevelsOfChapter) + level;
            var name = chapter.Names.Levels[level - 1];
            string guest = guestIds[name.Guest];
            int value = Wishes.ValueAt(chapter.ShopLevel);
            var (first, second) = chapter.Map == 1 || level % 3 == 0 ? ("Zodizi", "Food") : ("Cold", level % 3 == 1 ? "Food" : "Zodizi");
            int pieces = 10 + (level * 2 / 3) + (chapter.Number / 6);
            yield return new
            {
                map = chapter.Map,
                bigLevel = chapter.Number,
                smallLevel = level,
                smallLevelName = name.Title,
                Label1 = wishes.Pick(first, chapter.ShopLevel, running),
                Label2 = wishes.Pick(second, chapter.ShopLevel, running + 1),
                Label3 = wishes.Pick("Cat", chapter.ShopLevel, running + 2),
                label1Score = (pieces * value).ToString(),
                label2Score = ((pieces - 1) * value).ToString(),
                label3Score = ((pieces - 2) * value).ToString(),
                score1 = 14,
                step = 24 + (chapter.Number / 8) - (level % 4 == 0 ? 2 : 0),
                starScore = $"{24 * value},{42 * value},{60 * value}",
                challengeLimite = level % 5 == 0 ? 2 : 3,
                userPower = 5 + (chapter.Number / 10),
                unlockBox = level == LevelsOfChapter ? 1 : 0,
                gameVisitor = guest,
                unlockVisitor = Meet(guest),
                rewards = Rewards(chapter, level),
                Star3Rewards = $"5,2,{15 + (2 * chapter.Number)},100#5,9,{GoldOf(chapter)},100",
            };
        }
    }

    /// <summary>
    /// What three stars bring. Beginners win many boards on an evening. Later ones are few, and each is worth a few percent of what the
    /// shop's next level costs when the chapter opens.
    /// </summary>
    private static long GoldOf(Chapter chapter)
    {
        const int FirstDearLevel = 12;
        int level = chapter.ShopLevel;
        return Curves.Neat(level < FirstDearLevel ? 45 * Math.Pow(1.3, level) : 170 * Math.Pow(1.26, level));
    }

    private static string Rewards(Chapter chapter, int level)
    {
        int[] materials = [1011, 1012, 1013, 1014, 1015, 1016, 1021, 1022, 1023, 1024, 1025, 1026, 1031, 1032, 1033, 1034, 1035, 1036, 1037,
            1038, 1041, 1042];
        int tool = 2001 + ((level + chapter.Number) % (chapter.Map == 1 ? 3 : 4));
        int material = materials[((chapter.Number * 5) + (level * 3)) % materials.Length];
        return $"2,{tool},{1 + (chapter.ShopLevel / 18)},75#1,{material},{2 + (chapter.ShopLevel / 12)},100"
            + (level % 5 == 0 ? "#2,2000,1,60" : "#17,3001,2,50");
    }

    private readonly record struct Chapter(int Map, int Number, int ShopLevel, NamedChapter Names);
}
