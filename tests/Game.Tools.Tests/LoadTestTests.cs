/*
 * Runs the ServerTest scene, where a start sends 60 requests from each of 3 threads to the local
 * server, and reads the progress from its labels. The figures are prepared before the scene loads
 * and can be replaced later, which takes effect on a reload.
 */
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
        Assert.Equal("-", Label("text_thread"));
        Assert.Equal("0", Label("resultText"));
        Press("reloadButton");
        Assert.Equal("3", Label("text_thread"));
        Assert.Equal("60", Label("text_thread2"));
        Press("startButton");
        Assert.Equal("3", Label("resultText"));
        // Press has let 0.4 pass in all, enough for some of the 3 * 60 = 180 requests to end but
        // not for the whole run.
        Assert.InRange(Ended, 1, 179);
        stage.World.Advance(5);
        Assert.Equal(180, Ended);
        Assert.Equal("0s", Label("timeLengthFirst"));
        Assert.NotEqual("0s", Label("timeLength"));

        // The second start cuts off the first. If answers of the first run still counted, the
        // total would pass 180.
        Press("startButton");
        Press("startButton");
        stage.World.Advance(5);
        Assert.Equal(180, Ended);

        Press("startButton");
        // With no requests to send, the 5 threads are still counted as started, but none of their
        // requests ends.
        LoadTestSamples.Ask(threadNum: 5, times: 0);
        Press("reloadButton");
        Assert.Equal("5", Label("text_thread"));
        Assert.Equal("0", Label("resultText"));
        Assert.Equal(0, Ended);
        Press("startButton");
        Assert.Equal("5", Label("resultText"));
        Assert.Equal(0, Ended);
        Assert.Empty(stage.Errors);
    }

    [Fact]
    public void Requests_without_an_answer_count_as_well()
    {
        SysConfig.NetOn = false;
        Press("startButton");
        stage.World.Advance(5);
        // Failed requests have to count too, or a run without a network would never reach its
        // total.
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
