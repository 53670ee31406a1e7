/*
 * Pins down the text format in which HttpUtil exchanges data with the server: the signed form
 * fields going out, the signed envelope coming back, and the texts that callers hear when
 * something fails. NetStage stands in for the network, answers through its Answer function and
 * records requests in Sent. Callbacks wait for a tick of the stage's world, so the tests check
 * before and after Tick.
 */
using KVX;
using QVFW;

namespace Game.Tests.Net;

public sealed class EnvelopeTests : IDisposable
{
    private readonly NetStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Requests_are_signed_over_the_coded_text_and_the_time()
    {
        // The three > and three ? are there because their base64 is "Pj4+" and "Pz8/"; the
        // expected text shows * in place of the plus and @ in place of the slash.
        var param = HttpUtil.PostParam("""{"n":"小>>>???咪"}""");

        Assert.Equal(["jlink", "code", "sign"], param.Keys);
        Assert.Equal(["eyJuIjoi5bCPPj4*Pz8@5ZKqIn0=", "1772330400", "FD034FA2F8266171D61C5BF0A4ECD299"], param.Values);
        Assert.Equal("ACDF1498B080746452539BB973EE8710", HttpUtil.PostParam("")["sign"]);
    }

    [Theory]
    [InlineData(192, "application/x-www-form-urlencoded")]
    [InlineData(193, "multipart/form-data")]
    public void Long_values_go_in_parts(int length, string kind)
    {
        // 192 letters make 256 base64 characters and 193 make 260, so the switch to multipart lies
        // between the two cases.
        HttpUtil.ZodiziSyncPost("http://x/", new string('a', length));

        var (_, sentKind, body) = Assert.Single(stage.Sent);
        Assert.Equal(kind, sentKind);
        int[] places = [.. new[] { "jlink", "code", "sign" }.Select(name => body.IndexOf(name, StringComparison.Ordinal))];
        // IndexOf gives -1 for a missing name, so a first place of at least 0 and rising places
        // prove that all three fields are there and in order.
        Assert.True(places[0] >= 0 && places[0] < places[1] && places[1] < places[2]);
    }

    [Fact]
    public void Only_the_servers_own_answers_are_believed()
    {
        const string Known = """{"Timestamp":"7","DataString":"eyJhIjoxfQ==","Sign":"55BECD9FE46F0D7A748DF3760DD5BC20"}""";
        Assert.Equal("""{"a":1}""", HttpUtil.DecodeResponse(Known));
        // Quotes are taken off only as a pair around the text: inner quotes stay, and a lone or
        // unclosed quote is left as it is.
        Assert.Equal("ab\"c", HttpUtil.DecodeResponse(NetStage.Signed("\"ab\"c\"")));
        Assert.Equal("\"", HttpUtil.DecodeResponse(NetStage.Signed("\"")));
        Assert.Equal("\"ab", HttpUtil.DecodeResponse(NetStage.Signed("\"ab")));

        string[] refused =
        [
            "", "0", "null", "[]", "miau", Known[..^1], Known[..60], Known + Known,
            Known.Replace("55BE", "55be"), Known.Replace("\"7\"", "\"8\""), Known.Replace("eyJhIjoxfQ", "eyJhIjoyfQ"),
            """{"DataString":"eyJhIjoxfQ=="}""",
        ];
        Assert.All(refused, text => Assert.Null(HttpUtil.DecodeResponse(text)));
    }

    [Theory]
    [InlineData(200, "", "500", "Data is empty")]
    [InlineData(500, "<!DOCTYPE html>", "500", "Server error")]
    [InlineData(502, "ERR:no \"cat\"", "500", "ERR:no \"cat\"")]
    [InlineData(404, "0", "500", "Data 0")]
    [InlineData(201, "{}", "404", "201")]
    public void Faults_come_as_one_text(int status, string body, string code, string message)
    {
        stage.Answer = _ => (status, body);
        var heard = new List<string?>();

        // The first call has two callbacks and yields one text in total; the second has no second
        // callback, so its first one hears null.
        HttpUtil.ZadiduZido("http://x/", "", heard.Add, heard.Add);
        HttpUtil.ZadiduZido("http://x/", "", heard.Add, null);
        Assert.Empty(heard);
        stage.World.Tick();

        Assert.Equal([$$"""{"ERR":"{{code}}" , "MSG":"{{message}}"}""", null], heard);
    }

    [Fact]
    public void With_networking_off_nothing_leaves_and_every_caller_is_told()
    {
        SysConfig.NetOn = false;
        var heard = new List<string?>();

        HttpUtil.ZadiduZido("http://x/", "{}", heard.Add, heard.Add);
        HttpUtil.Get("http://x/", heard.Add, heard.Add);
        var polled = HttpUtil.ZodiziSyncPost("http://x/", "{}");
        // Even a request that can't leave stays open until the tick, so callers are told at the
        // same moment as with a real answer.
        Assert.False(polled.IsOver);
        stage.World.Tick();

        Assert.Equal(["""{"ERR":"400" , "MSG":"No response"}""", "未连接到服务器，请检查您的网络"], heard);
        Assert.Equal(NetRequestState.Error, polled.State);
        Assert.Null(polled.Response);
        Assert.Empty(stage.Sent);
    }
}
