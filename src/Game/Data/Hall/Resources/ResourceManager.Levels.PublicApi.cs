/*
 * Reads the normal levels' visitors, for one day or for all; only LoadFixVisitor keeps its result,
 * in FixVisitorData.
 */
using System.Globalization;
using ClientDefine.Editor;

namespace KVX;

public partial class ResourceManager
{
    [PublicAPI]
    public FixVisitorScheduleProperty LoadFixVisitor_Help(int pScheduleDay) => _LoadFixVisitor(FileConstant.FixVisitor, pScheduleDay);

    /// <summary>Reads all days at once. Files whose name is no number are skipped.</summary>
    [PublicAPI]
    public void LoadFixVisitor()
    {
        // An existing folder of this path replaces the game's as a whole; the two aren't merged.
        string folder = GetEditorFilePathName(FileConstant.FixVisitor.FOLDER_NAME);
        var files = LoadEditorFolderData<FixVisitorProperty>(Directory.Exists(folder) ? folder : FileConstant.FixVisitor.GAME_FOLDER_NAME);
        // "12" becomes day 12. Days are sorted as numbers, so 2 comes before 10.
        FixVisitorData = new EditorData<FixVisitorScheduleProperty>
        {
            datas = [.. files.datas.Where(file => int.TryParse(file.filename, CultureInfo.InvariantCulture, out _))
                .Select(file => VisitorsOf(int.Parse(file.filename!, CultureInfo.InvariantCulture), file.datas)).OrderBy(day => day.day)],
        };
    }
}
