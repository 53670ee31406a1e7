/*
 * Tests the code that reads and writes settings, texts, saves and logs. A test calls Use first: it
 * writes the given config files into a temporary folder and opens a World over it, and the static
 * classes under test then work with that world. Files reaches the player's files of the same
 * world, so a test can damage or inspect what those classes see. Dispose closes the world before
 * it deletes the folder.
 */
using ChannelIF;
using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Game.Tests.Saves;

public sealed class FrameworkFileTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private World? world;

    /// <summary>
    /// There is no world until Use has opened one, so reading this earlier fails.
    /// </summary>
    private PlayerFiles Files => world!.Platform.Files;

    public void Dispose()
    {
        world?.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_missing_switch_keeps_its_default()
    {
        // "True" with a capital leaves SysDebug off, while "true" turns CheatOn on. NetOn has no
        // entry and stays at its default of true.
        Use(("Config/SysConfig", """{"ConfigInfo":[{"Key":"Debug","Value":"True"},{"Key":"CheatOn","Value":"true"}]}"""));

        SysConfig.InitConfigVar();

        Assert.False(SysConfig.SysDebug);
        Assert.True(SysConfig.CheatOn);
        Assert.True(SysConfig.NetOn);
        Assert.False(SysConfig.GuideOn);
        Assert.Equal(Language.zh_CN, SysConfig.SysLanguage);
        Assert.Equal(ChannelIF.Channel.CORVANE, SysConfig.SysChannel);
    }

    [Fact]
    public void Texts_come_from_the_first_table_that_is_there()
    {
        // An empty text counts like a missing one: both give null, without a warning in the log.
        Use(("Davo3V/Config/Lauguage_zh_CN", """{"ConfigInfo":[{"Key":"hello","Value":"你好"},{"Key":"none","Value":""}]}"""));
        using var log = Log.Capture();
        var texts = LauguageMgr.GetInstance();

        texts.InitLauguageMgr("Davo3V");

        Assert.Equal("你好", texts.GetText("hello"));
        Assert.Null(texts.GetText("none"));
        Assert.Null(texts.GetText("other"));
        // Making another config manager in between must not disturb the loaded texts, so hello is
        // asked for again.
        Assert.Equal(0, new ConfigManagerByJson().GetAppSettingMaxNumber());
        Assert.Equal("你好", texts.GetText("hello"));
        Assert.DoesNotContain(log.Lines, line => line.Level >= LogLevel.Warning);
    }

    [Fact]
    public void A_damaged_save_comes_from_the_last_backup()
    {
        Use();
        using var log = Log.Capture();
        var save = new FileDataProxy<PlayerDataSourceData>("data/user3D.json");
        save.Load();
        save.data.lastName = "小夏";
        save.Save();
        RecordTool.Record_Local_Backup();
        // The text breaks off in the middle, as after a write that was cut short. Load has to log
        // one error, take the backup made above and put the whole save back on disk.
        Files.WriteText("data/user3D.json", """{"lastName":"小""");

        var again = new FileDataProxy<PlayerDataSourceData>("data/user3D.json");
        again.Load();

        Assert.Equal("小夏", again.data.lastName);
        Assert.Equal("""{"lastName":"小夏","lastBefore":""}""", Files.ReadText("data/user3D.json"));
        Assert.Single(log.Errors);
        // This file came after the backup, so nothing can replace it: its text moves to the
        // damaged folder and the path becomes free.
        Files.WriteText("data/other.json", "{");
        new FileDataProxy<PlayerDataSourceData>("data/other.json").Load();
        Assert.Equal("{", Files.ReadText("damaged/data/other.json"));
        Assert.False(Files.Exists("data/other.json"));
    }

    [Fact]
    public void The_log_file_takes_the_chosen_kinds_and_starts_again_when_it_is_full()
    {
        Use();
        // One byte over 5 MiB, which makes the file full. The pattern below is anchored at the
        // start, so it passes only if the old bytes are gone.
        Files.Write("log.txt", new byte[(5 * 1024 * 1024) + 1]);
        var log = new LogUtil(1, 0) { Level_Error = true, Level_Warn = true };
        // Lines count between Enable and Disable: d is an error too but comes too late, and the
        // info line is of a kind not chosen.
        log.Enable();
        Log.Info("nothing");
        Log.Warn("a\nb");
        Log.Error("c");
        log.Disable();
        Log.Error("d");

        Assert.Matches(@"^\[2026-03-01 10:00:00\]\[warn\] a\nb\n\[2026-03-01 10:00:00\]\[error\] c\nstackTrace: ",
            Files.ReadText("log.txt"));
        Assert.Contains(nameof(The_log_file_takes_the_chosen_kinds_and_starts_again_when_it_is_full), Files.ReadText("log.txt"));
        Assert.DoesNotContain($"{nameof(FrameworkFileTests)}.cs", Files.ReadText("log.txt")); // looking files up takes too long
        Assert.DoesNotContain("[error] d", Files.ReadText("log.txt"));
    }

    /// <summary>
    /// Of a (High), b (Special) and the plain c, Develop lets three pass, Speacial two, Deploy one
    /// and an empty state none. With a buffer of 2, two lines are in the file and the third is not
    /// yet there when it is read.
    /// </summary>
    [Theory]
    [InlineData("Develop", "1", 3)]
    [InlineData("Speacial", "1", 2)]
    [InlineData("Deploy", "1", 1)]
    [InlineData("", "1", 0)]
    [InlineData("Develop", "2", 2)]
    public void The_framework_log_lets_the_important_lines_pass(string state, string buffer, int lines)
    {
        Use(("Config/LogConfig",
            $$"""{"ConfigInfo":[{"Key":"LogState","Value":"{{state}}"},{"Key":"LogBufferNumber","Value":"{{buffer}}"}]}"""));

        QVFW.Log.Write("a", QVFW.Log.Level.High);
        QVFW.Log.Write("b", QVFW.Log.Level.Special);
        QVFW.Log.Write("c");

        // When no line passes, the file may be missing, so null is read as no lines.
        string[] written = (Files.ReadText("HollowmarchLog.txt") ?? "").Split("\r\n\n", StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(lines, written.Length);
        Assert.All(written.Take(1), line => Assert.Equal($"@Important !!! {state}|10:00|   a", line));
    }

    [Fact]
    public void A_deleted_start_folder_is_replaced_by_the_players()
    {
        // Elsewhere a folder in which a program runs can't be deleted.
        if (!OperatingSystem.IsLinux())
            return;

        Use();
        string start = Environment.CurrentDirectory;
        // The current folder belongs to the whole process, so it must be put back even when the
        // assertion fails, or other tests would run in a deleted folder.
        Environment.CurrentDirectory = Directory.CreateTempSubdirectory().FullName;
        Directory.Delete(Environment.CurrentDirectory);
        try
        {
            Assert.Equal(Files.Root, FileUtil.GetCurrentPath());
        }
        finally
        {
            Environment.CurrentDirectory = start;
        }
    }

    [Fact]
    public void Files_are_found_by_their_endings()
    {
        Use();
        foreach (string name in new[] { "a.json", "b.JSON", "c.json.bak", "sub/d.json", "e.txt" })
        {
            FileUtil.WriteFile("/cache", name, "x", false);
        }

        var found = new List<string>();
        // GetFolderFile takes its endings with a bar between them and minds case, so b.JSON is
        // left out; GetAllFilesFromDirectory takes commas and finds it. Neither lists c.json.bak,
        // which only contains .json.
        FileUtil.GetFolderFile("/cache", ref found, ".json|.txt");
        // The file is there already, and its x must survive this call.
        FileUtil.CreateLocalFile("/cache/e.txt", false);

        Assert.Equal(["/cache/a.json", "/cache/e.txt", "/cache/sub/d.json"], found);
        Assert.Equal(["a.json", "b.JSON", "e.txt", "d.json"], ZRK_Files.GetAllFilesFromDirectory("cache", ".json,.txt", fullName: false));
        Assert.Equal(5, ZRK_Files.GetAllFilesFromDirectory("cache").Count);
        Assert.Equal(["x", ""], FileUtil.ReadFile("cache/e.txt"));
        Assert.Equal(FileUtil.GetFullPath("a"), FileUtil.GetFullPath("/a"));
        using var log = Log.Capture();
        Assert.Equal("", FileUtil.ReadText("cache/none"));
        Assert.StartsWith("Exception:", log.Lines.Single().Message);
    }

    private void Use(params (string Path, string Text)[] files)
    {
        foreach (var (path, text) in files)
        {
            // Callers give paths without the ending. The files have to be there before the index
            // is made over the folder.
            string file = Path.Combine(folder, path + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }

        world = new World(new ContentIndex(folder));
    }
}
