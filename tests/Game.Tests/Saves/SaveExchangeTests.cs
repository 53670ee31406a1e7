/*
 * Checks that a player's save can be exchanged for a backup or for one sent by the server, and
 * that the player is left with one whole save whatever happens. Run plays one session of the game
 * over a given disk, so several calls on the same disk act as restarts, and Describe puts the
 * saves into one string by which states are compared. Recover does the same for the network: it
 * lets a fake server answer a request and tells whether the saves changed. Zip, Flip and Sign
 * build the good and the damaged answers.
 */
using System.IO.Compression;
using Engine;
using Gloabal;
using QVFW;
using Bean = HttpEntity.GameDataBean;

namespace Game.Tests.Saves;

public sealed class SaveExchangeTests
{
    /// <summary>
    /// The ids match those that Recover asks for.
    /// </summary>
    private const string Player = """{"userId":"20001","login_openid":"mi"}""";

    /// <summary>
    /// The folders that count as the save. Describe leaves out what lies elsewhere, such as the
    /// exchange folder and the logs.
    /// </summary>
    private static readonly string[] folders = ["data", "GameData", "GuideArchive"];

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Wherever_an_exchange_is_cut_off_one_save_is_whole(bool isFull, bool isProtected)
    {
        using var log = Log.Capture();
        var seen = new List<string>();
        // Each round starts from a fresh disk and lets the exchange make one more change before it
        // fails, until a round gets through without a failure. So every point of interruption is
        // tried, however many steps the exchange has.
        for (int changes = 0; ; changes++)
        {
            var disk = new MemoryPlayerFiles();
            // The new save is backed up and then replaced by an old one with partly other files. A
            // mixture of the two would therefore show in the names as well as in the texts.
            string newer = Run(disk, isProtected, () =>
            {
                Fill("新", "data/user3D.json", "data/new.json", "GameData/PlayerData.json", "GameData/bag/cats.json");
                RecordTool.Record_Backup();
            });
            string older = Run(disk, isProtected, () =>
            {
                RecordTool.Record_RemoveAll();
                Fill("旧", "data/user3D.json", "data/old.json", "GameData/PlayerData.json");
            });

            var faulty = new FaultyFiles(disk, changes, isFull);
            Run(faulty, isProtected, () => RecordTool.Record_RecoverBackup());
            // The next start loads the checksums on the intact disk. After it, an interrupted
            // exchange has to be either finished or undone.
            seen.Add(Run(disk, isProtected, () => Facade.GetInstance().InstanceProxy<PlayerDataSourceProxy>().LoadCRCData()));

            Assert.Contains(seen[^1], (string[])[older, newer]);
            Assert.False(disk.FolderExists("exchange"));

            if (!faulty.HasFailed)
            {
                Assert.Equal(newer, seen[^1]);
                break;
            }
        }

        // From some moment on, the new save counts.
        Assert.Equal(2, seen.Distinct().Count());
        // False sorts before true and OrderBy keeps equal items in order, so this holds only if no
        // old save turns up after the first new one: old, old, new, new passes, old, new, old, new
        // doesn't.
        Assert.Equal(seen.OrderBy(found => found == seen[^1]), seen);
    }

    [Theory]
    [InlineData("GameData/PlayerData.json")]
    [InlineData("GameData/1/chapter_1.json")]
    [InlineData("GameData/customer.json")]
    public void The_folder_of_the_levels_travels_for_players_of_the_hub_and_of_the_hall(string only)
    {
        var files = new MemoryPlayerFiles();
        Run(files, isProtected: false, () =>
        {
            // Just one file lies in GameData, so that file alone has to be reason enough to pack
            // the folder.
            Fill("x", "data/user3D.json", only);
            RecordTool.Record_Backup();
            RecordTool.Record_RemoveAll();
            Assert.False(files.Exists(only));
            RecordTool.Record_RecoverBackup();
        });
        Assert.True(files.Exists(only));
    }

