/*
 * Loads further tutorials into this class's properties: three by the player's sex, and the two for
 * special levels from one table for everybody. _ReadGuideData reads each and sorts its steps, and
 * another call replaces what was loaded before.
 */
namespace KVX;

public partial class ResourceManager
{
    [PublicAPI]
    public void LoadBeginnerGuide_v3(int sex) =>
        BeginnerGuideData_v3 = _ReadGuideData(sex, FileConstant.BeginnerGuide_v3_male, FileConstant.BeginnerGuide_v3_female);

    [PublicAPI]
    public void LoadYardGuide(int sex) => YardGuideData = _ReadGuideData(sex, FileConstant.YardGuide_male, FileConstant.YardGuide_female);

    [PublicAPI]
    public void LoadSpecialLevelGuide_Win() =>
        SpecialLevelGuideData_Win = _ReadGuideData(FileConstant.SpecialLevelGuide_Win.GAME_FILE_NAME);

    [PublicAPI]
    public void LoadSpecialLevelGuide_Fail() =>
        SpecialLevelGuideData_Fail = _ReadGuideData(FileConstant.SpecialLevelGuide_Fail.GAME_FILE_NAME);

    [PublicAPI]
    public void LoadShelterGuide(int sex) =>
        ShelterGuideData = _ReadGuideData(sex, FileConstant.ShelterGuide_male, FileConstant.ShelterGuide_female);
}
