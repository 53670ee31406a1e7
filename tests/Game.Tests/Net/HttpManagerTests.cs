/*
 * Checks how HttpManager turns requests of game features into web calls, reports their outcome and
 * chooses its host. A request may show a waiting dialog at once; on the next tick the dialog
 * closes and then the data or the error callback runs. The tests write both kinds of event into
 * the shared list heard, so that their order can be compared. HttpManager keeps its host in static
 * state, which the constructor sets and the host tests clear again through HostLoaded.
 */
using Engine;
using KVX.Define;
using QVFW;

namespace Game.Tests.Net;

public sealed class HttpManagerTests : IDisposable
{
    private readonly NetStage stage = new();
    private readonly List<string> heard = [];

    public HttpManagerTests()
    {
        HttpManager.PRI_URL_ZODIZI_HOST = "http://cafe/";
        // With this flag set the host given above is used as it stands; a test that wants the host
        // to be chosen sets it to false before the first read.
        HttpManager.HostLoaded = true;
        var game = Facade.GetInstance();
        // The real dialog commands are replaced by notes, which leaves "show WaitingDialog" or
        // "close WaitingDialog" in the list.
        game.RegisterCommand("Dialog3D.ShowDialogCommand", () => new Note("show", heard));
        game.RegisterCommand("Dialog3D.CloseDialogCommand", () => new Note("close", heard));
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(200, "{}", "ServerInernal")]
    [InlineData(502, "{}", "Unsteady")]
    [InlineData(200, "0", "ServerInernal")]
    [InlineData(404, "ERR:\"", "ServerInernal")]
    public void Failures_are_sorted_and_unreadable_answers_are_failures(int status, string body, string expected)
    {
        stage.Answer = _ => (status, body);
        using var log = Log.Capture();

        // A null record would add "no one", so a wrong call of the data callback shows up in the
        // list as well. The cases differ in the outcome: 502 gives Unsteady, while an unsigned
        // "{}" with status 200 counts as ServerInernal.
        HttpManager.Instance.Request_CreateGuild<KeyPair>(null, pair => heard.Add(pair?.value ?? "no one"), code => heard.Add($"{code}"));
        Assert.Equal(["show WaitingDialog"], heard);
        stage.World.Tick();

        Assert.Equal(["show WaitingDialog", "close WaitingDialog", expected], heard);
        Assert.Equal("http://cafe/index.php/zodizi/Gameguilds/addguilds.html", stage.Sent[0].Url);
    }

    [Fact]
    public void An_answer_comes_as_a_record_or_as_its_text()
    {
        stage.Answer = _ => (200, NetStage.Signed("""{"value":"布丁"}"""));

        // The type argument decides the form: KeyPair is read from the JSON, string gets the same
        // JSON untouched.
        HttpManager.Instance.Request_NewFriend<KeyPair>(new KeyPair(), pair => heard.Add(pair!.value), null);
        HttpManager.Instance.Request_QuestionSubmit<string>(null, text => heard.Add(text!), null);
        stage.World.Tick();

        Assert.Equal(["show WaitingDialog", "close WaitingDialog", "布丁", """{"value":"布丁"}"""], heard);
    }

    /// <summary>The guild may be paid for by then. Who heard of a failure would say that it isn't, and offer to pay again.</summary>
    [Fact]
    public void Whoever_fails_over_an_answer_does_not_hear_that_the_request_has_failed()
    {
        using var log = Log.Capture();
        stage.Answer = _ => (200, NetStage.Signed("{}"));

        // The exception from the data callback has to end up in the log and must not lead to the
        // error callback, which would add a code to the list.
        HttpManager.Instance.Request_CreateGuild<KeyPair>(
            null, _ => throw new InvalidOperationException("The cat sat on the letter"), code => heard.Add($"{code}"));
        stage.World.Tick();

        Assert.Equal(["show WaitingDialog", "close WaitingDialog"], heard);
        Assert.Contains(log.Errors, error => error.Contains("The cat sat on the letter"));
    }

