/*
 * Loads the table of days into DayEditData, replacing the one before.
 */
using ClientDefine.Editor;

namespace KVX;

public partial class ResourceManager
{
    [PublicAPI]
    public void LoadDay() => DayEditData = LoadCommonEditorData<Day>(FileConstant.DayEditor);
}
