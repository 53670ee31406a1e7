/*
 * Turns the short title of a table into two relative paths: one under "data" with an extension,
 * and one under "Config" without. FileConstant builds one TableFile for each single table and one
 * TableFolder for each set of level files, and callers take the paths from these objects. Nothing
 * here reads a file or decides which of the two paths wins. The records use the folder names of
 * FileConstant while its own fields are still being built, which works in any order because those
 * names are compile-time constants.
 */
namespace KVX;

/// <summary>A table of the hall generation, and the file that overrides it.</summary>
public sealed record TableFile(string FILE_TITLE, string FILE_TYPE)
{
    /// <summary>
    /// Title "goods" and type "json" give "data/goods.json". The path is worked out once, on
    /// construction, and an object initializer may then replace it. A copy made by a with
    /// expression keeps the old path even if it gets a new title.
    /// </summary>
    public string FILE_NAME { get; init; } = $"{FileConstant.EDITOR_FOLDER}/{FILE_TITLE}.{FILE_TYPE}";

    /// <summary>
    /// The extension is left off, so "goods" becomes "Config/goods". Two tables that differ only in
    /// type therefore get the same path here.
    /// </summary>
    public string GAME_FILE_NAME { get; init; } = $"{FileConstant.GAME_CONFIG_FOLDER}/{FILE_TITLE}";
}

/// <summary>Tables of the hall generation that have a file for each level.</summary>
public sealed record TableFolder(string SUB_FOLDER)
{
    /// <summary>
    /// The type is fixed for folders, so a level table in another format can't be described by this
    /// record.
    /// </summary>
    public string FILE_TYPE => "json";

    /// <summary>
    /// Worked out on each read, unlike the paths of TableFile, so it follows SUB_FOLDER in a copy
    /// too. "Level/Map" gives "data/Level/Map/", and the closing slash lets a file name follow
    /// directly.
    /// </summary>
    public string FOLDER_NAME => $"{FileConstant.EDITOR_FOLDER}/{SUB_FOLDER}/";

    /// <summary>
    /// The same folder on the other side: "Level/Map" gives "Config/Level/Map/".
    /// </summary>
    public string GAME_FOLDER_NAME => $"{FileConstant.GAME_CONFIG_FOLDER}/{SUB_FOLDER}/";
}

/// <summary>Where the tables of the hall generation lie.</summary>
public static class FileConstant
{
    /// <summary>
    /// Has no slash at the end, because the records put one in. Adding one here would double it in
    /// all their paths.
    /// </summary>
    public const string EDITOR_FOLDER = "data";
    public const string GAME_CONFIG_FOLDER = "Config";
    public const string DEBUG_FOLDER = "debug";

