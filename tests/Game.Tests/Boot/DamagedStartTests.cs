/*
 * Damages saves between one start of the game and the next, and checks where the player's things
 * come from then: the local backup, the server, or a new beginning. The files outlive the stages,
 * so each new LoginStage on them is another start on the same machine. Sessions have to be
 * disposed before files are damaged, and the log is captured where errors are expected.
 */
using Engine;
using Gloabal;
using QVFW;

namespace Game.Tests.Boot;

public sealed class DamagedStartTests
{
    private const string User = "data/user3D.json";

    private readonly MemoryPlayerFiles files = new();

    [Fact]
    public void A_damaged_save_is_mended_before_the_next_backup_is_made()
    {
        const string Late = "data/cats.json";
        using (var first = new LoginStage(files))
        {
            // Written before the player enters, since the backup that is to bring it back below is
            // left by this same session.
            ZRK_Files.Write(Late, """{"cats":3}""");
            first.AgreeAndEnter();
        }

        // Two damaged starts follow each other. The one that mends the user's record must leave
        // the backup of the other file usable.
        string user = LoginAgain(User);
        Assert.Contains("\"userId\":\"20001\"", user);
        Assert.Equal("""{"cats":3}""", LoginAgain(Late));
    }

    [Fact]
    public void Without_a_backup_the_game_starts_anew_and_keeps_what_is_left()
    {
        // Started and ended without a login: the user's record exists, but there is no backup of
        // it.
        using (new LoginStage(files))
        {
        }

        Assert.Contains("gameTimeID", LoginAgain(User));
        // The cut half is put aside, not thrown away.
        Assert.StartsWith("{", files.ReadText("damaged/" + User));
    }

    /// <summary>The login would otherwise send the new beginning to the server, in the place of the only whole save.</summary>
    [Theory]
    [InlineData("GameData/PlayerData.json", true)]
    [InlineData("GameData/PlayerData.json", false)]
    [InlineData(User, true)]
    [InlineData(User, false)]
    public void What_has_no_backup_comes_from_the_server_if_the_player_wants_it(string damaged, bool isWanted)
    {
        using (var first = new LoginStage(files))
        {
            first.AgreeAndEnter();
            ProxyCollection.playerProxy.UpdatePower(7);
        }

        // The power was changed after the first login, and must have reached the server by the end
        // of this session, because the local copies are destroyed next.
        using (var second = new LoginStage(files))
            second.Enter();

        using var log = Log.Capture();
        files.WriteText(damaged, "{");
        // With the whole backup set gone, the server is the only place left that knows the power.
        foreach (string backup in files.List("").Where(path => path.Contains(LocalBackup.Set)))
            files.Delete(backup);

        using (var stage = new LoginStage(files))
        {
            Assert.Contains("如果服务器上还有完整的存档", stage.Read());
            stage.Tap("btn_confirm");
            // The agreement is part of the user's record, and has to be given again when that is
            // lost.
            if (damaged == User)
                stage.AgreeAndEnter();
            else
                stage.Enter();

            Assert.Contains("服务器上还有3月1日", stage.Read());
            stage.Tap(isWanted ? "btn_right" : "btn_left", wait: 3);
            // Taking the server's save ends the game, and the next start plays on with it.
            // Declining goes on with the new beginning.
            Assert.Equal(isWanted, stage.World.QuitRequested);
        }

        using var last = new LoginStage(files);
        last.Enter();
        Assert.Equal("Davo3V", last.Scene);
        if (isWanted)
            Assert.Equal(7, ProxyCollection.playerProxy.Player_DataArchive!.power);
    }

    /// <summary>Else the player would keep what was bought and get the price back, or lose both.</summary>
    [Theory]
    [InlineData("{", false)]
    [InlineData("[1]", true)]
    public void Money_and_what_it_has_bought_come_from_the_same_moment(string damage, bool isOnlyFoundWhenRead)
    {
        const string Money = "GameData/bag/money.json";
        const string Cards = "GameData/bag/shoppingCard.json";
        Enter(() => ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 5000));
        // The backup knows the gold before the purchase and no cards. After it, 4000 gold have
        // become 7 cards, so bringing back the money alone would leave the player with both.
        Enter(() =>
        {
            RecordTool.Record_Local_Backup();
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, -4000);
            ProxyCollection.bagProxy.AddCount(GoodsBigType.ShoppingCard, "1", 7);
        });
        string newer = files.ReadText(Cards)!;
        // A lone brace is no JSON and is noticed at the start. A list is JSON of the wrong shape,
        // and is noticed only when the login reads it.
        files.WriteText(Money, damage);

        using var log = Log.Capture();
        using var stage = new LoginStage(files);
        if (isOnlyFoundWhenRead)
            stage.Enter();

        Assert.Contains("钱和物品一起回到了备份时的数目", stage.Read());
        stage.Tap("btn_confirm");
        // One message covers both files; no second one may follow.
        Assert.DoesNotContain("损坏", stage.Read());
        if (!isOnlyFoundWhenRead)
            stage.Enter();

        // The guests go on paying.
        Assert.InRange(ProxyCollection.bagProxy.GetMoney(MoneyType.Gold), 5000, 5999);
        Assert.Equal(0, ProxyCollection.bagProxy.GetCount(GoodsBigType.ShoppingCard, "1"));
        // The cards were not damaged, but going back replaces them too, so their newer state must
        // be kept aside.
        Assert.Equal(newer, files.ReadText("damaged/" + Cards));

        void Enter(Action play)
        {
            using var stage = new LoginStage(files);
            // Without a money file this is the first start, which still needs the agreement.
            if (files.Exists(Money))
                stage.Enter();
            else
                stage.AgreeAndEnter();

            play();
        }
    }

    /// <summary>Cuts a save in half, starts the game and gives back what the save holds then.</summary>
    private string LoginAgain(string save)
    {
        // Half the bytes of a JSON object lack its closing brace, so the rest cannot be parsed.
        files.Write(save, files.Read(save).AsSpan(0, files.Read(save)!.Length / 2));
        using var log = Log.Capture();
        using var stage = new LoginStage(files);
        Assert.Equal("LoginScene", stage.Scene);
        Assert.Single(log.Errors);
        // Read through the game's own file access after the start, so this is the mended text.
        return ZRK_Files.Read(save);
    }
}
