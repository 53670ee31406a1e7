using System.Text.Json.Nodes;
using Engine;
using Gloabal;

namespace Game.Tests.Hall;

/// <summary>What the server has for a player who comes in reaches them, in the hall and in the cafe, and holds nobody up.</summary>
public sealed class NewsOfLoginTests : HallDoor
{
    private const string Cafe = "Davo3V";
    private const string Letters = "emailidsnew", Contents = "emailnewnew";

    /// <summary>Seconds from the tap until the player stands in the house.</summary>
    private const double LongestStart = 5;

    private const int Friends = 30;

    /// <summary>A day of the hall on which the player has friends.</summary>
    private const int Day = 40;

    private readonly ManualClock town = new();

    public NewsOfLoginTests() => Server = new EditedServer(town);

    /// <summary>At the first start of all nothing was ever read, at the second the hall, and at the third the cafe, too.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(2, false)]
    public void Each_letter_reaches_the_player_with_its_gift_at_any_start(int earlierStarts, bool isInHall)
    {
        if (earlierStarts > 0)
            GoIn(isInHall: true);
        if (earlierStarts > 1)
            GoIn(isInHall: false);

        var letters = ListLetters();
        string ids = string.Join(',', letters.Select(letter => letter!["id"]));
        Server.Replacements[Letters] = new JsonObject { ["STE"] = ids }.ToJsonString();
        Server.Replacements[Contents] = new JsonObject { ["STE"] = letters }.ToJsonString();
        GoIn(isInHall);
        Assert.Equal(isInHall ? House : Cafe, Scene);
        Assert.DoesNotContain(Errors, error => error.Contains("answer"));
        var mails = ProxyCollection.emailProxy.data.emails;
        foreach (var letter in letters)
        {
            var mail = mails.Find(mail => mail.id == $"{letter!["id"]}");
            Assert.NotNull(mail);
            Assert.Equal(Count($"{letter!["wpid"]}"), mail.rewards.Count);
            Assert.All(mail.rewards, goods => Assert.True(goods.num > 0, $"{letter!["wpid"]}"));
        }

        static int Count(string goods) => goods.Split('|', StringSplitOptions.RemoveEmptyEntries).Length;
    }

    [Fact]
    public void With_thirty_friends_the_house_opens_quickly_on_each_of_thirty_days()
    {
        Enter();
        Records.PlayerData!.day_progress = Day;
        Records.SavePlayerData();
        var neighbours = Read("Town").Select(row => $"{row!["Id"]}").Take(Friends).ToList();
        ResqusetTool.Instance.RequestAgreeFriendApplay(neighbours, null);
        World.Advance(1);

        int letters = 0;
        for (int day = 0; day < 30; day++)
        {
            Close();
            town.Pass(86400);
            Enter(LongestStart);
            Assert.True(Scene == House, $"On day {day}: {Scene}, {Words}");
            Assert.False(ShowsLoading);
            Assert.DoesNotContain(Errors, error => error.Contains("answer"));
            letters = Math.Max(letters, ProxyCollection.emailProxy.data.emails.Count(mail => mail.title.EndsWith("的来信")));
        }

        Assert.Equal(Friends, Records.UserFriends!.friends.Count(friend => friend.isRobot != 1));
        Assert.True(letters > 5);
    }

    /// <summary>A log that breaks stands for a fault of the game itself, which no answer of today brings about.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Answers_over_which_the_game_fails_keep_nobody_waiting(bool isInHall)
    {
        int failures = 0;
        Log.Capture().Dispose();
        Log.AddSink(Break);
        try
        {
            GoIn(isInHall);
        }
        finally
        {
            Log.RemoveSink(Break);
        }

        Assert.True(failures > 5);
        Assert.Equal(isInHall ? House : Cafe, Scene);

        void Break(LogLevel level, string message)
        {
            if (!message.StartsWith("Response json", StringComparison.Ordinal))
                return;

            failures++;
            throw new InvalidOperationException("The log is broken");
        }
    }

    private static JsonArray Read(string table) =>
        JsonNode.Parse(GameContent.Index.ReadText($"Server/{table}")!)!["datas"]!.AsArray();

    /// <summary>All letters of the town, and one with each gift of a friend.</summary>
    private static JsonArray ListLetters()
    {
        var gifts = Read("Mails").Concat(Read("FriendGifts")).Select(row => $"{row!["Rewards"]}");
        return [.. gifts.Select((gift, place) => (JsonNode)new JsonObject
        {
            ["id"] = $"{9000 + place}",
            ["titles"] = "信",
            ["types"] = "1",
            ["wpid"] = gift,
            ["times1"] = "1700000000",
            ["etimes"] = "2000000000",
        })];
    }

    private void GoIn(bool isInHall)
    {
        Start(scene: isInHall ? Door : "BootScene");
        World.Advance(0.5);

        // The start has set it by the player's settings.
        Log.Level = LogLevel.Info;
        if (!isInHall && !Hub.checkedUserAgreement)
            Tap("checkbutton");

        Tap(isInHall ? "btnGuestLogin" : "ChannelStartGameButton", LongestStart);
    }
}
