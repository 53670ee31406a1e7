using System.Globalization;
using GameScene;
using QVFW;
using static Definition.Store;
using static PlayGameResourceAsset;

/// <summary>
/// What is kept of a level, so that the player can leave it and go on later: the board, the visitors, the cats and the results so far. It
/// is gathered in <see cref="Record"/>, which <see cref="Write"/> brings to a file. Each kind of level has one in each chapter.
/// </summary>
internal sealed class LevelArchive(GameController session)
{
    /// <summary>Null when the level has ended.</summary>
    public GameArchiving? Record { get; private set; }

    /// <summary>Whether the level goes on from where the player has left it.</summary>
    public bool IsContinued { get; private set; }

    private GameTypeEnum Type => session.GetGameType();
    private int Level => session.GetLevel();
    private string File => LevelFiles.ArchiveOf(Type);

    /// <summary>Loads what was left of this level, or begins anew. Returns the day of the archive that was found, or 0.</summary>
    public int Load()
    {
        var left = LevelFiles.ReadOrDelete<GameArchiving>(File);
        if (session.CanBeTakenUp && left is { map.gridMaps.Count: > 0 } && left.day == Level)
        {
            Record = left;
            IsContinued = true;
            return left.day;
        }

        Delete();
        Begin();
        return left?.day ?? 0;
    }

    public void Begin() => Record = new GameArchiving { day = Level, idea = DayIdeaSign.IdeaOf(Type, Level) ?? "" };

    /// <summary>
    /// What is special about the level, in the player's words. A day that is continued keeps the board, the visitors and the idea with
    /// which it began. Null where the idea isn't known.
    /// </summary>
    public string? Idea => Record?.idea ?? (BeganWithOtherVisitors ? null : DayIdeaSign.IdeaOf(Type, Level));

    /// <summary>An update can have changed the visitors of a day that was begun before it.</summary>
    private bool BeganWithOtherVisitors => IsContinued && !Record!.gameVisitors.Select(left => WishOf(left.visitorInfo))
        .SequenceEqual(VisitorsController.ReadBoardVisitors(Level).Select(WishOf));

    private static (int Kind, int Level, int Patience) WishOf(LevelVisitorInfo visitor) =>
        (visitor.zodiziKind, visitor.zodiziLevel, visitor.waitingTime);

    /// <summary>Takes a part of the running level over into the record. A level that is won or lost has none any more.</summary>
    public void Update(ArchivingEnum part)
    {
        if (session.Phase.IsDecided || GameManager.Instance.CurrentSceneName != GameManager.LevelSceneName)
            return;

        var visitors = VisitorsController.Instance;
        var record = Record ??= new GameArchiving();
        bool isAll = part == ArchivingEnum.All;
        if (isAll || part == ArchivingEnum.Map)
            record.map = HexGrid.Instance.GetMapArchiving() ?? record.map;
        if (isAll || part == ArchivingEnum.GameVisitor)
            record.gameVisitors = visitors.GetGameVisitorArchiving() ?? record.gameVisitors;
        if (isAll || part == ArchivingEnum.CookVisitor)
            record.cookVisitors = visitors.GetCookVisitorArchiving() ?? record.cookVisitors;
        if (isAll || part == ArchivingEnum.Cat)
            record.catData = CatsController.Instance.GetCatsInfoArhiving() ?? record.catData;
        if (part == ArchivingEnum.ShownedAD)
            record.shownedAD = 1;

        record.gameTime = session.PlayGameTime;
        record.day = Level;
    }

    /// <summary>Adds a served customer of the day, with the day's income and cost so far.</summary>
    public void Add(WinCustomerData customer, int income, int cost)
    {
        if (Record == null)
            return;

        var results = Record.winResults ??= new();
        results.income = Text(income);
        results.cost = Text(cost);
        results.totalIncome = Text(Math.Max(income - cost, 0));
        LevelRecords.Put(results.customerList ??= [], customer, other => other.roleId == customer.roleId);

        static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Adds the judgement of a master in a challenge.</summary>
    public void Add(MasterCustomerData master)
    {
        if (Record != null)
            LevelRecords.Put(Record.challengewinResults ??= [], master, other => other.customerId == master.customerId);
    }

    /// <summary>Adds a served order of a takeout.</summary>
    public void Add(TakeoutCustomerData customer)
    {
        if (Record != null)
            LevelRecords.Put(Record.cookingwinResults ??= [], customer, other => other.customerId == customer.customerId);
    }

    /// <summary>
    /// Writes the record to its file. Levels that always begin anew have none, or the house would offer to continue them.
    /// </summary>
    public void Write()
    {
        if (Record != null && session.CanBeTakenUp)
            LevelFiles.Write(File, Record);
    }

    /// <summary>Drops the archive when the player turns back before the level has begun.</summary>
    public void TurnBack()
    {
        if (DayOf(Type) == Level)
            Delete();
    }

    /// <summary>Forgets the level, which is over or begins anew.</summary>
    public void Delete()
    {
        Record = null;
        IsContinued = false;
        DeleteFile();
    }

    public void DeleteFile()
    {
        if (!IsOfOther)
            ZRK_Files.DeleteFile(File);
        if (Type == GameTypeEnum.NormalLevel)
            ClientDefineFunction.Clear(KVX.ResourceManager.Instance.GameCache!.TriggerStory);
    }

    /// <summary>
    /// Whether the file belongs to another drink or challenge. It is kept until this level writes its own, which lessons don't do.
    /// </summary>
    private bool IsOfOther => Type is GameTypeEnum.UnlockZodiziLevel or GameTypeEnum.ChallengeLevel
        && DayOf(Type) is > 0 and var day && day != Level;

    /// <summary>The day or number of the unfinished level of a kind, or 0.</summary>
    public static int DayOf(GameTypeEnum type) => type is >= GameTypeEnum.NormalLevel and <= GameTypeEnum.GameMatchLevel
        ? LevelFiles.ReadOrDelete<GameArchiving>(LevelFiles.ArchiveOf(type))?.day ?? 0 : 0;

    /// <summary>Deletes the archives of this chapter's unfinished levels, except that of the match.</summary>
    /// <param name="onlyArchiving">Whether to keep the other files that levels write.</param>
    public static void DeleteAll(bool onlyArchiving)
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
}
