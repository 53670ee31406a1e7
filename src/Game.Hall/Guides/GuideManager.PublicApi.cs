public static partial class GuideManager
{
    /// <summary>
    /// Its progress lies in guideState_beginner, which ShowBeginnerGuide uses too, so the end of
    /// either guide marks both as over.
    /// </summary>
    [PublicAPI]
    public static bool ShowBeginnerGuide3(Action? end = null) =>
        Show(player => ref player.guideState_beginner, () => Records.BeginnerGuideData_v3, Records.LoadBeginnerGuide_v3, end);

    /// <summary>
    /// Both outcomes share one state: a guide finished after a win also rules out the one for a
    /// loss. The loaders take no sex.
    /// </summary>
    [PublicAPI]
    public static bool ShowSpecialLevelGuide(bool isGameSuccess, Action? callback) => Show(
        player => ref player.guideState_specialLevel,
        () => isGameSuccess ? Records.SpecialLevelGuideData_Win : Records.SpecialLevelGuideData_Fail,
        _ => (isGameSuccess ? (Action)Records.LoadSpecialLevelGuide_Win : Records.LoadSpecialLevelGuide_Fail)(),
        callback);

    [PublicAPI]
    public static bool ShowShelterGuide(Action? end = null) =>
        Show(player => ref player.guideState_shelter, () => Records.ShelterGuideData, Records.LoadShelterGuide, end);
}