    /// <summary>
    /// Shares the title "words" with WordsEditor, and the type tells them apart.
    /// </summary>
    public static readonly TableFile Words2Editor = new("words", "json");
    public static readonly TableFile GoodsEditor = new("goods", "json");
    public static readonly TableFile CatEditor = new("cats", "json");
    public static readonly TableFile CatNotOpenEditor = new("cats2", "json");
    public static readonly TableFile CatLevelEditor = new("cat_level", "json");
    public static readonly TableFile CatLevelEditor2 = new("cat_level2", "json");
    public static readonly TableFile CatFoodEditor = new("cat_food", "json");
    public static readonly TableFile CatSnacksEditor = new("cat_snacks", "json");
    public static readonly TableFile CatToyEditor = new("cat_toy", "json");
    public static readonly TableFile CookingEditor = new("cat_cooking", "json");
    /// <summary>
    /// Field and title part ways here: seeds lie in "cat_seed" and vegetables in "cat_fruit". The
    /// title makes the path, so renaming a field is harmless to the files, but changing a title
    /// moves both paths.
    /// </summary>
    public static readonly TableFile VegetableSeedEditor = new("cat_seed", "json");
    public static readonly TableFile CatCleanEditor = new("cat_clean", "json");
    public static readonly TableFile VegetableEditor = new("cat_fruit", "json");
    public static readonly TableFile FishFoodEditor = new("cat_fishfood", "json");
    public static readonly TableFile FishEditor = new("cat_fish", "json");
    public static readonly TableFile CatSpecialToyEditor = new("cat_toy_special", "json");
    public static readonly TableFile CatShitEditor = new("cat_shit", "json");
    public static readonly TableFile CatCollectionsEditor = new("cat_collections", "json");
    public static readonly TableFile CatCollectionsGroupEditor = new("cat_collections_group", "json");
    public static readonly TableFile ZodiziEditor = new("zodizi", "json");
    public static readonly TableFile ZodiziShopEditor = new("zodizi_shop", "json");
    public static readonly TableFile ZodiziShopDayBoxEditor = new("zodizi_shop_day_box", "json");
    public static readonly TableFile ZodiziAdvanceEditor = new("zodizi_advance", "json");
    /// <summary>
    /// Guides come in pairs with the endings male and female. Nothing here chooses between them, so
    /// the caller does, and a new guide of this kind needs both tables.
    /// </summary>
    public static readonly TableFile BeginnerGuide_male = new("guide_beginner_male", "json");
    public static readonly TableFile BeginnerGuide_female = new("guide_beginner_female", "json");
    public static readonly TableFile BeginnerGuide_v3_male = new("guide_beginner_v3_male", "json");
    public static readonly TableFile BeginnerGuide_v3_female = new("guide_beginner_v3_female", "json");
    public static readonly TableFile YardGuide_male = new("guide_yard_male", "json");
    public static readonly TableFile YardGuide_female = new("guide_yard_female", "json");
    public static readonly TableFile YardGuide_v3_male = new("guide_yard_v3_male", "json");
    public static readonly TableFile YardGuide_v3_female = new("guide_yard_v3_female", "json");
    /// <summary>
    /// The special level guides are split by result and not by gender, so one table serves both.
    /// </summary>
    public static readonly TableFile SpecialLevelGuide_Win = new("guide_special_level_win", "json");
    public static readonly TableFile SpecialLevelGuide_Fail = new("guide_special_level_failure", "json");
    public static readonly TableFile ZodiziChallengeGuide_male = new("guide_zodizi_male", "json");
    public static readonly TableFile ZodiziChallengeGuide_female = new("guide_zodizi_female", "json");
    public static readonly TableFile ZodiziAdvancedGuide_male = new("guide_zodizi_advanced_male", "json");
    public static readonly TableFile ZodiziAdvancedGuide_female = new("guide_zodizi_advanced_female", "json");
    public static readonly TableFile MasterChallengeGuide_male = new("guide_master_male", "json");
    public static readonly TableFile MasterChallengeGuide_female = new("guide_master_female", "json");
    public static readonly TableFile TakeoutGuide_male = new("guide_takeout_male", "json");
    public static readonly TableFile TakeoutGuide_female = new("guide_takeout_female", "json");
    public static readonly TableFile ShelterGuide_male = new("guide_shelter_male", "json");
    public static readonly TableFile ShelterGuide_female = new("guide_shelter_female", "json");
    public static readonly TableFile MatchGuide_male = new("guide_match_male", "json");
    public static readonly TableFile MatchGuide_female = new("guide_match_female", "json");
    public static readonly TableFile WordSchedule = new("schedule_word", "json");
    /// <summary>
    /// The initializer runs after the constructor and replaces only the second path. The first
    /// stays "data/level.json", while the other becomes "Config/Level/level", in the folder that
    /// also holds the level maps and visitors.
    /// </summary>
    public static readonly TableFile LevelEditor = new("level", "json") { GAME_FILE_NAME = "Config/Level/level" };
    public static readonly TableFile AchievementEditor = new("achievement", "json");
    /// <summary>
    /// Gives "data/task.json", the same text as Constant.FILE_TASK. Only the base folder that each
    /// is joined to can keep the table and the save apart.
    /// </summary>
    public static readonly TableFile MainTaskEditor = new("task", "json");
    public static readonly TableFile DailyTaskEditor = new("task_daily", "json");
    public static readonly TableFile LevelTaskEditor = new("task_level", "json");
    public static readonly TableFile DayEditor = new("day", "json");
    public static readonly TableFile ZodiziMenuEditor = new("zodiziMenu", "json");
    public static readonly TableFile CustomerEditor = new("customer", "json");
    /// <summary>
    /// In an expression inside this class the plain name SayHello means this field, not the row
    /// type of that name. The same goes for the following fields that are named like their rows.
    /// </summary>
    public static readonly TableFile SayHello = new("sayHello", "json");
    public static readonly TableFile NoDemandOfSayHello = new("noDemandOfSayHello", "json");
    /// <summary>
    /// Works together with the next table: a row here lists the ids of sentences that stand there,
    /// so an id has to be changed in both. DemandCategory with Demand, and EvaluationCategory with
    /// Evaluation, are linked in the same way.
    /// </summary>
    public static readonly TableFile CupSizeDemand = new("cupSizeDemand", "json");
    public static readonly TableFile CupSizeDemandDescription = new("cupSizeDemandDescription", "json");
    public static readonly TableFile DemandOrientation = new("demandOrientation", "json");
    public static readonly TableFile DemandCategory = new("demandCategory", "json");
    public static readonly TableFile Demand = new("demand", "json");
    public static readonly TableFile EvaluationCategory = new("evaluationCategory", "json");
    public static readonly TableFile Evaluation = new("evaluation", "json");
    /// <summary>
    /// Deliveries have a pair of tables of their own, so overriding these leaves the comments at
    /// the counter as they are.
    /// </summary>
    public static readonly TableFile EvaluationCategoryOfTakeOut = new("evaluationCategoryOfTakeOut", "json");
    public static readonly TableFile EvaluationOfTakeOut = new("evaluationOfTakeOut", "json");
    public static readonly TableFile WordOfUnlockZodiziLevel = new("wordOfUnlockZodiziLevel", "json");
    public static readonly TableFile EvaluationOfMasterChallenge = new("evaluationOfMasterChallenge", "json");
    public static readonly TableFile EmailEditor = new("system_email", "json");
    public static readonly TableFile EmailRewardEditor = new("system_email_goods", "json");
    public static readonly TableFile CatInteractWordEditor = new("cat_interact_word", "json");
    /// <summary>
    /// A folder inside the title enters both paths: "data/MasterLevel/begin_words.json" and
    /// "Config/MasterLevel/begin_words". LevelEditor differs, as only one of its paths has the
    /// extra folder.
    /// </summary>
    public static readonly TableFile MasterBeginWordsEditor = new("MasterLevel/begin_words", "json");
    public static readonly TableFile MasterMiddleWordsEditor = new("MasterLevel/middle_words", "json");
    public static readonly TableFile ShopAssistantWordEditor = new("ShopAssistantWord", "json");
    public static readonly TableFile CatDiaryEditor = new("cat_diary", "json");
    public static readonly TableFile CatDiaryTaskEditor = new("task_cat_diary", "json");
    public static readonly TableFile MatchGradeUpgradeEditor = new("zodizi_match_upgrade", "json");
    public static readonly TableFile MatchLoadingWordEditor = new("ZodiziMatchLoadingWord", "json");
    public static readonly TableFile ClothEditor = new("Cloth", "json");

