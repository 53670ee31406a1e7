using System.Text.Json;
using QVFW;

namespace Game.Tests.Content;

/// <summary>Each scene has a table of its own for the sounds that may be asked for in it.</summary>
public sealed class SoundTableTests
{
    /// <summary>Cats are trained from the season and dishes improved from the guild match. Links lead on to all other dialogs.</summary>
    [Theory]
    [InlineData("Davo3V")]
    [InlineData("Cooking")]
    [InlineData("LevelScene")]
    [InlineData("GuildMatchScene")]
    [InlineData("StallMatchScene")]
    [InlineData("ShopCompetitionScene")]
    [InlineData("RareviZudiriMatchScene")]
    public void The_hubs_dialogs_are_heard_wherever_they_open(string scene)
    {
        using var table = JsonDocument.Parse(GameContent.Index.ReadText($"{scene}/Config/AudioConfigInfo")!);
        var known = table.RootElement.GetProperty("ConfigInfo").EnumerateArray().Select(row => row.GetProperty("Key").GetString());
        var asked = typeof(SoundAudio3DEnum).GetFields().Select(field => (string)field.GetRawConstantValue()!)
            .Except([SoundAudio3DEnum.No_Sound, SoundAudio3DEnum.Davo3V_Music]);
        Assert.Empty(asked.Except(known));
    }
}
