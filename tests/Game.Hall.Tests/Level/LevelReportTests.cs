/*
 * Checks what an online hall sends to the server, by reading the requests that HallStage collects
 * in Asked. The tests set up the session directly, let the world advance so that the request goes
 * out, and parse its JSON.
 */
using System.Text.Json.Nodes;
using GameScene;

namespace Game.Tests.Hall.Levels;

public sealed class LevelReportTests
{
    [Fact]
    public void The_server_hears_how_a_level_went_but_nothing_of_helped_friends_and_takeouts()
    {
        using var hall = new HallStage(isOnline: true);
        var session = GameController.Instance;
        session.StartPlayGame(GameTypeEnum.ChallengeLevel, 12, -1);
        // Set after StartPlayGame, which has to provide the archive first. The second visitor is
        // still Doing, which fits failednode 2, and no third visitor gives pstep3 as 0.
        session.g_archiving!.gameVisitors = [Visitor(VisitorGameStateEnum.Finish, 4), Visitor(VisitorGameStateEnum.Doing, 2)];
        session.g_archiving.propertyUseInfo = [Use(PropertyEnum.Upgrade1Level, 3), Use(PropertyEnum.ClearCell, 1)];
        session.SaveGameOverData2Server(GameController.NoSpace);
        hall.World.Advance(0.5);
        var report = JsonNode.Parse(Assert.Single(hall.Asked, asked => asked.Page == "checkpoint").Data)!;
        var expected = new Dictionary<string, int>
        {
            ["nums"] = 12, ["success"] = 0, ["fails"] = 1, ["failednode"] = 2, ["pstep1"] = 4, ["pstep2"] = 2, ["pstep3"] = 0,
            ["prop1"] = 0, ["prop3"] = 1, ["prop4"] = 3,
        };
        // Only the expected keys are compared, so further fields in the report do not matter.
        Assert.Equal(expected, expected.Keys.ToDictionary(key => key, key => (int)report[key]!));

        session.StartPlayGame(GameTypeEnum.CookingLevel, -1, -1);
        session.SaveGameOverData2Server(GameController.NoCause);
        hall.World.Advance(0.5);
        // The count is still one, so the cooking level added no report of its own.
        Assert.Single(hall.Asked, asked => asked.Page == "checkpoint");
    }

    [Fact]
    public void A_save_goes_to_the_server_with_the_number_of_the_level()
    {
        using var hall = new HallStage(isOnline: true);
        GameController.Instance.StartPlayGame(GameTypeEnum.NormalLevel, 12, -1);
        // The call returns false, yet the save is found among the requests after the clock has
        // moved on.
        Assert.False(GameController.Record_Upload(HttpEntity.Regular.Instance.NonceString, null, null));
        hall.World.Advance(0.5);
        string save = hall.Asked.Last(asked => asked.Page == "save").Data;
        Assert.Equal(12, (int)JsonNode.Parse(save)!["t_point"]!);
    }

    private static GameVisitorInfo Visitor(VisitorGameStateEnum state, int steps) => new() { gameState = state, currentStep = steps };

    private static PropertyUseInfo Use(PropertyEnum item, int count) => new() { id = (int)item, count = count };
}
