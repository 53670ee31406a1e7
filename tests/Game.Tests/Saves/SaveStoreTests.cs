/*
 * Checks how ZRK_Files stores saves and how PlayerDataSourceProxy watches over them by checksums.
 * The files live in memory and outlast the world: Restart ends one world and starts another over
 * the same files, so that only what reached the disk is left. Restart then loads the checksums,
 * which is when damage is found and the saves go back to a backup. Tests switch the protection on
 * themselves, as a new world starts with plain saves.
 */
using Engine;
using Gloabal;
using QVFW;

namespace Game.Tests.Saves;

public sealed class SaveStoreTests : IDisposable
{
    private const string User = """{"name":"小夏","gold":120}""";
    private readonly MemoryPlayerFiles files = new();
    private World world;

    public SaveStoreTests() => world = Start();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Bytes_come_back_from_their_code()
    {
        for (int length = 0; length < 300; length++)
        {
            byte[] bytes = new byte[length];
            // The length is the seed, so a failure comes back with the same bytes.
            new Random(length).NextBytes(bytes);

            // Long runs of ones are what the two short symbols are for.
            bytes.AsSpan(length / 3, length / 3).Fill(0xFF);

            string text = EncodingExtensions.ToBase62(bytes);

            Assert.All(text, c => Assert.Contains(c, EncodingExtensions.Base62CodingSpace));
            Assert.Equal(bytes, EncodingExtensions.FromBase62(text));
        }

        Assert.Equal(62, EncodingExtensions.Base62CodingSpace.Distinct().Count());
        // Even no bytes give one symbol, so the code of a save is never an empty text.
        Assert.Equal(EncodingExtensions.Base62CodingSpace[..1], EncodingExtensions.ToBase62([]));
        Assert.Equal(0ul, EncodingExtensions.GetCRC32Str(""));
    }

    [Fact]
    public void A_save_is_plain_or_protected_as_the_switch_says()
    {
        // The leading slash is dropped from the path, and the blanks around the text are trimmed.
        ZRK_Files.Write("/data/old.json", $" {User}\n");
        Assert.Equal(User, files.ReadText("data/old.json"));
        SysConfig.EnableEncrypt = true;

        using (new ZRK_Files.WriteLock())
        {
            ZRK_Files.Write("data/user3D.json", User);
            // The later text would normally win, but it is no JSON and the file is a .json, so the
            // record before it stays. The .txt below takes the same words.
            ZRK_Files.Write("data/user3D.json", "no record");
        }

        ZRK_Files.Write("data/note.txt", "no record");

        // The code, a bar, and the checksum as a decimal number.
        Assert.Matches("^[0-9A-Za-z]+[|][0-9]+$", files.ReadText("data/user3D.json"));
        Assert.Equal(User, ZRK_Files.Read("data/user3D.json"));
        // Written before the switch was on: a plain save stays readable under protection.
        Assert.Equal(User, ZRK_Files.Read("data/old.json"));
        Assert.Equal("no record", ZRK_Files.Read("/data/note.txt"));
        Assert.Equal("", ZRK_Files.Read("none.json"));
    }

    [Fact]
    public void A_save_that_was_changed_by_others_is_refused()
    {
        SysConfig.EnableEncrypt = true;
        ZRK_Files.Write("data/user3D.json", User);
        string stored = files.ReadText("data/user3D.json")!;

        // The changes hit each part: the code without its first symbol, the sum without its last
        // digit, no sum at all, another first symbol, and a letter in the sum.
        foreach (string other in new[] { stored[1..], stored[..^1], stored[..9] + "|", "x" + stored[1..], stored.Replace("|", "|x") })
        {
            files.WriteText("data/user3D.json", other);
            Assert.Equal("CRC ERROR", Assert.Throws<InvalidDataException>(() => ZRK_Files.Read("data/user3D.json")).Message);
        }
    }

