/*
 * Checks which edits from the server reach the player's data, and that a save written with
 * encryption on can be read after it is switched off. The first test applies a list of edits and
 * compares memory with the saved file; the second writes and reads files under both settings.
 */
using Gallery;
using QVFW;

namespace Game.Tests.Hall;

public sealed class ServerEditTests : PopupStage
{
    public ServerEditTests() => HallPlayer.Make();

    [Fact]
    public void The_server_changes_coins_power_and_the_accounts_status_and_nothing_else()
    {
        Records.SavePlayerData();
        int coins = Player.allIncome;
        int stars = Player.allStar;
        // An edit that carries nothing must pass without an error.
        GameRule.Server.Modify(default);
        // Type 0 sets a number and type 1 adds to it: power gains 5, then becomes 20, and coins
        // drop by 50. Stars, the path with data/ and power in user.json are ignored.
        GameRule.Server.Modify(new()
        {
            optionList =
            [
                Change("player.json", "power", "5", 1), Change("player.json", "power", "20", 0),
                Change("player.json", "allIncome", "-50", 1),
                Change("player.json", "allStar", "7", 0), Change("data/player.json", "power", "1", 0),
                Change("user.json", "accountStatus", "2", 1), Change("user.json", "power", "3", 0),
            ],
        });
        Assert.Equal(20, Player.power);
        Assert.Equal(coins - 50, Player.allIncome);
        Assert.Equal(stars, Player.allStar);
        Assert.Equal(2, ProxyCollection.userProxy.data.accountStatus);
        // The edit changes memory only; the file keeps the coins saved at the start.
        Assert.Equal(coins, Saved.allIncome);

        static NetEntity.OptionModel Change(string file, string key, string value, int type) =>
            new() { OpName = file, OpKey = key, OpValue = value, OpType = type };
    }

    [Fact]
    public void A_protected_save_is_read_with_the_protection_switched_off()
    {
        const string Text = """{"name":"橘子"}""";
        bool isOn = SysConfig.EnableEncrypt;
        try
        {
            SysConfig.EnableEncrypt = true;
            ZRK_Files.Write("data/kept.json", Text);
            SysConfig.EnableEncrypt = false;
            Assert.Equal(Text, ZRK_Files.Read("data/kept.json"));
            Assert.Equal(Text, GameRule.Common.DecodeGameFile("data/kept.json"));
            ZRK_Files.Write("data/plain.json", Text);
            Assert.Equal(Text, GameRule.Common.DecodeGameFile("data/plain.json"));
        }
        finally
        {
            // The setting is static, so it is put back for the tests that follow, even after a
            // failed assert.
            SysConfig.EnableEncrypt = isOn;
        }
    }
}
