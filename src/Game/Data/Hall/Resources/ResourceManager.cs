using System.Globalization;
using ClientDefine.Editor;
using Engine;
using KVX.Define;
using QVFW;

namespace KVX;

/// <summary>
/// The tables and saves of the hall generation. A table comes from the file that overrides it, when the editors wrote one,
/// and else from the game's content. Each is null until it is loaded.
/// </summary>
public partial class ResourceManager
{
    private static readonly PerWorld<ResourceManager> known = new(() => new ResourceManager());

    public static ResourceManager Instance => known.Value;

    public static string GetEditorFilePathName(string filename) =>
        $"{(ToolSettings.Current.TablesFolder is { Length: > 0 } folder ? folder : FileUtil.GetCurrentPath())}/{filename}";

    /// <summary>The text of a file, or of the content of that name; "" when there is neither.</summary>
    public static string ReadEditorFile(string filePathName)
    {
        if (!File.Exists(filePathName))
            return World.Current.Content.ReadText(filePathName) ?? "";

        try
        {
            return File.ReadAllText(filePathName);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warn("Exception:" + failure.Message);
            return "";
        }
    }

    public string ReadEditorTextFile(string fileName, string gameFileName) => ReadEditorFile(SourceOf(fileName, gameFileName));

    /// <summary>A table that is missing or damaged comes empty.</summary>
    public EditorData<T> LoadEditorData<T>(string filePathName, bool autosort) where T : BaseProperty
    {
        string text = ReadEditorFile(filePathName);
        var table = text.Length == 0 ? null : TableReader.Parse(filePathName, text, RecordJson.Read<EditorData<T>>);
        table ??= new EditorData<T>();
        if (autosort)
            SortEditorData(table.datas);

        return table;
    }

    public EditorData<T> LoadCommonEditorData<T>(TableFile file, bool autosort = true) where T : BaseProperty =>
        LoadEditorData<T>(SourceOf(file.FILE_NAME, file.GAME_FILE_NAME), autosort);

    /// <summary>Sorts the rows by their ids, as texts where one is no number. Rows without an id stay where they are.</summary>
    public void SortEditorData<T>(List<T>? dataList) where T : BaseProperty => Reorder(dataList, rows =>
    {
        using var sorted = rows.Where(HasId).OrderBy(row => row.id, idOrder).GetEnumerator();
        return [.. rows.Select(row => HasId(row) && sorted.MoveNext() ? sorted.Current : row)];
    });

    /// <summary>
    /// Writes the file that overrides the table, with a line for each row as in the game's own tables. A file with more in it than
    /// the table can hold is kept beside the new one.
    /// </summary>
    public void SaveEditorData<T>(TableFile file, EditorData<T>? table)
    {
        string path = GetEditorFilePathName(file.FILE_NAME);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string written = path + ".new";
        var rows = (table?.datas ?? []).Select(row => RecordJson.Write(row!));
        File.WriteAllText(written, $"{{\"datas\": [\n{string.Join(",\n", rows)}\n]}}\n");
        UnreadFiles.Keep<EditorData<T>>(path);
        File.Move(written, path, overwrite: true);
    }

    private static readonly Comparer<string> idOrder = Comparer<string>.Create(CompareIds);

    private static int CompareIds(string a, string b)
    {
        if (string.IsNullOrEmpty(a) || string.IsNullOrEmpty(b))
            return 0;

        if (long.TryParse(a, NumberStyles.None, CultureInfo.InvariantCulture, out long first)
            && long.TryParse(b, NumberStyles.None, CultureInfo.InvariantCulture, out long second))
        {
            return first.CompareTo(second);
        }

        return string.CompareOrdinal(a, b);
    }

    private static bool HasId(BaseProperty row) => !string.IsNullOrEmpty(row.id);

    /// <summary>
    /// The file that overrides a table, or else the table's own name. When the game was started in the player's folder, a save may lie
    /// where the overriding file would. That one doesn't count.
    /// </summary>
    private static string SourceOf(string fileName, string gameFileName)
    {
        string path = GetEditorFilePathName(fileName);
        return File.Exists(path) && !IsSameFile(path, FileUtil.GetFullPath(fileName)) ? path : gameFileName;
    }

    /// <summary>The player's folder may be named through a link, and on some systems in other letters.</summary>
    private static bool IsSameFile(string path, string other) => string.Equals(
        WithoutLinks(path), WithoutLinks(other), OperatingSystem.IsLinux() ? StringComparison.Ordinal : StringComparison.OrdinalIgnoreCase);

    private static string WithoutLinks(string path)
    {
        path = Path.GetFullPath(path);
        if (Path.GetDirectoryName(path) is not { } parent)
            return path;

        path = Path.Combine(WithoutLinks(parent), Path.GetFileName(path));
        bool isLink = new FileInfo(path).LinkTarget != null;
        return isLink && File.ResolveLinkTarget(path, returnFinalTarget: true) is { } target ? WithoutLinks(target.FullName) : path;
    }

    /// <summary>The order in which the shops show the rows.</summary>
    private static EditorData<T> OrderBySort<T>(EditorData<T> table, Func<T, int> sort) where T : BaseProperty
    {
        Reorder(table.datas, rows => rows.OrderBy(sort).ThenBy(row => row.id, idOrder));
        return table;
    }

    /// <summary>Sorts the rows by one of their numbers, which also becomes their id.</summary>
    private static EditorData<T> OrderByNumber<T>(EditorData<T> table, Func<T, int> number) where T : BaseProperty
    {
        table.datas.ForEach(row => row.id = number(row).ToString(CultureInfo.InvariantCulture));
        Reorder(table.datas, rows => rows.OrderBy(number));
        return table;
    }

    private static void Reorder<T>(List<T>? list, Func<List<T>, IEnumerable<T>> order)
    {
        if (list != null)
        {
            T[] ordered = [.. order(list)];
            list.Clear();
            list.AddRange(ordered);
        }
    }
}