    [Theory]
    [InlineData(200)]
    [InlineData(502)]
    public void An_answer_to_the_former_player_only_ends_the_waiting(int status)
    {
        stage.Answer = _ => (status, NetStage.Signed("{}"));

        HttpManager.Instance.Request_CreateGuild<KeyPair>(null, _ => heard.Add("data"), _ => heard.Add("error"));
        HttpManager.Instance.Request_SaveGamelog("", _ => heard.Add("data"), _ => heard.Add("error"));
        // The player changes while both requests are under way. Neither callback may run then,
        // with status 200 or 502, yet the dialog must still close or it would stay in front of the
        // new player.
        KVX.Rule.PlayerChange.Reset();
        stage.World.Tick();

        Assert.Equal(["show WaitingDialog", "close WaitingDialog"], heard);
    }

    [Fact]
    public void With_networking_off_a_feature_hears_nothing()
    {
        SysConfig.NetOn = false;

        HttpManager.Instance.Request_CreateGuild<KeyPair>(null, _ => heard.Add("data"), _ => heard.Add("error"));
        HttpManager.Instance.Request_OpenPage(null);
        stage.World.Tick();

        Assert.Empty(heard);
    }

    /// <summary>
    /// A missing or unreadable list leaves three possible hosts, and the draw may give any of them,
    /// so the test asks for membership. A list whose R0 is the number 5 instead of a text leaves
    /// just the spare one.
    /// </summary>
    [Theory]
    [InlineData(null, "http://zero/", "http://one/", "http://spare/")]
    [InlineData("miau", "http://zero/", "http://one/", "http://spare/")]
    [InlineData("""{"V0":"9","R0":5}""", "http://spare/")]
    public void The_host_is_drawn_from_the_list(string? list, params string[] possible)
    {
        HttpManager.HostLoaded = false;
        if (list != null)
            stage.Files.WriteText("logfix.txt", list);

        stage.Files.WriteText("testurl.txt", "none");
        // This answer names another host, which must reach logfix.txt without changing the host
        // already in use.
        stage.Answer = _ => (200, NetStage.Signed("""{"V0":"10","R0":"http://new/"}"""));

        string host = HttpManager.URL_ZODIZI_HOST;
        Assert.Contains(host, possible);
        Assert.Equal(host + "index.php/", HttpManager.ZodiziServer);
        stage.World.Tick();

        // The newer list is for the next run.
        Assert.Equal(host + "index.php/index/Doevent/getHostkey.html", Assert.Single(stage.Sent).Url);
        Assert.Equal("""{"V0":"10","R0":"http://new/"}""", ZRK_Files.Read("logfix.txt"));
        Assert.Equal(host, HttpManager.URL_ZODIZI_HOST);
    }

    [Fact]
    public void A_file_can_name_another_server()
    {
        HttpManager.HostLoaded = false;
        stage.Files.WriteText("testurl.txt", "http://127.0.0.1:8080/\n");

        // The line break at the end of the file is trimmed, and no list of hosts is requested.
        Assert.Equal("http://127.0.0.1:8080/", HttpManager.URL_ZODIZI_HOST);
        Assert.Empty(stage.Sent);
    }

    [Fact]
    public void A_nonce_is_eight_digits_that_last_a_second()
    {
        var clock = (ManualClock)stage.World.Time.Host;
        // Select is lazy: the checks and the passing of the clock happen while Distinct enumerates
        // in the last line. Enumerating a second time would move the clock on and draw other
        // nonces.
        var nonces = Enumerable.Range(0, 40).Select(_ =>
        {
            string nonce = HttpEntity.Regular.Instance.NonceString;
            Assert.Matches("^[0-9A-F]{8}$", nonce);
            Assert.Equal(nonce, HttpEntity.Regular.Instance.NonceString);
            clock.Pass(1);
            return nonce;
        });
        Assert.Equal(40, nonces.Distinct().Count());
    }

    private sealed class Note(string what, List<string> heard) : SimpleCommand
    {
        public override void Execute(INotification notification) => heard.Add($"{what} {notification.Type}");
    }
}
