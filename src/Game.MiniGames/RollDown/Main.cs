/*
 * Takes a level from its building to its result. Created collects the ball templates and seeds the
 * towers; StartLevel resets the run and starts Build, which shows a banner for a second, makes the
 * balls and slabs, and then opens the run. Tick counts the play time and passes taps on blocks to
 * the floor, whose first click starts the physics. Gameover and GameVictroy both end in Finish,
 * which stores the outcome in RollDownMgr and asks for the result form.
 */
using System.Collections;
using System.Numerics;
using Engine;
using MiniGames;
using QVFW;

namespace RollDownScene;

/// <summary>The root of the roll-down game: it builds the levels, takes the taps, and ends the runs.</summary>
public sealed class Main : SingletonMono<Main>
{
    public const string BallTag = "ball", BlockTag = "_TagKuai", BaseTag = "dizuo";
    public const int BodyLayer = 22;

    private const int FormLayer = 5;

    private readonly Dictionary<int, Template> balls = [];
    private float partOfSecond;

    /// <summary>What the towers of this opening are drawn with. A new try begins with it again, whatever the level is.</summary>
    private int seed;

    public SceneObject charactorPar => Object.Need("Charactor");

    public Floor floor => field ??= Object.Need<Floor>("floor");

    public PhysicsWorld Physics => Get<PhysicsRoot>()!.Physics;

    public PhysicsMaterial physicsMaterial2D => World.Physics.Material("RollDownScene/PhysicsMaterials/kuai");

    public Camera _2dCamera => field ??= World.FindByTag(SmallGameMgr.CameraTag)!.Get<Camera>()!;

    /// <summary>Set while the help of the first visit or the leave prompt is open; it outlasts the building of a level.</summary>
    [NotASetting]
    public bool IsHeld
    {
        get;
        // Letting go doesn't resume a run that is over: bPause stays true as long as isGameOver
        // is.
        set => State.bPause = (field = value) || State.isGameOver;
    }

    /// <summary>Draws the towers. The hub goes on drawing from the world's generator, with which no tower would come again.</summary>
    [NotASetting]
    public Random Dice { get; set; } = null!;

    private static RollDownMgr State => RollDownMgr.Instance;
    private static RollDownAudio Audio => RollDownAudio.Instance;

    public void StartLevel()
    {
        // A Build that still waits at its banner would otherwise go on and fill the same tower a
        // second time.
        StopRoutines();
        Physics.Automatic = false;
        State.bPause = true;
        State.isGameOver = true;
        State.playTime = 0;
        partOfSecond = 0;
        Audio.PlayMusic(MusicType.Bg);

        var level = RollDownMgr.Level(State.levelIndex);
        // Build looks the templates up without a check, so a level whose ball has no template must
        // be turned away here.
        if (level != null && level.Balls().All(ball => balls.ContainsKey(ball.Key)))
            Run(Build(level));
        else
            SmallGameMgr.Instance.GiveUp($"level {State.levelIndex + 1} is missing or broken");
    }

    public void NextLevel() => Run(DelayNext(1));

    public IEnumerator DelayNext(float dut)
    {
        // The index moves on at once, the level only after the wait. GoTo stops at the last level,
        // which is then played again.
        State.GoTo(State.levelIndex + 1);
        yield return Wait.Seconds(dut);
        StartLevel();
    }

    public void RestartCurrentLevel()
    {
        // Starts the draws from the beginning. NextLevel doesn't, so the level after it continues
        // the sequence.
        Dice = new Random(seed);
        State.playCount++;
        StartLevel();
    }

    public void HitClick(SceneObject block)
    {
        floor.Click(block);
        Get<MainCamera>()!.CanMove = true;
        Object.Need("bg/hint").ActiveSelf = false;
        Audio.PlayMusic(MusicType.Click);
    }

    public void Gameover()
    {
        Engine.Log.Info("Gameover 你失败了");
        Finish(isWon: false);
    }

    public void GameVictroy()
    {
        Engine.Log.Info("你赢了-----------");
        Finish(isWon: true);
    }

    protected override void Created()
    {
        var paths = World.Templates.List(BuidingBlockMgr.resPathRoot + "base").Order(StringComparer.OrdinalIgnoreCase);
        // The position in the sorted list is the key that a level's ball refers to. It counts the
        // other templates of the folder as well, so a new one that sorts before the balls shifts
        // their keys.
        foreach (var (position, path) in paths.Index())
        {
            if (World.Templates.Get(path)?.Tag == BallTag)
                balls[position] = new Template(World, path);
        }

        seed = unchecked((int)World.Time.Date.Ticks);
        Dice = new Random(seed);
        State.bPause = true;
        State.isGameOver = true;
        Physics.Layers.SetTouch(FormLayer, BodyLayer, false);
        BuidingBlockMgr.Instance.Init();
    }

    protected override void Tick()
    {
        if (State.bPause)
            return;

        // Counted before the tap is read, because a tick without a tap returns just below.
        if (PlayClock.Count(ref partOfSecond, World.Time.Delta))
            State.playTime++;
        if (GameView.Pressed(World, 1u << BodyLayer) is not { } hit)
            return;

        Engine.Log.Info("hit.transform :" + hit.Name);
        if (hit.Tag == BlockTag)
            HitClick(hit);
    }

    private IEnumerator Build(LevelConfig level)
    {
        foreach (var ball in charactorPar.Children)
            ball.Destroy();

        floor.Init();
        _2dCamera.Object.Position = new Vector3(0, 0, -10);
        // Has to be set before the blocks are made: each one compares it with 0.2 in Started to
        // show or hide its frost.
        physicsMaterial2D.Friction = level.friction;

        var banner = Object.Need("bg/banner");
        banner.Need<WorldText>("Text").Text = RollDownUIForm.MapName(level.name);
        banner.ActiveSelf = true;
        yield return Wait.Seconds(1);
        banner.ActiveSelf = false;

        foreach (var (index, (key, mass, position, scale)) in level.Balls().Index())
        {
            var ball = balls[key].Make(charactorPar);
            ball.Name = $"ball{index + 1}";
            ball.LocalPosition = new Vector3(position, 0);
            ball.LocalScale = new Vector3(scale, 1);
            // The ball hands its mass to the body just once, in Started; a later change would have
            // no effect.
            ball.Get<CharactorBall>()!.mass = mass;
        }

        // Needs the placed balls and the camera back at the top, since it records the screen
        // heights below which a ball must sink before the camera follows.
        Get<MainCamera>()!.Init();
        floor.CreateFloor();
        State.isGameOver = false;
        State.bPause = IsHeld;
        Object.Need("bg/hint").ActiveSelf = true;
        RollDownDataProxy.Current.UpDateLevelMap(level.name);
    }

    private void Finish(bool isWon)
    {
        // The result popup closes a leave prompt that is open.
        State.isGameOver = true;
        State.isSucess = isWon;
        // Comes after isGameOver is set, so that the setter leaves bPause true. In the other order
        // the clock and the taps would go on.
        IsHeld = false;
        Audio.PlayMusic(isWon ? MusicType.Sucess : MusicType.Fail);
        Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_ShowFinishUI);
    }
}
