using ClientDefine.Editor;
using Engine;
using QVFW;

namespace KVX;

public partial class ResourceManager
{
    /// <summary>All files of a folder with the rows that each holds.</summary>
    [PublicAPI]
    public EditorData<ResourceFileProperty<T>> LoadEditorFolderData<T>(string folderPath)
    {
        var files = new EditorData<ResourceFileProperty<T>>();
        foreach (var (name, text) in ReadEditorFolder(folderPath))
        {
            if (text.Length > 0 && TableReader.Parse($"{folderPath}/{name}", text, RecordJson.Read<EditorData<T>>) is { } table)
                files.datas.Add(new() { filename = name, datas = table.datas });
        }

        return files;
    }

    /// <summary>
    /// The texts of a folder by the names of their files: of one on the disk and all below it, or else of one of the content.
    /// </summary>
    [PublicAPI]
    public List<(string Name, string Text)> ReadEditorFolder(string folderPath)
    {
        var sources = Directory.Exists(folderPath)
            ? Directory.EnumerateFiles(folderPath, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            : (IEnumerable<string>)World.Current.Content.List(folderPath, ContentKind.Text);
        return [.. sources.Select(source => (Path.GetFileName(source).Replace(".json", ""), ReadEditorFile(source)))];
    }
}
