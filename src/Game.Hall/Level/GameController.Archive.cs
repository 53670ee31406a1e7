using GameScene;
using QVFW;
using static Definition.Store;
using static PlayGameResourceAsset;

// A level can be left and continued later. Each kind of level has an archive in each chapter.
public sealed partial class GameController
{
    private static VisitorsController Visitors => VisitorsController.Instance;
    private static CatsController Cats => CatsController.Instance;
    private static HexGrid Board => HexGrid.Instance;

    public GameArchiving? g_archiving { get; private set; }

    /// <summary>Whether the level is continued from its archive.</summary>
    public bool IsPlayByArchiving { get; private set; }

    /// <summary>
    /// What is special about the level, in the player's words. A day that is continued keeps the board, the visitors and the idea with
    /// which it began. Null where the idea isn't known.
    /// </summary>
    internal string? Idea => g_archiving?.idea ?? (BeganWithOtherVisitors ? null : DayIdeaSign.IdeaOf(gameType, level));

    /// <summary>Whether the idea asks to wait with what could be done at once.</summary>
    internal bool IsIdeaToWait => Idea is { Length: > 0 } idea && DayIdeaSign.IsToWait(idea);

    private bool BeganWithOtherVisitors => IsPlayByArchiving && !g_archiving!.gameVisitors.Select(left => WishOf(left.visitorInfo))
        .SequenceEqual(VisitorsController.ReadBoardVisitors(level).Select(WishOf));

    private static (int Kind, int Level, int Patience) WishOf(LevelVisitorInfo visitor) =>
        (visitor.zodiziKind, visitor.zodiziLevel, visitor.waitingTime);

    /// <summary>Whether the player can leave the level and continue it later. Others begin anew.</summary>
    internal bool CanBeTakenUp =>
        gameType is not (GameTypeEnum.HelpLevel or GameTypeEnum.CookingLevel
            or GameTypeEnum.GameAdvancedLevel or GameTypeEnum.GameMatchLevel)
        && !IsTutorial;

    /// <summary>The day or number of the unfinished level of a kind, or 0.</summary>
    public static int GetArchivingLevel(GameTypeEnum type) => type is >= GameTypeEnum.NormalLevel and <= GameTypeEnum.GameMatchLevel
        ? LevelFiles.ReadOrDelete<GameArchiving>(LevelFiles.ArchiveOf(type))?.day ?? 0 : 0;

    /// <summary>Deletes the archives of this chapter's unfinished levels, except that of the match.</summary>
    /// <param name="onlyArchiving">Whether to keep the other files that levels write.</param>
    public static void DeleteAllGameArchiving(bool onlyArchiving)
    {
        for (var type = GameTypeEnum.NormalLevel; type <= GameTypeEnum.GameAdvancedLevel; type++)
            ZRK_Files.DeleteFile(LevelFiles.ArchiveOf(type));

        if (onlyArchiving)
            return;

        ZRK_Files.DeleteFile(LevelFiles.FailedLevels);
        ZRK_Files.DeleteFile(LevelFiles.Customers);
        ZRK_Files.DeleteFile(GameData_Path + GameData_IntroductionSkillFinished_File);
        ZRK_Files.DeleteFile(GameData_Path + GameData_IntroductionLevelFinished_File);
    }

    /// <summary>Loads the archive of this level, or begins a new one. Returns the day of the archive that was found, or 0.</summary>
    public int LoadArchiving()
    {
        var left = LevelFiles.ReadOrDelete<GameArchiving>(LevelFiles.ArchiveOf(gameType));
        if (CanBeTakenUp && left is { map.gridMaps.Count: > 0 } && left.day == level)
        {
            g_archiving = left;
            IsPlayByArchiving = true;
            return left.day;
        }

        DeleteArchiving(sync: true);
        InitArchiving();
        return left?.day ?? 0;
    }

    /// <summary>Drops the archive when the player turns back before the level has begun.</summary>
    public void TurnBack()
    {
        if (GetArchivingLevel(gameType) == level)
            DeleteArchiving(sync: false);
    }

    // Whether the archive belongs to another drink or challenge. It is kept until this level writes its own, which lessons don't do.
    private bool IsOfOther => gameType is GameTypeEnum.UnlockZodiziLevel or GameTypeEnum.ChallengeLevel
        && GetArchivingLevel(gameType) is > 0 and var day && day != level;

    public void InitArchiving() => g_archiving = new GameArchiving { day = level, idea = DayIdeaSign.IdeaOf(gameType, level) ?? "" };

    /// <summary>Saves a part of the running level in its archive. A level that is won or lost has no archive any more.</summary>
    public void SaveArchiving(ArchivingEnum part)
    {
        if (Phase.IsDecided || GameManager.Instance.CurrentSceneName != GameManager.LevelSceneName)
            return;

        var archive = g_archiving ??= new GameArchiving();
        bool isAll = part == ArchivingEnum.All;
        if (isAll || part == ArchivingEnum.Map)
            archive.map = Board.GetMapArchiving() ?? archive.map;
        if (isAll || part == ArchivingEnum.GameVisitor)
            archive.gameVisitors = Visitors.GetGameVisitorArchiving() ?? archive.gameVisitors;
        if (isAll || part == ArchivingEnum.CookVisitor)
            archive.cookVisitors = Visitors.GetCookVisitorArchiving() ?? archive.cookVisitors;
        if (isAll || part == ArchivingEnum.Cat)
            archive.catData = Cats.GetCatsInfoArhiving() ?? archive.catData;
        if (part == ArchivingEnum.ShownedAD)
            archive.shownedAD = 1;

        archive.gameTime = PlayGameTime;
        archive.day = level;
    }

    /// <summary>
    /// Writes the archive to its file. Levels that always begin anew have none, or the house would offer to continue them.
    /// </summary>
    /// <param name="sync">Is not used. The store takes the text over at once, and the disk has it by the end of the tick.</param>
    public void SaveArchiving2Config(bool sync)
    {
        if (g_archiving != null && CanBeTakenUp)
            LevelFiles.Write(LevelFiles.ArchiveOf(gameType), g_archiving);
    }

    /// <inheritdoc cref="SaveArchiving2Config" path="/param"/>
    public void DeleteArchiving(bool sync)
    {
        DoDeleteArchiving();
        g_archiving = null;
        IsPlayByArchiving = false;
    }

    public void DoDeleteArchiving()
    {
        if (!IsOfOther)
            ZRK_Files.DeleteFile(LevelFiles.ArchiveOf(gameType));
        if (gameType == GameTypeEnum.NormalLevel)
            ClientDefineFunction.Clear(Records.GameCache!.TriggerStory);
    }

    /// <summary>For developers: sets the next day to play.</summary>
    public void SetCheatLevel(int level)
    {
        if (level <= 0)
            return;

        // The level played last may be of another kind. Its archive stays.
        gameType = GameTypeEnum.NormalLevel;
        DeleteArchiving(sync: true);
        ClientDefineFunction.Save(Records.GameCache!.DayResult, new DayCache { day = level, day_Display = level });
    }
}
