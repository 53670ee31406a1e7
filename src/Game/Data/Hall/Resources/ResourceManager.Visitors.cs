/*
 * Holds the tables of roles, stories, customers and spoken lines, each filled by its own loader.
 * Most loaders only read rows through LoadCommonEditorData and put them in a property, which is
 * null until then. LoadRoles also filters its rows, LoadStories clears the lookups built from the
 * old stories, and LoadWordSchedule orders by day. Roles and stories can be written back with
 * SaveRoles and SaveStories.
 */
using ClientDefine.Editor;

namespace KVX;

// The visitors, and what everybody says.
public partial class ResourceManager
{
    /// <summary>
    /// UnlockLevelOf looks roles up in this table while LoadSchedule2 and LoadSchedule5 run, so the
    /// roles have to be loaded before those schedules.
    /// </summary>
    public EditorData<RoleEditorProperty>? RoleEditData { get; private set; }

    public void LoadRoles()
    {
        RoleEditData = LoadCommonEditorData<RoleEditorProperty>(FileConstant.RoleEditor);
        // Code that reads RoleEditData can count on every row having passed IsValidRole at load. A
        // schedule may still name a role that was dropped here; its unlock level is then 0.
        RoleEditData.datas.RemoveAll(role => !role.IsValidRole());
    }

    /// <summary>
    /// This passes on the table as it is in memory, after LoadRoles has removed rows, and not the
    /// rows as they were read.
    /// </summary>
    public void SaveRoles() => SaveEditorData(FileConstant.RoleEditor, RoleEditData);

    /// <summary>
    /// StoryLines and StoryRoleMapping are derived from these rows, so the three belong together.
    /// </summary>
    public EditorData<StoryEditorProperty>? StoryEditData { get; private set; }

    /// <summary>The stories of each main role, once the rules have sorted them.</summary>
    public Dictionary<string, List<StoryEditorProperty>> StoryLines { get; private set; } = [];

    /// <summary>The main role whose stories another role joins.</summary>
    public Dictionary<string, string> StoryRoleMapping { get; private set; } = [];

    public void LoadStories()
    {
        StoryEditData = LoadCommonEditorData<StoryEditorProperty>(FileConstant.StoryEditor);
        // Both lookups describe the rows of the table before, so they are emptied with each load.
        // They stay empty until the rules have sorted the new stories, and a lookup by role finds
        // nothing before that. New dictionaries are made, so code that still holds the old ones
        // does not see the change.
        StoryLines = [];
        StoryRoleMapping = [];
    }

    /// <summary>
    /// Only the rows are saved. StoryLines and StoryRoleMapping are not part of the file and have
    /// to be built again after a load.
    /// </summary>
    public void SaveStories() => SaveEditorData(FileConstant.StoryEditor, StoryEditData);

    public EditorData<Customer>? CustomerEditData { get; private set; }

    public void LoadCustomer() => CustomerEditData = LoadCommonEditorData<Customer>(FileConstant.CustomerEditor);

    /// <summary>
    /// The greetings, the lines without a demand and the demands themselves are separate tables.
    /// Loading one does not load or refresh another.
    /// </summary>
    public EditorData<SayHello>? SayHelloEditData { get; private set; }

    public void LoadSayHello() => SayHelloEditData = LoadCommonEditorData<SayHello>(FileConstant.SayHello);

    public EditorData<NoDemandOfSayHello>? NoDemandOfSayHelloEditData { get; private set; }

    public void LoadNoDemandOfSayHello() =>
        NoDemandOfSayHelloEditData = LoadCommonEditorData<NoDemandOfSayHello>(FileConstant.NoDemandOfSayHello);

    public EditorData<CupSizeDemand>? CupSizeDemandEditData { get; private set; }

    public void LoadCupSizeDemand() => CupSizeDemandEditData = LoadCommonEditorData<CupSizeDemand>(FileConstant.CupSizeDemand);

    public EditorData<CupSizeDemandDescription>? CupSizeDemandDescriptionEditData { get; private set; }

    public void LoadCupSizeDemandDescription() =>
        CupSizeDemandDescriptionEditData = LoadCommonEditorData<CupSizeDemandDescription>(FileConstant.CupSizeDemandDescription);

    public EditorData<DemandOrientation>? DemandOrientationEditData { get; private set; }

    public void LoadDemandOrientation() =>
        DemandOrientationEditData = LoadCommonEditorData<DemandOrientation>(FileConstant.DemandOrientation);

    public EditorData<DemandCategory>? DemandCategoryEditData { get; private set; }

    public void LoadDemandCategory() => DemandCategoryEditData = LoadCommonEditorData<DemandCategory>(FileConstant.DemandCategory);

