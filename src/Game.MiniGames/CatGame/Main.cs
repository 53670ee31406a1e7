using System.Collections;
using System.Numerics;
using Engine;
using MiniGames;
using QVFW;

namespace CatGameScene;

/// <summary>Drives the game: starts and ends levels, pauses, and counts the play time.</summary>
public sealed class Main : SingletonMono<Main>
{
    /// <summary>In these the cats wait until the player knows what to do.</summary>
    public const int FirstLevels = 3;

    public const int levelCount = Gloabal.ProConst.SmallGameTopLevel.CatGame;

    public int currentLevelIdx = 1;
    public bool bPause = true;

    /// <summary>A level has been started since the game was opened.</summary>
    public bool isBegin;
    public DragTank dragTank = null!;

    /// <summary>Cats fall faster from level to level.</summary>
    private const float FirstGravity = 7, LastGravity = 12;

    /// <summary>After a pause the cats wait this long for the player's hand, which has to come back from a button.</summary>
    private const float TimeToTakeHold = 1.5f;

    private float partOfSecond;

    /// <summary>What is left of that time; 0 while nobody comes back from a pause.</summary>
    private float comesBackIn;

    /// <summary>The cats of the first levels wait for the player to drag the tank.</summary>
    private bool isWaiting;

    public SceneObject Tank => dragTank.tank.Object;

    public LevelBase? CurrentLevel { get; private set; }

    /// <summary>It is enabled for as long as an attempt is live and not paused.</summary>
    public PhysicsWorld Physics => field ??= World.Physics.WorldOf(Object);

    /// <summary>Whether cats fall, or are about to. Whoever has just come back can be called away again before they do.</summary>
    public bool AreCatsFalling => Physics.Enabled || comesBackIn > 0;

    public void GamePause(bool pause)
    {
        bPause = pause;
        comesBackIn = 0;
        ShowHint(isWaiting);
        Physics.Enabled = !pause && !isWaiting && CurrentLevel is { IsDecided: false };
    }

    /// <summary>Ends a pause as soon as the player has the tank in hand, or had the time to take it.</summary>
    public void ComeBack()
    {
        bool hasFallingCats = !isWaiting && CurrentLevel is { IsDecided: false };
        if (!hasFallingCats)
        {
            GamePause(false);
            return;
        }

        comesBackIn = TimeToTakeHold;
        ShowHint(true);
    }

    public void GameStart()
    {
        Object.Need("Welcome").ActiveSelf = false;
        Tank.ActiveSelf = true;
        ChangeLevel(currentLevelIdx);
    }

    public void ChangeLevel(int level)
    {
        GameEnd();
        currentLevelIdx = Math.Min(level, levelCount);
        CatGameDataProxy.Current.playTime = 0;
        CurrentLevel = LevelFactory.CreatLevel(currentLevelIdx);
        try
        {
            CurrentLevel.StartLevel(currentLevelIdx);
        }
        catch (InvalidOperationException lack)
        {
            GameEnd();
            SmallGameMgr.Instance.GiveUp($"Level {currentLevelIdx} is missing or broken: {lack.Message}");
            return;
        }

        isBegin = true;
        Physics.Gravity = new Vector2(0, -float.Lerp(FirstGravity, LastGravity, (float)currentLevelIdx / levelCount));
        isWaiting = currentLevelIdx <= FirstLevels;
        GamePause(false);
    }

    /// <summary>Ends the wait of the first levels.</summary>
    public void LetCatsFall()
    {
        isWaiting = false;
        GamePause(false);
    }

    public void nextStart() => ChangeLevel(currentLevelIdx + 1);

    public void ReStart() => Run(DelayRestart());

    public IEnumerator DelayRestart()
    {
        GameEnd();
        yield return Wait.Seconds(0.5f);
        while (bPause)
            yield return null;

        ChangeLevel(currentLevelIdx);
    }

    public void GameEnd()
    {
        CurrentLevel?.EndLevel();
        CurrentLevel = null;
    }

    protected override void Started()
    {
        Layer.Separate(Physics.Layers);
        GamePause(true);
        CatGameAudioMgr.Instance.PlayMusic(MusicType.Bg);
    }

    protected override void Tick()
    {
        if (comesBackIn > 0)
        {
            comesBackIn -= World.Time.Delta;
            if (comesBackIn <= 0 || dragTank.IsHeld)
                GamePause(false);
        }

        if (bPause)
            return;

        if (isWaiting)
        {
            if (dragTank.IsPulled)
                LetCatsFall();

            return;
        }

        CurrentLevel?.UpdateLevel();
        if (PlayClock.Count(ref partOfSecond, World.Time.Delta))
            CatGameDataProxy.Current.playTime++;
    }

    /// <summary>A hand shows how the tank is dragged.</summary>
    private void ShowHint(bool isShown)
    {
        var hint = Object.Need("Hint");
        hint.ActiveSelf = isShown;
        var way = hint.Need("way");
        way.Position = way.Position with { X = Tank.Position.X };
    }
}
