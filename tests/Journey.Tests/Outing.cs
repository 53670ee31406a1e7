/*
 * Describes what a player can do in one sitting as data: a way there, the deed itself and the disk
 * calls it hangs on. MakeSave plays three of the outings and a visit to the hall to fill a save.
 * Start then boots a game on such files one day after dayBefore, LogIn passes the title, and Go
 * and Play follow in that order. The hall has its own title scene and login, which IsInHall
 * selects.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using Game.Tests.Contests;
using Game.Tests.Cooking;
using Game.Tests.Desserts;
using Game.Tests.Hall.Levels;
using Game.Tests.Hub;
using Game.Tests.Levels;
using Game.Tests.Seasons;
using Gloabal;
using RareviZudiriMatchScene;

namespace Game.Tests;

/// <summary>Something that a player does in one go after starting the game.</summary>
/// <param name="Go">Leads to where it begins.</param>
/// <param name="Play">Ends where nothing more is paid or given.</param>
/// <param name="Needs">The calls to the disk on which most depends. One that stands there twice is tried the second time, too.</param>
internal sealed record Outing(string Name, Action<JourneyPlayer> Go, Action<JourneyPlayer> Play, params string[] Needs)
{
    public const string Login = "login", Hall = "hall";

    private const string Kitchen = "kitchen", Cabinet = "display cabinet", Contest = "design contest";

    /// <summary>
    /// MakeSave plays the cafe at this time and Start sets its clock a day later, which is what
    /// makes the photos a day old.
    /// </summary>
    private static readonly DateTimeOffset dayBefore = new(2026, 3, 4, 10, 0, 0, TimeSpan.FromHours(8));

    /// <summary>A dish for each kitchen after which a design is made.</summary>
    private static readonly Dictionary<string, int> likes = new()
    {
        ["cooking_Fried"] = 13, ["cooking_baking"] = 25, ["cooking_Icecream"] = 47, ["cooking_Popsicle"] = 60,
    };

    /// <summary>
    /// MakeSave plays the kitchen, the cabinet and the contest in the order of this list. Where Go
    /// is empty, LogIn already ends at the right place; for the login outing, Play is empty too,
    /// since logging in is all there is to it.
    /// </summary>
    public static Outing[] All { get; } =
    [
        new(Login, _ => { }, _ => { }, "List data", "Read GameData/bag/money.json"),
        new("cafe", _ => { }, SpendEvening, "Write together.log"),
        new(Kitchen, _ => { }, player => TakeoutStep.Cook(player), "Delete CookingImg", "Write CookingImg/"),
        new(Cabinet, OpenCabinet, CookForCabinet, "Delete ExhibitionImg/", "Write ExhibitionImg/"),
        new("stall match", player => player.EnterTower(), PlayDuel, "Read GameData/bag/money.json"),
        new("season", GoToSeason, PlaySeasonStep.PlayMatch, "Write LocalServer/season.json"),
        new(Contest, GoToContest, HandInDesign, "Delete ChallengeImg/", "Delete ChallengeImg/", "Write ChallengeImg/",
            "Write LocalServer/contest.json"),
        new("guild match", GoToGuildMatch, PlayForGuild, "Write LocalServer/guildmatches.json"),
        new("closing", _ => { }, Close, "Write data/", "Delete together.log"),
        new(Hall, _ => { }, PlayDayOfHall, "Read GameData/1/archiving.json", "Read GameData/customer.json"),
    ];

    public bool IsInHall => Name == Hall;

    /// <summary>
    /// The scene that Start boots into. LogIn must match it, as the two titles are passed in
    /// different ways.
    /// </summary>
    private string Title => IsInHall ? "HallStartScene" : "BootScene";

    /// <summary>The save of a player who can pay for them all, and has photos from the day before.</summary>
    public static MemoryPlayerFiles MakeSave()
    {
        var files = RandomPlayer.MakeSave(30, dayBefore);
        // This player is disposed at the end of the block, before the hall opens the same files,
        // so that two games don't write to them at once.
        using (var player = new JourneyPlayer(files, dayBefore))
        {
            ProxyCollection.bagProxy.BuyGoods(GoodsType.Degin_Tickect, 30);
            ProxyCollection.bagProxy.BuyGoods(GoodsType.Match_Tickect, 5);
            Gallery.SeasonSamples.Train(20, 3);
            Gallery.StallSamples.Advance(1, 0);
            Facade.GetInstance().InstanceProxy<GuildProxy>().JoinGuild("2");
            player.Settle();
            // These are the outings whose Needs delete pictures. Playing them once here leaves
            // older pictures behind, so that there is something to delete when they are played
            // again.
            foreach (var outing in All.Where(outing => outing.Name is Kitchen or Cabinet or Contest))
            {
                outing.Go(player);
                outing.Play(player);
                player.Settle();
            }

            player.World.SetFocus(false);
        }

        var hall = All.Single(outing => outing.IsInHall);
        // Start sets the clock to the day after, so the hall's part of the save is a day younger
        // than the cafe's. Being strict, it lets a failure surface here rather than leave a
        // half-made save.
        using var house = hall.Start(files, isStrict: true);
        hall.LogIn(new JourneyPlayer(house));
        Gallery.HouseSamples.House(12);
        KVX.ResourceManager.Instance.SavePlayerData();
        KVX.ResourceManager.Instance.SaveUserData();
        house.SetFocus(false);
        // The house is disposed on the way out, before the caller gets the files, so whatever it
        // still writes then is in them.
        return files;
    }

    /// <summary>Starts the game, up to its title.</summary>
    /// <param name="isStrict">Whether what fails in the game goes up to the test.</param>
    public World Start(PlayerFiles files, bool isStrict)
    {
        // Clock and server are new at each start, and the server shares files and clock with the
        // game. With the fixed seed below, two starts from equal files draw the same random
        // numbers.
        var clock = new ManualClock { Now = dayBefore.AddDays(1) };
        var server = new LocalServer.GameServer(GameContent.Index, files, clock);
        var world = LoginStage.Boot(files, clock, server, Title, isStrict: isStrict);
        world.Seed(1);
        return world;
    }

    /// <summary>From the title into the cafe or the hall's house.</summary>
    public void LogIn(JourneyPlayer player)
    {
        if (IsInHall)
        {
            player.Wait(1);
            player.Tap("btnGuestLogin", 4);
        }
        else
        {
            player.Enter();
            player.Settle();
        }
    }

    /// <summary>
    /// Takes leave of one habit and lets the game settle before the next, which has to begin from
    /// the cafe again.
    /// </summary>
    private static void SpendEvening(JourneyPlayer player)
    {
        foreach (var habit in (Habit[])[new FreeGiftsHabit(), new DailyRewardsHabit()])
        {
            habit.Indulge(player);
            habit.TakeLeave(player);
            player.Settle();
        }
    }

    private static void OpenCabinet(JourneyPlayer player)
    {
        Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(Davo3VScene.Define.UI.DisplayCabinetDialog);
        player.Wait(1);
    }

    private static void CookForCabinet(JourneyPlayer player)
    {
        // This runs in MakeSave and again on the save it made, so the first place may or may not
        // offer its make button. Where that can't be tapped, the change button is used instead.
        if (!player.TryTap("item1/FoodPanel/makeButton"))
            player.Tap("item1/FoodPanel/changeButton");

        player.Tap("item1/addBtn", 1);
        TakeoutStep.CookAndReturn(player);
    }

    private static void PlayDuel(JourneyPlayer player)
    {
        player.Challenge();
        player.PlayDuel();
    }

    private static void GoToSeason(JourneyPlayer player)
    {
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.GradeGame));
        player.Wait(4);
    }

    private static void GoToContest(JourneyPlayer player)
    {
        player.Tap("btn_masterMatch", 1);
        player.WaitUntil(() => player.Seen("ButtonJoin") != null, "the contest");
        player.Wait(1);
    }

    private static void HandInDesign(JourneyPlayer player)
    {
        player.Tap("ButtonJoin", 1);
        // Takes the first theme whose join button is active, and fails if there is none. The theme
        // decides which kitchen follows, so the cook is chosen only after the scene has loaded.
        player.Tap(player.World.FindAll<DesignerItem>().Select(theme => theme.btnjoin).First(button => button.Active), 1);
        player.WaitUntil(() => player.World.Scenes.Active.Name.StartsWith("cooking_", StringComparison.Ordinal), "the kitchen");
        player.Wait(1.5);
        // A dessert kitchen needs a dish by its scene's name, such as recipe 25 in cooking_baking;
        // a scene that likes doesn't list fails here. Without a dessert kitchen the design is a
        // drink.
        if (player.World.FindAny<CookingScene.DessertKitchen>() != null)
            DessertCook.For(player).Cook(CookingScene.Recipes.Find(likes[player.World.Scenes.Active.Name]));
        else
            new Barista(player).Make();

        // The condition acts as well as looks: as long as BtnOK isn't seen, each check tries the
        // back button, and a tap that succeeds ends the wait, too.
        player.WaitUntil(() => player.Seen("BtnOK") != null || player.TryTap("backButton"), "the prize for taking part");
        player.Tap("BtnOK");
    }

    private static void GoToGuildMatch(JourneyPlayer player)
    {
        player.Tap("btn_union", 2);
        player.Tap("BtnJoin", 8);
    }

    private static void PlayForGuild(JourneyPlayer player)
    {
        // The same button is the sign that the match is over and the one that closes it, so both
        // uses must name the same path.
        const string Harvest = "ActivitieUIobj/结算单/btn_ok";
        player.Tap("BtnStart");
        player.PlayBoard(until: () => player.Seen(Harvest) != null);
        player.Wait(1);
        player.Tap(Harvest, 2);
    }

    /// <summary>
    /// Ends the world itself, so nothing can be played or looked at in it afterwards.
    /// </summary>
    private static void Close(JourneyPlayer player)
    {
        player.World.SetFocus(false);
        player.World.Dispose();
    }

    /// <summary>
    /// Works on the world through a LevelPlayer of its own. GoToWork comes first, as LogIn leaves
    /// the player in the house and not in a level.
    /// </summary>
    private static void PlayDayOfHall(JourneyPlayer player)
    {
        var hand = new LevelPlayer(player.World);
        hand.GoToWork();
        hand.Play();
    }
}