    public EditorData<Demand>? DemandEditData { get; private set; }

    public void LoadDemand() => DemandEditData = LoadCommonEditorData<Demand>(FileConstant.Demand);

    public EditorData<EvaluationCategory>? EvaluationCategoryEditData { get; private set; }

    /// <summary>
    /// Automatic sorting is switched off for the categories, here and for take-out. Keep the
    /// argument when changing the call, since its default is not used by either.
    /// </summary>
    public void LoadEvaluationCategory() =>
        EvaluationCategoryEditData = LoadCommonEditorData<EvaluationCategory>(FileConstant.EvaluationCategory, autosort: false);

    public EditorData<Evaluation>? EvaluationEditData { get; private set; }

    public void LoadEvaluation() => EvaluationEditData = LoadCommonEditorData<Evaluation>(FileConstant.Evaluation);

    /// <summary>
    /// Take-out has its own categories and evaluations, with the same row types as the normal ones.
    /// The compiler cannot notice if the two are mixed up, so check the property and the file
    /// constant together.
    /// </summary>
    public EditorData<EvaluationCategory>? EvaluationCategoryOfTakeOutEditData { get; private set; }

    public void LoadEvaluationCategoryOfTakeOut() =>
        EvaluationCategoryOfTakeOutEditData = LoadCommonEditorData<EvaluationCategory>(
            FileConstant.EvaluationCategoryOfTakeOut, autosort: false);

    public EditorData<Evaluation>? EvaluationOfTakeOutEditData { get; private set; }

    public void LoadEvaluationOfTakeOut() =>
        EvaluationOfTakeOutEditData = LoadCommonEditorData<Evaluation>(FileConstant.EvaluationOfTakeOut);

    public EditorData<WordOfUnlockZodiziLevel>? WordOfUnlockZodiziLevelEditData { get; private set; }

    public void LoadWordOfUnlockZodiziLevel() =>
        WordOfUnlockZodiziLevelEditData = LoadCommonEditorData<WordOfUnlockZodiziLevel>(FileConstant.WordOfUnlockZodiziLevel);

    public EditorData<EvaluationOfMasterChallenge>? EvaluationOfMasterChallengeEditData { get; private set; }

    public void LoadEvaluationOfMasterChallenge() =>
        EvaluationOfMasterChallengeEditData = LoadCommonEditorData<EvaluationOfMasterChallenge>(FileConstant.EvaluationOfMasterChallenge);

    /// <summary>
    /// This is a different table from WordsEdit: its rows come through LoadCommonEditorData, while
    /// WordsEdit is parsed from XML and can be empty when its file does not exist.
    /// </summary>
    public EditorData<Words2EditorProperty>? Words2Edit { get; private set; }

    /// <summary>What is said when a day is won. <see cref="LoadWords"/> reads lists of words by their type.</summary>
    public void LoadWords2() => Words2Edit = LoadCommonEditorData<Words2EditorProperty>(FileConstant.Words2Editor);

    public EditorData<WordScheduleProperty>? WordScheduleData { get; private set; }

    /// <summary>
    /// The rows are ordered by their day, so code that walks the list meets the days in turn.
    /// </summary>
    public void LoadWordSchedule() =>
        WordScheduleData = OrderByNumber(LoadCommonEditorData<WordScheduleProperty>(FileConstant.WordSchedule), row => row.day);

    /// <summary>
    /// The words for the beginning and the middle share a row type but come from two files, and
    /// both loaders have to run before both are there.
    /// </summary>
    public EditorData<MasterWordProperty>? MasterBeginWordsData { get; private set; }

    public void LoadMasterBeginWords() =>
        MasterBeginWordsData = LoadCommonEditorData<MasterWordProperty>(FileConstant.MasterBeginWordsEditor);

    public EditorData<MasterWordProperty>? MasterMiddleWordsData { get; private set; }

    public void LoadMasterMiddleWords() =>
        MasterMiddleWordsData = LoadCommonEditorData<MasterWordProperty>(FileConstant.MasterMiddleWordsEditor);

    public EditorData<ShopAssistantWordProperty>? ShopAssistantWordData { get; private set; }

    public void LoadShopAssistantWord() =>
        ShopAssistantWordData = LoadCommonEditorData<ShopAssistantWordProperty>(FileConstant.ShopAssistantWordEditor);

    public EditorData<MatchLoadingWordProperty>? MatchLoadingWordData { get; private set; }

    public void LoadMatchLoadingWord() =>
        MatchLoadingWordData = LoadCommonEditorData<MatchLoadingWordProperty>(FileConstant.MatchLoadingWordEditor);
}