    [Fact]
    public void What_the_hall_remembers_of_the_old_save_is_not_written_over_the_new_one() =>
        Run(new MemoryPlayerFiles(), isProtected: false, () =>
        {
            const int Coins = 7, OldCoins = 500;
            var hall = KVX.ResourceManager.Instance;
            Fill("x", "data/user3D.json");
            Remember(Coins);
            RecordTool.Record_Backup();
            // Now both the memory and the disk hold 500, while the backup holds 7.
            Remember(OldCoins);

            RecordTool.Record_RecoverBackup();
            // Saving right after the exchange would write the 500 back if the hall still had it in
            // memory. Loading again then shows what is really on the disk.
            hall.SaveTimeData();
            hall.SavePlayerData();
            hall.LoadTimeData();
            hall.LoadPlayerData();

            Assert.Equal(Coins, hall.PlayerData!.allIncome);
            Assert.Equal($"{Coins}", hall.TimeData!.holidayTimestamp);

            void Remember(int coins)
            {
                // Loading comes first because both records can be null until then.
                hall.LoadPlayerData();
                hall.LoadTimeData();
                hall.PlayerData!.allIncome = coins;
                hall.TimeData!.holidayTimestamp = $"{coins}";
                hall.SavePlayerData();
                hall.SaveTimeData();
            }
        });

    [Theory]
    [InlineData("""{"STE":"NULL ERRORNODATA!"}""", "NULL")]
    [InlineData("""{"STE":"ERRORNODATA!"}""", "ERR")]
    [InlineData("""{"STE":"ERROROPENID!"}""", "OPENID")]
    [InlineData("NULL", "NULL")]
    [InlineData(null, """{"ERR":"500" , "MSG":"Data is empty"}""")]
    public void A_refusal_is_a_word_and_changes_nothing(string? reply, string expected)
    {
        var (result, isSame) = Recover(_ => reply);
        Assert.Equal(expected, result);
        Assert.True(isSame);
    }

    [Fact]
    public void A_save_is_taken_when_it_answers_the_request_and_is_whole()
    {
        var good = new Bean { data_zip = Zip(("user3D.json", Player)), game_zip = Zip(("PlayerData.json", "{}")) };
        var (result, isSame) = Recover(nonce => Sign(good, nonce));
        Assert.Equal("OK", result);
        Assert.False(isSame);

        // Words inside of the save are no refusal.
        good.f_name = "STE NULL ERRORNODATA!";
        (result, isSame) = Recover(nonce => Sign(good, nonce));
        Assert.Equal("OK", result);
        Assert.False(isSame);

        (result, isSame) = Recover(nonce => Sign(good, nonce + "0"));
        Assert.Equal("NULL", result);
        Assert.True(isSame);
        (result, isSame) = Recover(nonce => Sign(good, nonce).ToLowerInvariant());
        Assert.Equal("NULL", result);
        Assert.True(isSame);
        // In turn: nothing, a symbol outside the code, a text cut short, an archive without files,
        // one without user3D.json, three with paths that lead out of the folder, one changed
        // letter, and a file that is small only while packed. Each answer carries the right sign,
        // so it is refused for its content alone.
        string[] damaged =
        [
            "", "#", good.data_zip[..^40], Zip(), Zip(("cats.json", "{}")), Zip(("user3D.json", Player), ("../user3D.json", "{}")),
            Zip(("user3D.json", Player), ("/etc/cat", "{}")), Zip(("user3D.json", Player), ("a\\..\\..\\b", "{}")), Flip(good.data_zip),
            Zip(("user3D.json", Player), ("huge.json", new string(' ', 40_000_000))),
        ];
        Assert.All(damaged, text =>
        {
            var (answer, isKept) = Recover(nonce => Sign(new Bean { data_zip = text }, nonce));
            Assert.Equal("NULL", answer);
            Assert.True(isKept);
        });
        (result, isSame) = Recover(nonce => Sign(new Bean { data_zip = good.data_zip, game_zip = damaged[2] }, nonce));
        Assert.Equal("NULL", result);
        Assert.True(isSame);
    }

