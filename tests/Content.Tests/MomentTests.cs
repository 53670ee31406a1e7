/*
 * Runs Gallery samples inside living scenes, dialogs, arcade games and the hub. Each test builds a
 * stage, prepares it and hands the stage's world to Play, which runs the named moments in turn,
 * moves time on and draws the result. All moments of one call share a world, so each starts from
 * what those before it left behind, and their order is part of the test. No picture is compared
 * with another: a moment fails when Samples.Run returns false or something throws.
 */
using Engine;
using Gallery;
using SkiaSharp;

namespace Game.Tests.Content;

/// <summary>What the Gallery can call in an open scene, one after the other. A picture is drawn of each.</summary>
public sealed class MomentTests
{
    /// <summary>
    /// A row holds the scene, the sample that prepares it, and then any number of moments, which
    /// land in the params array. What follows a space in a moment, as the 102 in
    /// "HexBoardSamples.Break 102", travels along in the same string. Every row gets a new stage,
    /// so the four rows of HallStartScene each load the scene afresh, while the moments within a
    /// row build on one another.
    /// </summary>
    [Theory]
    [InlineData("GameScene", "board", "HexBoardSamples.LayAll", "HexBoardSamples.Break 102", "HexBoardSamples.Play")]
    [InlineData("GameScene", "cats", "LevelCatSamples.Compose", "LevelCatSamples.Charge", "LevelCatSamples.Refill", "LevelCatSamples.Pause",
        "LevelCatSamples.UseSkill", "LevelCatSamples.Offer", "LevelCatSamples.UseTalent")]
    [InlineData("GameScene", "ball", "SkillSamples.Colour", "SkillSamples.Litter", "SkillSamples.TapTalentCat",
        "SkillSamples.Bomb", "SkillSamples.Move", "SkillSamples.Factory",
        "SkillSamples.Spring", "SkillSamples.Turn", "SkillSamples.UseOrgan")]
    [InlineData("GameScene", "day", "VisitorSamples.ToCounter", "VisitorSamples.Talk 今天也想喝拿铁",
        "VisitorSamples.Face happy", "VisitorSamples.Bubble", "VisitorSamples.Tell A0101")]
    [InlineData("GameScene", "first", "HallLevelSamples.TakeSteps 2", "CoverSamples.Won", "CoverSamples.Story")]
    [InlineData("GameScene", "counter", "CounterSamples.Making")]
    [InlineData("GameScene", "takeout", "OrderSamples.Ticket")]
    [InlineData("GameScene", "unlock", "LessonSamples.Board", "OrderSamples.Lesson")]
    [InlineData("GameScene", "challenge", "CoverSamples.Win")]
    [InlineData("GameScene", "lesson", "CoverSamples.Lose")]
    [InlineData("ZodiziHouseScene", "usual", "HouseSamples.Speak", "CoverSamples.Rising", "CoverSamples.Sideways")]
    [InlineData("ZodiziHouseScene", "usual", "MatchSamples.Screen Matching 2 8", "MatchSamples.EnterWithBolt")]
    [InlineData("HallStartScene", "", "DoorSamples.NewerSave")]
    [InlineData("HallStartScene", "", "DoorSamples.Refused")]
    [InlineData("HallStartScene", "", "DoorSamples.NewVersion")]
    [InlineData("HallStartScene", "", "DoorSamples.NoServer")]
    [InlineData("ShopCompetitionScene", "climbing", "SeasonSamples.Promote", "SeasonSamples.Relegate", "SeasonSamples.Rehearse")]
    [InlineData("StallMatchScene", "climbing", "StallSamples.SwitchCheatsOn")]
    [InlineData("DecodeTool", "ready", "SaveToolSamples.FetchAll")]
    [InlineData("CafeCorner", "", "FigureSamples.Everybody 0", "FigureSamples.Moods A01 2,3,4,5,6,7")]
    public void Each_happens_in_its_scene(string scene, string sample, params string[] moments)
    {
        using var stage = new FormStage(GameContent.Index);
        Samples.MakePlayer();
        Samples.SwitchGuides(false);
        // An empty sample means that the scene is loaded without one. Otherwise the sample is
        // opened before LoadNow, and a name that Samples.Open turns down ends the test here.
        if (sample.Length > 0)
            Assert.True(Samples.Open(stage.World, scene, sample));

        stage.World.Scenes.LoadNow(scene);
        stage.World.Advance(2);
        Play(stage.World, moments);
    }