    /// <summary>
    /// From here on the tables aren't JSON. The type only forms the extension of FILE_NAME, and the
    /// caller has to pick the matching parser.
    /// </summary>
    public static readonly TableFile RoleEditor = new("data_roles", "txt");
    public static readonly TableFile StoryEditor = new("data_stories", "txt");
    public static readonly TableFile ScheduleEditor = new("schedule", "txt");
    public static readonly TableFile ScheduleEditor2 = new("schedule2", "txt");
    public static readonly TableFile ScheduleEditor5 = new("schedule5", "txt");
    public static readonly TableFile YardCatPositionD = new("cat_position_d", "txt");
    public static readonly TableFile YardCatPosition = new("cat_position", "txt");
    public static readonly TableFile DirtyWordEditor = new("dirtyword", "txt");

    public static readonly TableFile DialogueEditor = new("dialogues", "xml");
    /// <summary>
    /// Overridden by "data/words.xml", where Words2Editor has "data/words.json". GAME_FILE_NAME is
    /// "Config/words" for both, so that path alone doesn't tell which format is meant.
    /// </summary>
    public static readonly TableFile WordsEditor = new("words", "xml");

    /// <summary>
    /// The initializer moves the file out of "data". The path is written out in full, so changing
    /// DEBUG_FOLDER doesn't move it, and GAME_FILE_NAME remains "Config/debug_config".
    /// </summary>
    public static readonly TableFile DebugConfig = new("debug_config", "ini") { FILE_NAME = "debug/debug_config.ini" };

    /// <summary>
    /// Here the gender is a folder and not an ending, so the level files of both sets may have the
    /// same names.
    /// </summary>
    public static readonly TableFolder LevelTaskGuide_male = new("LevelTaskGuide/male");
    public static readonly TableFolder LevelTaskGuide_female = new("LevelTaskGuide/female");
    /// <summary>
    /// Each kind of level has one folder for maps and one for visitors.
    /// </summary>
    public static readonly TableFolder FixVisitor = new("Level/Visitor");
    public static readonly TableFolder FixLevelMap = new("Level/Map");
    public static readonly TableFolder ZodiziLevelMap = new("ZodiziLevel/Map");
    public static readonly TableFolder ZodiziLevelVisitor = new("ZodiziLevel/Visitor");
    public static readonly TableFolder MasterLevelMap = new("MasterLevel/Map");
    public static readonly TableFolder MasterLevelVisitor = new("MasterLevel/Visitor");
    public static readonly TableFolder GameAdvancedLevelMap = new("GameAdvancedLevel/Map");
    public static readonly TableFolder GameAdvancedLevelVisitor = new("GameAdvancedLevel/Visitor");
    public static readonly TableFolder GameMatchLevelMap = new("GameMatchLevel/Map");
    public static readonly TableFolder GameMatchLevelVisitor = new("GameMatchLevel/Visitor");

    /// <summary>
    /// These are names inside an ini file, not paths. DebugConfig is the only table above with that
    /// type.
    /// </summary>
    public static class INI
    {
        public const string SECTION_Common = "Common";
        /// <summary>
        /// Stands under the section "Common". Code and file have to agree on the spelling, or the
        /// entry isn't found.
        /// </summary>
        public const string KEY_Clear_Failure_Counter = "clear_failure_counter";
    }
}
