/*
 * Keeps the tutorials in properties, each null until its Load method has run. Such a method passes
 * the sex and a pair of tables to _ReadGuideData, which picks one and lets its overload read the
 * rows and order them by step. Another call reads the table again and replaces the old value, so a
 * change of sex takes effect only after loading anew. LoadLevelTaskGuide uses the overload
 * directly, with the folder's name and the level as the path, and returns the guide without
 * keeping it.
 */
using ClientDefine.Editor;

namespace KVX;

// The tutorials. Most of them address a young man (sex 1) and a young woman each in their own way.
public partial class ResourceManager
{
    /// <summary>
    /// The only value of sex that is compared; any other number leads to the female tables.
    /// </summary>
    private const int Male = 1;

    public EditorData<GuideProperty>? BeginnerGuideData { get; private set; }

    public EditorData<GuideProperty>? BeginnerGuideData_v3 { get; private set; }

    public EditorData<GuideProperty>? YardGuideData { get; private set; }

    public EditorData<GuideProperty>? YardGuideData_v3 { get; private set; }

    public EditorData<GuideProperty>? SpecialLevelGuideData_Win { get; private set; }

    public EditorData<GuideProperty>? SpecialLevelGuideData_Fail { get; private set; }

    public EditorData<GuideProperty>? ZodiziChallengeGuideData { get; private set; }

    public EditorData<GuideProperty>? ZodiziAdvancedGuideData { get; private set; }

    public EditorData<GuideProperty>? MasterChallengeGuideData { get; private set; }

    public EditorData<GuideProperty>? TakeoutGuideData { get; private set; }

    public EditorData<GuideProperty>? ShelterGuideData { get; private set; }

    public EditorData<GuideProperty>? MatchGuideData { get; private set; }

    public void LoadBeginnerGuide(int sex) =>
        BeginnerGuideData = _ReadGuideData(sex, FileConstant.BeginnerGuide_male, FileConstant.BeginnerGuide_female);

    public void LoadYardGuide_v3(int sex) =>
        YardGuideData_v3 = _ReadGuideData(sex, FileConstant.YardGuide_v3_male, FileConstant.YardGuide_v3_female);

    public void LoadZodiziChallengGuide(int sex) =>
        ZodiziChallengeGuideData = _ReadGuideData(sex, FileConstant.ZodiziChallengeGuide_male, FileConstant.ZodiziChallengeGuide_female);

    public void LoadZodiziAdvancedGuide(int sex) =>
        ZodiziAdvancedGuideData = _ReadGuideData(sex, FileConstant.ZodiziAdvancedGuide_male, FileConstant.ZodiziAdvancedGuide_female);

    public void LoadMasterChallengGuide(int sex) =>
        MasterChallengeGuideData = _ReadGuideData(sex, FileConstant.MasterChallengeGuide_male, FileConstant.MasterChallengeGuide_female);

    public void LoadTakeoutGuide(int sex) =>
        TakeoutGuideData = _ReadGuideData(sex, FileConstant.TakeoutGuide_male, FileConstant.TakeoutGuide_female);

    public void LoadMatchGuide(int sex) =>
        MatchGuideData = _ReadGuideData(sex, FileConstant.MatchGuide_male, FileConstant.MatchGuide_female);

    /// <summary>The guide of one level's task. It is read anew at each call.</summary>
    public EditorData<GuideProperty> LoadLevelTaskGuide(int sex, int level) =>
        _ReadGuideData((sex == Male ? FileConstant.LevelTaskGuide_male : FileConstant.LevelTaskGuide_female).GAME_FOLDER_NAME + level);

    /// <summary>
    /// 1 takes the male table, while 2 and also 0 take the female one. LoadLevelTaskGuide makes the
    /// same choice by itself, so a new rule has to be put in both.
    /// </summary>
    private EditorData<GuideProperty> _ReadGuideData(int sex, TableFile male, TableFile female) =>
        _ReadGuideData((sex == Male ? male : female).GAME_FILE_NAME);

    /// <summary>
    /// The order by step is applied last, so it decides what callers get, whatever order the
    /// reading gave.
    /// </summary>
    private EditorData<GuideProperty> _ReadGuideData(string name) =>
        OrderByNumber(LoadEditorData<GuideProperty>(name, autosort: true), row => row.step);
}