    [Theory]
    [InlineData("Davo3V/Prefabs/CatChangeClothUIForm", "cape", "CatCareSamples.FlyCape")]
    [InlineData("Davo3V/Prefabs/FoodDetailUIForm", "developed", "DesignSamples.AskForMaterials", "DesignSamples.RaiseStar")]
    [InlineData("Prefabs/Yard/FeedSnack/FeedSnackUI", "some", "CatSamples.FeedBox", "CatSamples.FeedPlain")]
    public void Each_happens_in_its_dialog(string form, string sample, params string[] moments)
    {
        using var stage = new FormStage(GameContent.Index);
        Samples.MakePlayer();
        // Needed before the sample opens its form; the test of scenes has no such step.
        QVFW.UIManager.GetInstance().InitUIManager("Davo3V");
        Assert.True(Samples.Open(stage.World, form, sample));
        stage.World.Advance(1);
        Play(stage.World, moments);
    }

    [Theory]
    [InlineData("DigitalMergeScene", "PuzzleSamples.FewHearts", "PuzzleSamples.OlderFinish")]
    [InlineData("DigitalMergeTntScene", "PuzzleSamples.Bombs 3", "PuzzleSamples.OlderFinish")]
    [InlineData("BounceBallScene", "BounceBallSamples.DeveloperHud", "BounceBallSamples.Beam")]
    [InlineData("PinBallScene", "PinBallSamples.Map 34", "PinBallSamples.Standalone")]
    [InlineData("CatGameScene", "CatGameSamples.Level 9")]
    public void Each_happens_in_its_game(string scene, params string[] moments)
    {
        using var hub = new HubStage();
        // The scene becomes the argument of a first moment, such as "ArcadeSamples.Play
        // PinBallScene". The game is thus started by Play itself, in the same world in which the
        // row's other moments follow.
        Play(hub.World, ["ArcadeSamples.Play " + scene, .. moments]);
        // Looked at only after the last moment, so a moment that leaves no current game behind
        // fails the row even though it ran.
        Assert.NotNull(SmallGameMgr.Instance.Game);
    }

    [Fact]
    public void Each_happens_in_the_hub()
    {
        // The cat, the furniture and the guests are handed to the stage's constructor as a
        // callback, not run as moments, so no picture is drawn of them.
        using var hub = new HubStage(before: () =>
        {
            HubCatSamples.Adopt();
            CafePlayer.Furnish(1);
            CafePlayer.Invite();
        });
        // TestPanel stands last because the taps below need its buttons.
        Play(hub.World, ["CafeLifeSamples.Extras", "CafeLifeSamples.CoinHeaps", "CafeLifeSamples.PointAtCoins", "HubCatSamples.Bubbles",
            "HubCatSamples.Offer", "HubCatSamples.Climb", "HubCatSamples.FillLaps", "HubCatSamples.Meet", "CafeLifeSamples.SeatedPoses",
            "CafeLifeSamples.WaitingPoses", "CafeLifeSamples.StaffPoses", "CafeLifeSamples.SitDown", "CafeLifeSamples.PlayPiano",
            "CafeLifeSamples.Readers", "CafeLifeSamples.Seated eat11", "CafeLifeSamples.Served 8",
            "HubCatSamples.ToYard", "HubCatSamples.Feed", "CafeLifeSamples.ScatterFish",
            "CafeLifeSamples.CollectFish", "CafeLifeSamples.TestPanel"]);

        // Sixteen taps: buttons 1 to 8, then 1 to 8 again. A button's second tap therefore comes
        // when all others have been tapped once, and meets whatever they have changed.
        for (int press = 0; press < 2; press++)
            for (int button = 1; button <= 8; button++)
                hub.TapWorld($"TestPanel/Button_{button}");

        Play(hub.World, ["CafeLifeSamples.StageTable", "CafeLifeSamples.Win", "CafeLifeSamples.Lose"]);
    }

    private static void Play(World world, string[] moments)
    {
        // One small bitmap serves all moments of a call. Its pixels are never read, as the drawing
        // itself is what is tried.
        using var picture = new SKBitmap(270, 480);
        using var canvas = new SKCanvas(picture);
        foreach (string moment in moments)
        {
            // The moment doubles as the failure message, so a failing row tells which of its
            // moments was refused.
            Assert.True(Samples.Run("Gallery." + moment), moment);
            world.Advance(3);
            world.Renderer.Draw(canvas, new SKRectI(0, 0, picture.Width, picture.Height));
        }
    }
}
