using Engine;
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
            ZRK_Files.Write(Late, """{"cats":3}""");
            first.AgreeAndEnter();
        }
        string user = LoginAgain(User);
        Assert.Contains("\"userId\":\"20001\"", user);
        Assert.Equal("""{"cats":3}""", LoginAgain(Late));
    }

    [Fact]
    public void Without_a_backup_the_game_starts_anew_and_keeps_what_is_left()
    {
        using (new LoginStage(files))
        {
        }
        Assert.Contains("gameTimeID", LoginAgain(User));
        Assert.StartsWith("{", files.ReadText("damaged/" + User));
    }

    /// <summary>Cuts a save in half, starts the game and gives back what the save holds then.</summary>
    private string LoginAgain(string save)
    {
        files.Write(save, files.Read(save).AsSpan(0, files.Read(save)!.Length / 2));
        using var log = Log.Capture();
        using var stage = new LoginStage(files);
        Assert.Equal("LoginScene", stage.Scene);
        Assert.Single(log.Errors);
        return ZRK_Files.Read(save);
    }
}
