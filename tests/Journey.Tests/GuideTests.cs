using Dialog3D;
using Game.Tests.Cooking;
using Game.Tests.Hub;
using Gloabal;

namespace Game.Tests;

/// <summary>
/// Each step of each guide speaks only of what stands on the screen when it is read, and what it points at is there. The journey meets
/// most guides of a new player's first levels, and the others begin here.
/// </summary>
public sealed class GuideTests
{
    /// <summary>The guides that a new player follows in <see cref="JourneyTests"/>.</summary>
    private static readonly GuideType[] ofJourney =
    [
        GuideType.Welcome, GuideType.GetCat, GuideType.AddTablesAndChairs, GuideType.cooking_zodizi, GuideType.CatDesign_F,
        GuideType.CatFood_F, GuideType.CatWord_F, GuideType.FruitMachine, GuideType.Level, GuideType.Cooking_F, GuideType.Purchase,
        GuideType.CatTreasure, GuideType.CatToy_F, GuideType.StallMatch, GuideType.LittleGame_F, GuideType.CatCloths_F,
    ];

    /// <summary>They lead through the contest's kitchen and its votes, and are read in the tests of the contest.</summary>
    private static readonly GuideType[] ofContest = [GuideType.Sweet, GuideType.Sweet1];

    /// <summary>How the others begin: at a level of the shop, with a main task that leads there, and with a page that is opened.</summary>
    private static readonly Dictionary<GuideType, (int Level, string Task, Action<JourneyPlayer> Open)> beginnings = new()
    {
        [GuideType.BeginGame] = (2, "", LookOn),
        [GuideType.FoodMenu] = (3, "8", LookOn),
        [GuideType.CatDesign] = (3, "9", _ => Open("CatDesignDialog")),
        [GuideType.CatFood] = (3, "10", _ => Open("CatFeedDialog")),
        [GuideType.CatWord] = (3, "11", OpenCat),
        [GuideType.Takeout] = (4, "", LookOn),
        [GuideType.Cooking] = (7, "18", _ => Open("CookingUIForm")),
        [GuideType.CatToy] = (9, "37", OpenToyBox),
        [GuideType.LittleGame] = (11, "47", _ => Open("GameUIForm")),
        [GuideType.CatCloths] = (11, "48", OpenCat),
        [GuideType.ChangeShop] = (25, "", LookOn),
    };

    public static TheoryData<GuideType> Others => [.. WithSteps().Except([.. ofJourney, .. ofContest])];

    [Theory]
    [MemberData(nameof(Others))]
    public void A_guide_speaks_of_what_is_there(GuideType guide)
    {
        var (level, task, open) = beginnings[guide];
        using var hub = new HubStage(level, guides: true, before: () =>
        {
            // Whoever has learnt the same in another guide is spared this one, or some of its steps.
            var other = guide == GuideType.BeginGame ? GuideType.GetCat : Enum.TryParse($"{guide}_F", out GuideType later) ? later : guide;
            PlayerProgress.FinishGuides(but: [guide, other]);
            KVX.Rule.Task.UnlockShopTask();
            if (task.Length > 0)
                PlayerProgress.FinishTasksBefore(task);

            KVX.Rule.Task.CheckNextBaseCount("");
        });
        var player = new JourneyPlayer(hub.World);
        open(player);
        player.WaitUntil(() => GuideCommand.GetCurrentGuide() == guide, $"the guide {guide}");
        for (int taps = 0; taps < 40 && GuideCommand.GetCurrentGuide() == guide; taps++)
        {
            if (player.World.Scenes.Active.Name.StartsWith("cooking_", StringComparison.Ordinal))
                TakeoutStep.CookAndReturn(player);
            else
                player.FollowGuide();
        }

        AssertRead(player, guide);
    }

    /// <summary>Fails unless all that these guides say to a new player was read and true.</summary>
    internal static void AssertRead(JourneyPlayer player, params GuideType[] guides)
    {
        Assert.Equal("", string.Join('\n', player.Guides.Faults));
        foreach (var guide in guides)
        {
            var steps = new GuideDataProxy().StepsOf(guide).FindAll(step => step is { fromHouse: false, after: "" });
            Assert.Empty(steps.Select(step => (guide, step.id)).Except(player.Guides.Read));
        }
    }

    internal static void AssertJourney(JourneyPlayer player) => AssertRead(player, ofJourney);

    private static IEnumerable<GuideType> WithSteps()
    {
        using var stage = new PlayerStage();
        return [.. GuideReader.ListGuides(stage.World)];
    }

    private static void Open(string dialog) => Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(dialog);

    /// <summary>These begin by themselves.</summary>
    private static void LookOn(JourneyPlayer player)
    {
    }

    private static void OpenToyBox(JourneyPlayer player)
    {
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.HouseYard));
        player.Wait(2);
        player.Tap("btn_toy", 1);
    }

    private static void OpenCat(JourneyPlayer player)
    {
        player.Tap("btn_Cat", 1);
        TrainCatStep.OpenFirstCat(player);
    }
}