    [Fact]
    public void Writes_wait_while_the_save_folders_are_packed()
    {
        SysConfig.EnableEncrypt = true;
        ZRK_Files.Write("data/user3D.json", User);
        byte[] before = files.Read("data/user3D.json")!;

        ZRK_Files.SetWriteLock(true);

        // Locks are counted. If this one opened the outer lock, the next writes would reach the
        // disk and the comparison with the earlier bytes would fail.
        using (new ZRK_Files.WriteLock())
        {
            // Ends within the other lock, which goes on.
        }

        // Both spellings of the path mean one file, so the second text replaces the first while
        // they wait, and the error below names the file once.
        ZRK_Files.Write("/data//user3D.json", "{\"gold\":1}");
        ZRK_Files.Write("data/user3D.json", "{\"gold\":2}");
        ZRK_Files.Write("data/cats.json", "{\"cats\":3}");
        Assert.Equal(before, files.Read("data/user3D.json"));
        // Reads see the waiting text before the disk has it.
        Assert.Equal("{\"gold\":2}", ZRK_Files.Read("data/user3D.json"));

        // Also a full disk loses nothing.
        using (var log = Log.Capture())
        {
            files.Failure = PlayerFilesProblem.DiskFull;
            ZRK_Files.SetWriteLock(false);
            files.Failure = null;
            Assert.Contains("data/user3D.json, data/cats.json", Assert.Single(log.Errors));
        }

        // There is room again. The saves that failed have to be on the disk before the restart, as
        // what was in memory is gone after it.
        ZRK_Files.Write("data/other.json", "{}");

        Restart();
        Assert.Equal("{\"gold\":2}", ZRK_Files.Read("data/user3D.json"));
        Assert.Equal("{\"cats\":3}", ZRK_Files.Read("data/cats.json"));
    }

    [Fact]
    public void What_is_paid_and_what_it_brings_reach_the_disk_together()
    {
        // Outside of a tick the group is written as soon as Buy ends.
        Buy();
        Assert.True(files.Exists("data/goods.json"));
        // Otherwise the money file of the first purchase would fail the check inside of the
        // second.
        files.Delete("data");

        // Here a card that was spent earlier in the tick belongs to the price.
        bool isCardAlone = true;
        world.Platform.Workers.MainThread.Post(() =>
        {
            ZRK_Files.Write("data/card.json", "{}");
            Buy();
            // The purchase is over but the tick isn't, so the card and both files still wait. They
            // come to the disk together when the tick ends.
            isCardAlone = files.Exists("data/card.json");
        });
        world.Tick();
        Assert.False(isCardAlone);
        Assert.Equal(["data/card.json", "data/goods.json", "data/money.json"], files.List("data"));

        void Buy()
        {
            using var together = new ZRK_Files.WriteGroup();
            ZRK_Files.Write("data/money.json", "{}");
            Assert.False(files.Exists("data/money.json"));
            ZRK_Files.Write("data/goods.json", "{}");
        }
    }