    /// <summary>Lets a player with a save ask for another, and tells the result and whether the save is still the same.</summary>
    private static (string Result, bool IsSame) Recover(Func<string, string?> answer)
    {
        using var log = Log.Capture();
        using var stage = new NetStage();
        HttpManager.PRI_URL_ZODIZI_HOST = "http://cafe/";
        HttpManager.HostLoaded = true;
        ZRK_Files.Write(UserProxy.FILE_PATH, Player);
        ZRK_Files.Write("GameData/bag/cats.json", "{}");
        // Lies outside the compared folders, and must not disturb the new transfer.
        stage.Files.WriteText("log4g.log", "left by an earlier transfer");
        ProxyCollection.userProxy.Load();
        // Both are read before the request: the saves as they were, and the nonce that a right
        // answer has to be signed for.
        string before = Describe(stage.Files), nonce = HttpEntity.Regular.Instance.NonceString;
        stage.Answer = _ => answer(nonce) is { } reply ? (200, NetStage.Signed(reply)) : (404, "");
        string? result = null;

        RecordTool.Record_RecoverNow("20001", "mi", "0", told => result = told);
        // The answer arrives during a tick; without it the result would stay null.
        stage.World.Tick();

        return (result!, before == Describe(stage.Files));
    }

    /// <summary>
    /// Writes the sign into the given record, so one record can be signed again for each request.
    /// </summary>
    private static string Sign(Bean record, string nonce)
    {
        record.sign = Common.Md5Sum(string.Format(HttpEntity.Regular.Instance.Signature_Record, nonce));
        return ObjectJson.Write(record);
    }

    private static string Zip(params (string Name, string Text)[] files)
    {
        using var packed = new MemoryStream();
        // The archive writes its directory when it is disposed, so this block has to end before
        // the bytes are taken.
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            foreach (var (name, text) in files)
            {
                // Short texts stay readable in the archive, so that a letter of them can be damaged.
                var level = text.Length < 1000 ? CompressionLevel.NoCompression : CompressionLevel.Optimal;
                using var writer = new StreamWriter(zip.CreateEntry(name, level).Open());
                writer.Write(text);
            }
        }

        return EncodingExtensions.ToBase62(packed.ToArray());
    }

    /// <summary>Damages one letter inside of the first file.</summary>
    private static string Flip(string text)
    {
        byte[] packed = EncodingExtensions.FromBase62(text);
        // Turns the l of login into m. The archive and the JSON inside stay well formed, so only
        // the checksum of the entry tells. The text has to be found, or the index is -1 and this
        // throws.
        packed[packed.AsSpan().IndexOf("login"u8)] ^= 1;
        return EncodingExtensions.ToBase62(packed);
    }

    [Fact]
    public void Going_back_to_the_backup_keeps_the_present_saves()
    {
        var disk = new MemoryPlayerFiles();
        string newer = "";
        string old = Run(disk, false, () =>
        {
            Fill("旧", "data/user3D.json");
            RecordTool.Record_Local_Backup();
        });
        Assert.Equal(old, Run(disk, false, () =>
        {
            Fill("新", "data/user3D.json");
            // Taken before going back, since Run describes the disk only afterwards. The last
            // assertion compares with it: the present saves have become the backup that
            // Record_RecoverBackup brings.
            newer = Describe(disk);
            RecordTool.Record_Local_RecoverBackup();
        }));
        Assert.Equal(newer, Run(disk, false, () => RecordTool.Record_RecoverBackup()));
    }

    /// <summary>Starts the game, ends it, and tells what it has saved.</summary>
    private static string Run(PlayerFiles files, bool isProtected, Action act)
    {
        using var world = new World { Platform = new PlatformServices(files, new Device(new MemoryPlayerFiles())) };
        SysConfig.EnableEncrypt = isProtected;

        // A power cut ends the session like a crash would, and the disk is still described. Failed
        // assertions go through.
        try
        {
            act();
        }
        catch (PowerCut)
        {
        }

        return Describe(files);
    }

    private static void Fill(string text, params string[] names) =>
        Array.ForEach(names, name => ZRK_Files.Write(name, $$"""{"text":"{{text}}"}"""));

    /// <summary>
    /// Reads through ZRK_Files, so protected and plain saves compare by their text. It needs a
    /// running world.
    /// </summary>
    private static string Describe(PlayerFiles files) =>
        string.Concat(folders.SelectMany(files.List).Select(file => $"{file}={ZRK_Files.Read(file)};"));
}
