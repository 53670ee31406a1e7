/*
 * Plays the game once into files kept in memory, spoils the text of the JSON saves in fresh copies
 * with a regular expression, and logs in again on what is left. Play makes the good files, Damage
 * copies and spoils them, and Enter walks through the login and asserts that the hub is reached.
 * The played files are shared by the tests and only read, so no test sees the damage done for
 * another.
 */
using System.Text.RegularExpressions;
using Engine;
using Gloabal;

namespace Game.Tests.Boot;

/// <summary>Whatever one save holds, its player reaches the hub and loses nothing else.</summary>
public sealed class AnySaveTests
{
    private const string PlayerData = "GameData/PlayerData.json";
    private const int Level = 11;

    // Any status of the account but 0 is a lock, and meant to keep the player out.
    private const string Number = @"(?<!accountStatus""):\d+";

    /// <summary>
    /// Played at the first use and then kept. A failure in Play is kept too, and meets each test
    /// that asks.
    /// </summary>
    private static readonly Lazy<Dictionary<string, byte[]>> played = new(Play);

    /// <summary>
    /// The first three replace the whole text. The fourth puts a letter into a ten-digit string, so
    /// "1772012345" becomes "1772s12345", and the last gives a list of objects a null at its head.
    /// </summary>
    [Theory]
    [InlineData(@"(?s)^.*$", "null")]
    [InlineData(@"(?s)^.*$", "[]")]
    [InlineData(@"(?s)^.*$", "{}")]
    [InlineData(@"""1772\d(\d{5})""", @"""1772s$1""")]
    [InlineData(@"\[\{", "[null,{")]
    public void A_save_that_cannot_be_used_comes_from_its_backup(string pattern, string replacement)
    {
        // All at once: each save is repaired by itself, so one that locks the player out shows here too.
        using var log = Log.Capture();
        using var stage = Enter(Damage(pattern, replacement));
        // Play set the level in its first session and the gold in its second, just before the
        // backup was made, so the backup must hold both.
        Assert.Equal(Level, KVX.Rule.ShopUnlock.Level);
        Assert.Equal(4321, ProxyCollection.bagProxy.GetMoney(MoneyType.Gold));
        Assert.Contains(log.Errors, error => error.Contains("comes from its backup"));
    }

    /// <summary>
    /// The bracket patterns match only the innermost lists and objects, and the colon spares the
    /// keys: {"a":"12"} becomes {"a":"x"}. Eighteen nines fit a long but not an int; 2000000000
    /// fits an int, but its double does not.
    /// </summary>
    [Theory]
    [InlineData(@"\[[^\[\]]*\]", "[]")]
    [InlineData(@"\[[^\[\]]*\]", "null")]
    [InlineData(@":\{[^{}]*\}", ":null")]
    [InlineData(@":""[^""]*""", @":""x""")]
    [InlineData(@":""[^""]*""", @":""""")]
    [InlineData(@":""\d+""", @":""999999999999999999""")]
    [InlineData(Number, ":-1")]
    [InlineData(Number, ":2000000000")]
    public void Nonsense_in_the_saves_locks_nobody_out(string pattern, string replacement)
    {
        using var log = Log.Capture();
        // The assertion is in Enter, which throws unless the hub is reached.
        Enter(Damage(pattern, replacement)).Dispose();
    }

    [Fact]
    public void A_save_that_has_not_loaded_does_not_replace_its_backup()
    {
        const string Late = "data/late.json";
        using var log = Log.Capture();
        var files = Damage("", "");
        using (Enter(files))
        {
            QVFW.ZRK_Files.Write(Late, """{"serverTimestamp":"7"}""");
            RecordTool.Record_Local_Backup();
        }

        // This is still well-formed JSON, so the damage shows only to a reader that looks at the
        // value.
        files.WriteText(Late, """{"serverTimestamp":"7s"}""");
        using var stage = Enter(files);
        Assert.Equal("7", new QVFW.BaseProxy().UtilityReadFile<PhoneData>(Late).serverTimestamp);
    }

    private static bool IsSave(string path) => path.EndsWith(".json", StringComparison.Ordinal);

    private static MemoryPlayerFiles Damage(string pattern, string replacement)
    {
        var files = new MemoryPlayerFiles();
        foreach (var (path, data) in played.Value)
        {
            files.Write(path, data);
            // Files with other endings stay whole, so what the tests expect back can come only
            // from those.
            if (IsSave(path))
                files.WriteText(path, Regex.Replace(files.ReadText(path)!, pattern, replacement));
        }

        return files;
    }

    private static LoginStage Enter(MemoryPlayerFiles files)
    {
        var stage = new LoginStage(files);
        try
        {
            if (stage.Read().Contains("存档损坏"))
                stage.Tap("btn_confirm");
            if (!LoginStage.User.checkedUserAgreement)
                stage.Tap("checkbutton", wait: 0.1);

            stage.Enter();
            Assert.True(stage.Scene == "Davo3V", stage.Read().ReplaceLineEndings(" "));
            return stage;
        }
        catch
        {
            // The caller's using has no stage to end when this throws, so it is ended here.
            stage.Dispose();
            throw;
        }
    }

    private static Dictionary<string, byte[]> Play()
    {
        var files = new MemoryPlayerFiles();
        using (Enter(files))
        {
            ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = Level;
            ProxyCollection.playerProxy.SaveData();
        }

        using (Enter(files))
        {
            PlayerProgress.SetMoney(MoneyType.Gold, 4321);
            RecordTool.Record_Local_Backup();
        }

        Assert.True(files.Exists(PlayerData));
        return files.List("").ToDictionary(path => path, path => files.Read(path)!);
    }
}
