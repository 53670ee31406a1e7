/*
 * Checks the store for player files, in memory and on disk, and the preferences built on it. Files
 * written together first go into a notebook, together.log, from which a new DiskPlayerFiles
 * completes what was cut off; opening a second one on the same folder therefore plays the part of
 * a restart. Settle brings pending files to their places. Interruptions are imitated by changing
 * the folder directly, by holding files open, or through HeldDisk, which refuses chosen writes.
 */
using System.Diagnostics;

namespace Engine.Tests;

public sealed class PlayerFilesTests : IDisposable
{
    private readonly string folder = Path.Combine(Path.GetTempPath(), "catcafe-" + Guid.NewGuid().ToString("N"));

    public void Dispose()
    {
        // The folder is not made here but by the disk store when it writes, so the cases in memory
        // leave none behind.
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Both stores are put through the same steps, so the one in memory can take the place of the
    /// disk in tests without behaving otherwise.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void KeepsFilesByPathsWithEitherSlash(bool onDisk)
    {
        PlayerFiles files = onDisk ? new DiskPlayerFiles(folder) : new MemoryPlayerFiles();
        Assert.Null(files.ReadText("data/player.json"));

        // A leading slash, a doubled one and a backslash all lead to the same file, so the second
        // text replaces the first.
        files.WriteText("/data//player.json", "旧");
        files.WriteText("data\\player.json", "新");
        files.WriteText("data/cats/2.json", "咪");
        // The name begins with "data" but is not in that folder. Listing or deleting data must
        // match whole path parts and leave this file alone.
        files.WriteText("database", "x");

        Assert.Equal("新", files.ReadText("data/player.json"));
        Assert.Equal(["data/cats/2.json", "data/player.json"], files.List("data"));
        files.Delete("data");
        Assert.Equal(["database"], files.List());
        // Paths that climb out of the folder, name a drive or are empty are refused as wrong
        // arguments, before any write.
        foreach (string outside in new[] { "../x", "data/../../x", "C:\\x", "" })
            Assert.Throws<ArgumentException>(() => files.WriteText(outside, "x"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void KeepsFoldersAndTakesFullPaths(bool onDisk)
    {
        PlayerFiles files = onDisk ? new DiskPlayerFiles(folder) : new MemoryPlayerFiles();
        // A full path that begins with the store's own Root means the same file as the rest of it
        // alone.
        files.WriteText(files.Root + "/data/cats/2.json", "咪");
        files.CreateFolder("data/empty/");
        files.Append("log.txt", "a"u8);
        files.Append("log.txt", "b"u8);

        Assert.Equal("ab", files.ReadText("log.txt"));
        Assert.Equal(2, files.SizeOf("log.txt"));
        // A folder has the size 0, whatever its files hold.
        Assert.Equal(0, files.SizeOf("data"));
        Assert.Equal(["data/cats", "data/empty"], files.ListFolders("data"));
        Assert.Equal("cats/2.json", files.Below("/data/", "data/cats/2.json"));
        files.Delete("data/cats");
        Assert.True(files.FolderExists("data/empty"));
        Assert.False(files.FolderExists("data/cats"));
        // A file of that name is not a folder, although the path exists.
        Assert.False(files.FolderExists("log.txt"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void MovesFoldersWithAllThatIsInThem(bool onDisk)
    {
        PlayerFiles files = onDisk ? new DiskPlayerFiles(folder) : new MemoryPlayerFiles();
        files.CreateFolder("new/empty");
        files.WriteTogether([new("new/cats/2.json", "2"u8.ToArray()), new("new/cats/3.json", "3"u8.ToArray())]);

        files.MoveFolder("new", "saves/data");

        // Reads the move back through a fresh store. The files were written together just before,
        // so a notebook with their old paths must not bring them back under "new".
        if (onDisk)
            files = new DiskPlayerFiles(folder);

        Assert.Equal(["saves/data/cats/2.json", "saves/data/cats/3.json"], files.List());
        Assert.Equal(["saves", "saves/data", "saves/data/cats", "saves/data/empty"], files.ListFolders());
    }

    [Fact]
    public void FailedWriteLeavesTheOldFileWhole()
    {
        var files = new DiskPlayerFiles(folder);
        files.WriteText("save.json", "old");

        // A folder in the place of the draft makes the write fail half-way, as a full disk would.
        Directory.CreateDirectory(Path.Combine(folder, "save.json.unfinished"));

        // The text goes to the draft first, and the real file is replaced only when the draft is
        // whole, so the old save survives.
        Assert.Throws<PlayerFilesException>(() => files.WriteText("save.json", "new"));

        Assert.Equal("old", files.ReadText("save.json"));
    }

    [Fact]
    public void AFolderThatHasGoneGetsNothingUntilItIsPutBack()
    {
        new DiskPlayerFiles(folder).WriteTogether([new("money", "1"u8.ToArray()), new("cats", "1"u8.ToArray())]);
        // This store has seen the folder and must know it again later, not just its path.
        var files = new DiskPlayerFiles(folder);
        files.WriteTogether([new("money", "2"u8.ToArray()), new("cats", "2"u8.ToArray())]);
        string aside = folder + "-aside";
        Directory.Move(folder, aside);

        AssertRefuses();
        // Settle must not make the folder anew either.
        files.Settle();
        Assert.False(Directory.Exists(folder));

        // The next game begins a new player there.
        new DiskPlayerFiles(folder).WriteText("money", "new");
        // There is a folder at the path again, but another player's. Writing there would mix two
        // games, so the refusal stays.
        AssertRefuses();
        // Delete does not throw here, and it must leave the other player's file in place.
        files.Delete("money");
        Assert.Equal("new", files.ReadText("money"));

        Directory.Delete(folder, recursive: true);
        Directory.Move(aside, folder);
        // With its own folder back, the store writes again. The list shows that the refused writes
        // left nothing behind: no dogs and no log.txt.
        files.WriteText("money", "3");
        Assert.Equal(["cats", "money"], new DiskPlayerFiles(folder).List());

        void AssertRefuses()
        {
            // One call for each way of writing: a single file, several together, appending and
            // making a folder.
            Action[] writes =
            [
                () => files.WriteText("money", "3"),
                () => files.WriteTogether([new("money", "3"u8.ToArray()), new("dogs", "3"u8.ToArray())]),
                () => files.Append("log.txt", "a"u8),
                () => files.CreateFolder("data"),
            ];
            foreach (var write in writes)
                Assert.Equal(PlayerFilesProblem.FolderGone, Assert.Throws<PlayerFilesException>(write).Problem);
        }
    }

    [Fact]
    public async Task AFileThatAnotherProgramHoldsIsReadAsSoonAsItIsFree()
    {
        var files = new DiskPlayerFiles(folder);
        files.WriteText("save.json", "cats");
        var holder = Hold("save.json");

        var reading = Task.Run(() => files.ReadText("save.json"));
        // The timeout proves that the read is still waiting after 300 milliseconds and has neither
        // failed nor given back something empty.
        await Assert.ThrowsAsync<TimeoutException>(() => reading.WaitAsync(TimeSpan.FromMilliseconds(300)));
        await holder.DisposeAsync();

        Assert.Equal("cats", await reading);
    }

    [Fact]
    public void ManyHeldFilesDoNotStopTheGameForLong()
    {
        var files = new DiskPlayerFiles(folder);
        string[] names = [.. Enumerable.Range(1, 36).Select(number => $"{number}.json")];
        foreach (string name in names)
            files.WriteText(name, "cats");

        FileStream[] holders = [.. names.Select(Hold)];
        var watch = Stopwatch.StartNew();
        foreach (string name in names)
            Assert.Throws<PlayerFilesException>(() => files.Read(name));

        // The lower bound shows that the store does wait for held files. The upper one allows
        // about 0.4 seconds a file on average, so 36 held files must not each cost a long wait.
        Assert.InRange(watch.Elapsed.TotalSeconds, 3, 15);
        foreach (var holder in holders)
            holder.Dispose();

        // The failed reads must not be remembered: once the files are free, they can be read.
        Assert.All(names, name => Assert.Equal("cats", files.ReadText(name)));
    }

    [Fact]
    public void WhatCannotBeTidiedUpIsNotSeenUntilItIsWrittenAnew()
    {
        using var log = Log.Capture();
        var files = new DiskPlayerFiles(folder);
        files.WriteText("photos/1.png", "old");

        // Nothing of the folder goes before the other save has reached its place, where a folder is in the way.
        files.WriteTogether([new("photos/2.png", "2"u8.ToArray()), new("save.json", "2"u8.ToArray())]);
        // Puts a folder where the save belongs, so the group in the notebook cannot be completed
        // and the deletion of photos cannot be carried out on disk.
        File.Delete(Path.Combine(folder, "save.json"));
        Directory.CreateDirectory(Path.Combine(folder, "save.json"));
        Assert.Throws<PlayerFilesException>(() => files.Delete("photos"));
        files.TidyUp("photos");

        // The photo is still on the disk but is hidden from lists and reads. That must hold after
        // a restart too, until something is written under its name.
        Assert.True(File.Exists(Path.Combine(folder, "photos/1.png")));
        Assert.Empty(files.List("photos"));

        Directory.Delete(Path.Combine(folder, "save.json"));
        files.Settle();
        files = new DiskPlayerFiles(folder);
        Assert.Empty(files.List("photos"));
        Assert.Null(files.Read("photos/1.png"));
        files.WriteText("photos/1.png", "new");
        Assert.Equal("new", files.ReadText("photos/1.png"));
    }

    /// <summary>The game is ended by force at each call to the disk, and started again.</summary>
    [Theory]
    [InlineData(false, "1 -")]
    [InlineData(true, "1 1")] // Nothing can be done then, but the old photo must not take the place of a new one.
    public void WhatCannotBeTidiedUpDoesNotComeBackFromTheNotebook(bool isNotebookHeld, string left)
    {
        using var log = Log.Capture();
        var disk = new HeldDisk();
        var files = new DiskPlayerFiles(folder, disk);
        // Both files say 0 on the disk and nothing is pending. Texts below are read as money, then
        // photo, with a dash for a file that is not there.
        Write("0");
        files.Settle();

        // The money is newer in the notebook, and keeps it open.
        disk.Held.Add("money");
        // The call throws because money cannot reach its place, yet the notebook has taken both
        // files, so a restart finds "1 1".
        Assert.Throws<PlayerFilesException>(() => Write("1"));
        if (isNotebookHeld)
            disk.Held.Add("together.log");

        var found = new HashSet<string>();
        // From here on each call to the disk first makes a copy of the folder and starts a game on
        // it. The set gathers what players would find after a stop at any of these moments.
        disk.Called = () => found.Add(EndAndStart());
        files.TidyUp("photo");
        files.TidyUp("photo");
        Assert.Null(files.Read("photo"));
        Assert.Equal(left, EndAndStart());
        // Either the photo is still there or it is gone. Money must be 1 in both, as a return to 0
        // would lose a save.
        Assert.Subset(new HashSet<string> { "1 1", "1 -" }, found);

        found.Clear();
        disk.Held.Clear();
        files.WriteText("photo", "2");
        Assert.Equal("1 2", EndAndStart());
        // "1 2" is not allowed here: up to the last call to the disk, the new photo has not yet
        // taken its place.
        Assert.Subset(new HashSet<string> { left, "1 -" }, found);

        found.Clear();
        Write("3");
        Assert.Equal("3 3", EndAndStart());
        // The group changes as one. A mixture such as "3 2" would mean that half of it was seen.
        Assert.Subset(new HashSet<string> { "1 2", "3 3" }, found);

        void Write(string text)
        {
            byte[] bytes = System.Text.Encoding.UTF8.GetBytes(text);
            files.WriteTogether([new("money", bytes), new("photo", bytes)]);
        }

        string EndAndStart()
        {
            string copy = folder + "-copy";
            CopyFolder(folder, copy);
            // Uses the usual disk, so nothing is held in the copy, and its own calls do not come
            // back to Called.
            var next = new DiskPlayerFiles(copy);
            string saves = $"{next.ReadText("money")} {next.ReadText("photo") ?? "-"}";
            Directory.Delete(copy, recursive: true);
            return saves;
        }
    }

    [Theory]
    [InlineData("before the notebook", "1 1 -")]
    [InlineData("before the files", "2 2 2")]
    [InlineData("between the files", "2 2 2")]
    [InlineData("later", "2 3 -")]
    public void FilesWrittenTogetherAreAllThereOrNone(string cutOff, string expected)
    {
        var files = new DiskPlayerFiles(folder);
        files.WriteTogether(Files(("money", "1"), ("data/cats", "1")));
        files.Settle();
        // Not settled, so the notebook still holds this group. The cases below set the files back
        // to the state at which the game might have been cut off.
        files.WriteTogether(Files(("money", "2"), ("data/cats", "2"), ("data/new", "2")));

        string Full(string name) => Path.Combine(folder, name);

        // Under its draft name the notebook is not complete and must not be used, so the old group
        // stays: "1 1 -".
        if (cutOff == "before the notebook")
            File.Move(Full("together.log"), Full("together.log.unfinished"));
        if (cutOff != "later")
            File.Delete(Full("data/new"));
        // With a whole notebook, files that are still old or missing are completed to "2 2 2",
        // whether or not money had been replaced already.
        if (cutOff is "before the notebook" or "before the files")
            File.WriteAllText(Full("money"), "1");

        if (cutOff != "later")
            File.WriteAllText(Full("data/cats"), "1");
        else
        {
            // What comes after is not undone.
            files.WriteText("data/cats", "3");
            files.Delete("data/new");
        }

        // Opening the store is what completes or drops the group; the reads below see the result.
        var next = new DiskPlayerFiles(folder);

        Assert.Equal(expected, string.Join(' ', new[] { "money", "data/cats", "data/new" }.Select(name => next.ReadText(name) ?? "-")));
        Assert.False(next.Exists("together.log"));

        static Dictionary<string, byte[]> Files(params (string Name, string Text)[] files) =>
            files.ToDictionary(file => file.Name, file => System.Text.Encoding.UTF8.GetBytes(file.Text));
    }

    /// <summary>Another program may let the game read a file that it holds. What stands there is older than the notebook.</summary>
    [Fact]
    public void SavesThatCannotReachTheirPlacesYetAreReadFromTheNotebook()
    {
        using var log = Log.Capture();
        var disk = new HeldDisk();
        var files = new DiskPlayerFiles(folder, disk);
        files.WriteTogether([new("money", "1"u8.ToArray()), new("cats", "1"u8.ToArray())]);
        files.Settle();
        disk.Held.Add("money");
        // Cats and new could be written, but the call still throws because money is held. The
        // notebook has the whole group nevertheless.
        Assert.Throws<PlayerFilesException>(() =>
            files.WriteTogether([new("money", "2"u8.ToArray()), new("cats", "2"u8.ToArray()), new("new", "2"u8.ToArray())]));

        files = new DiskPlayerFiles(folder, disk);
        // On the disk money is still 1. The 2 comes from the notebook, although the held file
        // could be read.
        Assert.Equal("222", files.ReadText("money") + files.ReadText("cats") + files.ReadText("new"));
        Assert.True(files.Exists("new"));

        disk.Held.Clear();
        // A second group must not push out what the notebook still owes from the first: money
        // becomes 3, while cats and new keep their 2.
        files.WriteTogether([new("money", "3"u8.ToArray()), new("other", "3"u8.ToArray())]);
        files.Settle();
        files = new DiskPlayerFiles(folder);
        Assert.Equal("322", files.ReadText("money") + files.ReadText("cats") + files.ReadText("new"));
    }

    [Theory]
    [InlineData("all", "old old")]
    [InlineData("data", "old new")]
    [InlineData("nothing", "new new")]
    [InlineData("all, of an older game", "old old")]
    [InlineData("data, in place of the folder, of an older game", "old new")]
    [InlineData("data, while the game is open", "old new")]
    public void SavesThatWereCopiedBackStayAsTheyWere(string copied, string expected)
    {
        string copy = folder + "-copy";
        // Settled, so the copy is a finished old game with nothing pending.
        Play("old").Settle();
        CopyFolder(folder, copy);
        // Copies of an older game do not have this file, and they must be recognised as copied
        // back without it.
        if (copied.EndsWith("older game", StringComparison.Ordinal))
            File.Delete(Path.Combine(copy, "data/opened"));

        // This game is ended by force.
        var game = Play("new");
        // With an empty part, Path.Combine gives the whole folder.
        string part = copied.StartsWith("data", StringComparison.Ordinal) ? "data" : "";
        if (copied.Contains("in place", StringComparison.Ordinal))
            Directory.Delete(Path.Combine(folder, part), recursive: true);
        if (copied != "nothing")
            CopyFolder(Path.Combine(copy, part), Path.Combine(folder, part));

        if (copied.EndsWith("open", StringComparison.Ordinal))
        {
            // The open game notices that the folder was exchanged under it. It refuses to write
            // there, and Settle must not put its newer save over the old one.
            Assert.Throws<PlayerFilesException>(() => game.WriteText("data/money", "newer"));
            game.Settle();
        }

        Directory.Delete(copy, recursive: true);
        // The second start checks that the first left nothing that would undo the copy later. The
        // list also shows that the store's own files, such as data/opened, are kept out of sight.
        for (int starts = 0; starts < 2; starts++)
        {
            var next = new DiskPlayerFiles(folder);
            Assert.Equal(expected, $"{next.ReadText("data/money")} {next.ReadText("GameData/cats")}");
            Assert.Equal(["GameData/cats", "data/money"], next.List());
        }

        DiskPlayerFiles Play(string text)
        {
            byte[] bytes = System.Text.Encoding.UTF8.GetBytes(text);
            var files = new DiskPlayerFiles(folder);
            files.WriteTogether([new("data/money", bytes), new("GameData/cats", bytes)]);
            return files;
        }
    }

    [Fact]
    public void PreferencesComeBackWithTheirTypesAndSurviveAFullDisk()
    {
        var files = new MemoryPlayerFiles();
        var preferences = new Preferences(files);
        preferences.SetInt("level", 7);
        preferences.SetString("name", "f小花");
        files.Failure = PlayerFilesProblem.DiskFull;
        // The failed Flush keeps the values and the knowledge that they are unsaved, so the next
        // Flush writes them without their being set again.
        Assert.Equal(PlayerFilesProblem.DiskFull, Assert.Throws<PlayerFilesException>(preferences.Flush).Problem);
        files.Failure = null;
        preferences.Flush();

        var again = new Preferences(files);
        Assert.Equal(7, again.GetInt("level"));
        Assert.Equal("f小花", again.GetString("name"));
        // The name holds text, so asking for a number gives the caller's default.
        Assert.Equal(-1, again.GetInt("name", -1));

        using var log = Log.Capture();
        files.WriteText("preferences.json", "{ torn");
        // Torn preferences do not stop the game: it starts with defaults and logs one error.
        Assert.Equal(0, new Preferences(files).GetInt("level"));
        Assert.Single(log.Errors);
    }

    /// <summary>
    /// Copies files over those of the same name and leaves others in the target standing. Empty
    /// folders are not copied, as only files are walked through.
    /// </summary>
    private static void CopyFolder(string from, string to)
    {
        foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            string target = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target, overwrite: true);
        }
    }

    /// <summary>
    /// FileShare.None shuts out other readers and writers until the stream is disposed.
    /// </summary>
    private FileStream Hold(string name) => new(Path.Combine(folder, name), FileMode.Open, FileAccess.Read, FileShare.None);

    /// <summary>
    /// A disk with a clock of its own. Wait moves the clock on without sleeping, so the store's
    /// waiting for a held file runs out at once.
    /// </summary>
    private sealed class HeldDisk : Disk
    {
        private long time;

        /// <summary>The files that can't be written.</summary>
        public HashSet<string> Held { get; } = [];

        public Action? Called { get; set; }

        public override long Milliseconds => time;

        public override void Begin(DiskCall call, string path)
        {
            // Runs before the call is refused or let through, so it sees the folder as it was just
            // before this step. Reads of held files pass; only writes fail.
            Called?.Invoke();
            if (call == DiskCall.Write && Held.Contains(path))
                throw new IOException("It is held");
        }

        public override void Wait(TimeSpan wait) => time += (long)wait.TotalMilliseconds;
    }
}