    [Fact]
    public void Damaged_saves_go_back_to_the_last_good_start()
    {
        using var log = Log.Capture();
        SysConfig.EnableEncrypt = true;
        Checksums.LoadCRCData();
        ZRK_Files.Write("data/user3D.json", User);
        ZRK_Files.Write("GameData//PlayerData.json", "{\"level\":7}");
        // All sums fit at this start, so it makes the backup that the test goes back to later.
        Restart();
        Assert.True(files.Exists("log7d.log"));
        ZRK_Files.Write("data/user3D.json", "{\"gold\":5}");
        ZRK_Files.Write("data/new.json", "{}");

        // Coded again with the right sum, but not by the game.
        byte[] logBefore = files.Read("log7z.log")!;
        ZRK_Files.Write("data/user3D.json", "{\"gold\":99999}");
        // The save now has a valid code of its own, but the older log still holds the sum of the
        // text with 5 gold. Only this comparison finds the change.
        files.Write("log7z.log", logBefore);
        Restart();

        Assert.Single(log.Errors);
        // Back to the state of the last good start: the 5 gold written after it are lost as well,
        // and new.json, which didn't exist then, is removed.
        Assert.Equal(User, ZRK_Files.Read("data/user3D.json"));
        Assert.Equal("{\"level\":7}", ZRK_Files.Read("GameData/PlayerData.json"));
        Assert.False(files.Exists("data/new.json"));
        Assert.Equal(["/data/user3D.json"], Checksums.Player_DataCRC!.CRCDict.Keys);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_write_that_was_cut_off_is_no_damage(bool isFirst)
    {
        using var log = Log.Capture();
        if (isFirst)
        {
            ZRK_Files.Write("data/user3D.json", User);
        }

        SysConfig.EnableEncrypt = true;
        ZRK_Files.Write("data/user3D.json", User);
        // In the first case the save before the cut was still plain, in the other it was already
        // protected.
        byte[] before = isFirst ? System.Text.Encoding.UTF8.GetBytes(User) : files.Read("data/user3D.json")!;

        if (!isFirst)
        {
            ZRK_Files.Write("data/user3D.json", "{\"gold\":5}");
        }

        // The checksum was noted, but the game ended before the save itself was in place.
        files.Write("data/user3D.json", before);
        Restart();

        Assert.Empty(log.Errors);
        Assert.Equal(User, ZRK_Files.Read("data/user3D.json"));
    }

    [Fact]
    public void Without_a_backup_the_saves_stay()
    {
        using var log = Log.Capture();
        SysConfig.EnableEncrypt = true;
        ZRK_Files.Write("data/user3D.json", User);
        ZRK_Files.Write("data/cats.json", "{}");
        // A plain text takes the place of the protected save. No start came before, so there is no
        // backup to go back to.
        files.WriteText("data/user3D.json", "{}");

        Restart();

        // One error more than where a backup was found.
        Assert.Equal(2, log.Errors.Count());
        Assert.Equal("{}", ZRK_Files.Read("data/cats.json"));
    }

    [Fact]
    public void The_game_starts_where_it_cannot_write_its_checksums()
    {
        using var log = Log.Capture();
        // Also the log of checksums can't be written now. The start tells this once and goes on.
        files.Failure = PlayerFilesProblem.ReadOnly;

        Restart();

        Assert.Single(log.Errors);
    }

    [Theory]
    [InlineData("ab$%|12")]
    [InlineData("""{"CRCDict":null}""")]
    [InlineData("""{"CRCDict":{"data/user3D.json":"1"},"lastName":"data/user3D.json","lastBefore":null}""")]
    public void A_damaged_log_of_checksums_costs_no_save(string damaged)
    {
        using var log = Log.Capture();
        SysConfig.EnableEncrypt = true;
        ZRK_Files.Write("data/user3D.json", User);
        files.WriteText("log7z.log", damaged);

        Restart();

        Assert.Equal(User, ZRK_Files.Read("data/user3D.json"));
    }

    [Fact]
    public void Protected_saves_load_once_the_protection_is_switched_off()
    {
        using var log = Log.Capture();
        SysConfig.EnableEncrypt = true;
        var user = LoadUser();
        user.data.nickname = "小夏";
        user.Save();

        Restart(isProtected: false);
        // The proxy is asked for again, since the one from before belongs to the world that has
        // ended.
        user = LoadUser();
        Assert.Equal("小夏", user.data.nickname);
        user.Save();

        // The name can be read in the raw file, so saving has replaced the protected text with a
        // plain one.
        Assert.Contains("小夏", files.ReadText("data/user3D.json"));
        Assert.Empty(log.Errors);

        static UserProxy LoadUser()
        {
            var user = Facade.GetInstance().InstanceProxy<UserProxy>();
            user.Load();
            return user;
        }
    }

    [Fact]
    public void Folders_are_copied_with_all_that_is_in_them()
    {
        ZRK_Files.Write("data/a/b/cat.json", User);
        ZRK_Files.CreateFolder("data/empty");

        ZRK_Files.CopyFolder("/data/", "GuideArchive/data");

        Assert.Equal(User, ZRK_Files.Read("GuideArchive/data/a/b/cat.json"));
        // Only direct subfolders are listed, so b is not among them. Empty folders are copied too.
        Assert.Equal(["/GuideArchive/data/a", "/GuideArchive/data/empty"], ZRK_Files.GetFoldersAt("/GuideArchive/data/"));
        ZRK_Files.DeleteFolder("GuideArchive");
        Assert.False(ZRK_Files.IsFolderExists("GuideArchive"));
    }

    /// <summary>
    /// Asked for at each use and not kept in a field, because Restart replaces the world.
    /// </summary>
    private static PlayerDataSourceProxy Checksums => Facade.GetInstance().InstanceProxy<PlayerDataSourceProxy>();

    private World Start() => new() { Platform = new PlatformServices(files) };

    /// <summary>
    /// The switch is set after the new world is made and before the checksums are loaded, so that
    /// they are judged under the right setting.
    /// </summary>
    private void Restart(bool isProtected = true)
    {
        world.Dispose();
        world = Start();
        SysConfig.EnableEncrypt = isProtected;
        Checksums.LoadCRCData();
    }
}
