using Engine;
using Gallery;
using QVFW;

namespace Game.Tools.Tests;

public sealed class LoadTestTests : IDisposable
{
    private readonly ServerStage stage = new("ServerTest", () => LoadTestSamples.Ask(threadNum: 3, times: 60));

    public void Dispose() => stage.Dispose();

    [Fact]
    public void All_requests_are_counted_and_a_new_start_or_a_reload_ends_them()
    {
        Assert.Equal(("-", "0"), (Label("text_thread"), Label("resultText")));
        Press("reloadButton");
        Assert.Equal(("3", "60"), (Label("text_thread"), Label("text_thread2")));
        Press("startButton");
        Assert.Equal("3", Label("resultText"));
        Assert.InRange(Ended, 1, 179);
        stage.World.Advance(5);
        Assert.Equal((180, "0s"), (Ended, Label("timeLengthFirst")));
        Assert.NotEqual("0s", Label("timeLength"));

        Press("startButton");
        Press("startButton");
        stage.World.Advance(5);
        Assert.Equal(180, Ended);

        Press("startButton");
        LoadTestSamples.Ask(threadNum: 5, times: 0);
        Press("reloadButton");
        Assert.Equal(("5", "0", 0), (Label("text_thread"), Label("resultText"), Ended));
        Press("startButton");
        Assert.Equal(("5", 0), (Label("resultText"), Ended));
        Assert.Empty(stage.Errors);
    }

    [Fact]
    public void Requests_without_an_answer_count_as_well()
    {
        SysConfig.NetOn = false;
        Press("startButton");
        stage.World.Advance(5);
        Assert.Equal(180, Ended);

        Facade.GetInstance().SendDisposableCommand<ServerTestScene.EndGameCommand>();
        Assert.Null(stage.World.Find("ServerTestUI(Clone)"));
        Assert.Null(Facade.GetInstance().RetrieveMediator<ServerTestScene.ServerTestUIMediator>());
    }

    private int Ended => int.Parse(Label("resultEndText"));

    private string Label(string name) => stage.TextOf("ServerTestUI(Clone)/" + name);

    private void Press(string button)
    {
        stage.Press("ServerTestUI(Clone)/" + button);
        // Hasty clicks are dropped.
        stage.World.Advance(0.2);
    }
}
