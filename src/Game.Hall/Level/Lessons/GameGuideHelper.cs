/*
 * Loads the rows of a lesson as JSON from a table chosen by game type and level, then answers what
 * the current step says, points at and waits for. The inherited m_guideStep is the shared cursor:
 * the end tests, GetGuideInfo and skipping use it as an index into the rows, while the lines and
 * the target are found by the row's own step number. Both agree only if the table numbers its rows
 * 0, 1, 2 in order.
 */
using Engine;
using GameScene;
using static PlayGameResourceAsset;

namespace GameScene
{
    /// <summary>A lesson at the board.</summary>
    [Serializable]
    public class GameGuideData
    {
        public List<GameGuideStepInfo> datas = [];
    }

    /// <summary>The actions for which a step at the board can wait.</summary>
    internal static class LessonTask
    {
        public const int Tap = 1, DoubleTap = 2;

        /// <summary>The player plays without help until the visitor is served.</summary>
        public const int FreePlay = 4;

        public const int PressHelp = 6;
    }
}

/// <summary>The steps of a lesson at the board, from the table of the level.</summary>
public sealed class GameGuideHelper : GuideHelper
{
    private const string HelpButton = "Topbar/Infomation/UnLockHelpButton/Guide";

    private readonly GameGuideData? gameGuideData;

    /// <param name="param">Is not used.</param>
    public GameGuideHelper(int level, object? param) : base(level, param)
    {
        // The game type must be set before this runs, since it picks the table. Empty text leaves
        // the data null, so there are no rows and the lesson counts as ended at step 0.
        if (GetGuideData(level) is { Length: > 0 } text)
            gameGuideData = ObjectJson.Read<GameGuideData>(text);
    }

    private static GameTypeEnum LevelType => GameController.Instance.GetGameType();

    private List<GameGuideStepInfo> Rows => gameGuideData?.datas ?? [];

    private GameGuideStepInfo? RowOfStep(int step) => Rows.Find(row => row.step == step);

    public override string GetGuideData(int level) => LevelType switch
    {
        GameTypeEnum.UnlockZodiziLevel => LoadUnlockZodiziGuideInfo(level),
        GameTypeEnum.NormalLevel => LoadNormalGuideInfo(level),
        GameTypeEnum.GameAdvancedLevel => LoadGameAdvancedGuideInfo(level),
        _ => "",
    };

    public string LoadNormalGuideInfo(int level) => ReadTable(ConfigLevel_Path, ConfigLevel_GameGuideLevel_File + level);

    /// <summary>The text of the lesson about the help button, which all drinks share.</summary>
    public string LoadUnlockZodiziGuideInfo(int level) => ReadTable(ConfigLevel_Path, ConfigLevel_UnlockZodiziGuideLevel_File);

    public string LoadGameAdvancedGuideInfo(int level) =>
        ReadTable(ConfigAdvancedLevel_Path, ConfigLevel_GameAdvancedGuideLevel_File + level);

    public override void GetGameGuideShow(out SceneObject? startObject, out List<string>? guideLines)
    {
        guideLines = GetGuideLine(m_guideStep);
        // A place of 0 or more wins over the help button. With neither, the target is null and the
        // controller shows no hand.
        startObject = RowOfStep(m_guideStep) switch
        {
            { clickPosition: >= 0 and var place } => HexGrid.Instance.GetCell(place).Object,
            { needOprate: LessonTask.PressHelp } when LevelType == GameTypeEnum.UnlockZodiziLevel =>
                World.Current.Find("GameCanvas")?.Find(HelpButton),
            _ => null,
        };
    }

    /// <summary>
    /// Makes a new list, so removing lines that were said leaves the row intact.
    /// </summary>
    public List<string> GetGuideLine(int step) => [.. RowOfStep(step)?.lines ?? []];

    public override object? GetGuideInfo(int step) => Rows.ElementAtOrDefault(step);

    public override bool IsGuideEnd() => IsGameGuideEnd();

    public bool IsGameGuideEnd() => m_guideStep >= Rows.Count;

    public override bool IsLastStep() => gameGuideData != null && m_guideStep + 1 == Rows.Count;

    public override bool SkipCurrentVisitor()
    {
        int served = m_guideStep < Rows.Count ? Rows.FindIndex(m_guideStep, row => row.needOprate == LessonTask.FreePlay) : -1;
        // With free play at index 5, step 2 becomes 6; if that is past the last row, the lesson
        // has ended. Without such a row the step stays.
        if (served >= 0)
            m_guideStep = served + 1;

        return false;
    }

    internal static string ReadTable(string folder, string name) =>
        PlayGameFactory.GetAssetFactory().LoadStringResource(folder, name) ?? "";
}
