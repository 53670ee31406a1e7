using System.Collections;
using System.Numerics;
using Engine;
using KVX;

/// <summary>
/// The lessons inside a level, of which one runs at a time. A step first shows its lines, while the player can't act; then it waits
/// for the action that it asks for.
/// </summary>
public sealed partial class GuideController : SingletonMonoScene<GuideController>
{
    private const int FirstLevel = 1, SecondLevel = 2;

    private static readonly Vector3 maskPlace = new(-7.2f, 0, 0), maskSize = new(5, 3, 1);

    private GuideEnum guideType;
    private GuideHelper? guideHelper;
    private List<string>? guideLines;
    private string guideLine = "";
    private SceneObject? startObject;
    private SceneObject? mask;
    private bool isCanTap;
    private uint TapTimerId;

    /// <summary>The template of the area over board and counter that takes the taps for the next line.</summary>
    public Template maskPrefab { get; set; } = null!;

    /// <summary>The canvas for hands and arrows. These can point at things of the world or of the screen.</summary>
    public SceneObject? Pointers { get; set; }

    [NotASetting]
    public bool CookingGuideOver { get; set; } = true;

    [NotASetting]
    public bool GameGuideOver { get; set; } = true;

    /// <summary>
    /// A third of the milliseconds for which taps are ignored after a step at the counter, so that the player reads the words.
    /// </summary>
    [NotASetting]
    public uint Time { get; set; } = 1000;

    private static GameController Level => GameController.Instance;

    // Challenges and matches test the player, and teach nothing. Their levels have the same numbers as the days.
    private static bool IsExam => Level.GetGameType() is GameTypeEnum.ChallengeLevel or GameTypeEnum.GameMatchLevel;

    /// <summary>Whether the level teaches the board.</summary>
    public static bool IsGameGuideLevel() => (!IsExam && Level.GetLevel() is FirstLevel or SecondLevel)
        || IsUnlockZodiziGuideLevel() || Level.GetGameType() == GameTypeEnum.GameAdvancedLevel;

    /// <summary>Whether the level teaches the counter.</summary>
    public static bool IsCookingGuideLevel() => !IsExam && Level.GetLevel() == FirstLevel;

    /// <summary>
    /// Whether the level teaches the help button: the player has failed to learn this drink, and has never paid for help. The type of level
    /// is checked too, as days and drinks have the same numbers.
    /// </summary>
    public static bool IsUnlockZodiziGuideLevel() => Level.GetGameType() == GameTypeEnum.UnlockZodiziLevel
        && !LevelRecords.IsAnyHelpPaid && LevelRecords.HadTroubleWith(Level.GetLevel());

    public bool IsBeingGameGuide() => !GameGuideOver;

    public bool IsBeingCookingGuide() => !CookingGuideOver;

    /// <param name="guideInfo">For the counter: a list of <see cref="CookingGuideStep"/>.</param>
    public void InitGuide(GuideEnum type, object? guideInfo)
    {
        guideType = type;
        if (mask.Alive() == null)
        {
            mask = maskPrefab.Make(Object);
            mask.LocalPosition = maskPlace;
            mask.LocalScale = maskSize;
        }

        if (type == GuideEnum.Game)
            BeginGameGuide(guideInfo);
        else if (type == GuideEnum.Cooking)
            BeginCookingGuide(guideInfo as List<CookingGuideStep>);
    }

    public bool IsGuideEnd() => guideHelper?.IsGuideEnd() ?? true;

    public bool IsLastStep() => guideHelper?.IsLastStep() ?? true;

    /// <summary>Whether the lesson has said all its lines, so that the player may act.</summary>
    public bool IsCanOperating() => !HasLines && (teacher.Alive()?.IsShowAll() ?? true);

    public void SetMaskColliderEnable(bool enable) => mask.Alive()?.Get<Collider2D>()?.IsOn = enable;

    /// <summary>Ends the time in which taps are ignored.</summary>
    public void NextStepTimer()
    {
        RemoveTapTimer();
        isCanTap = true;
    }

    public void RemoveTapTimer()
    {
        TimerManager.DeleteTimer(TapTimerId);
        TapTimerId = 0;
    }

    private bool HasLines => guideLines is { Count: > 0 };

    protected override void Created()
    {
        GameGuideOver = !IsGameGuideLevel();
        CookingGuideOver = !IsCookingGuideLevel();
    }

    protected override void Enabled() => GestrueController.OnAnyTapEventHandler += OnTapEvent;

    protected override void Disabled()
    {
        GestrueController.OnAnyTapEventHandler -= OnTapEvent;
        RemoveTapTimer();
    }

    private string TakeLine()
    {
        string line = guideLines![0];
        guideLines.RemoveAt(0);
        return line;
    }

    private void OnTapEvent(Vector2 screenPosition)
    {
        if ((CookingGuideOver && GameGuideOver) || !GameUtility.IsClicked(new Vector3(screenPosition, 0), mask.Alive()))
            return;

        if (guideType == GuideEnum.Game)
            TapWhileBoardIsTaught(screenPosition);
        else if (guideType == GuideEnum.Cooking)
            TapWhileCounterIsTaught(screenPosition);
    }

    private static IEnumerator Later(float seconds, Action action)
    {
        yield return Wait.Seconds(seconds);
        action();
    }

    private static void Remove(ref SceneObject? mark)
    {
        mark.Alive()?.DestroyNow();
        mark = null;
    }
}
