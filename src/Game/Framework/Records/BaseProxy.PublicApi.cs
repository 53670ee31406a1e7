namespace QVFW;

public partial class BaseProxy
{
    [PublicAPI]
    public List<T> UtilityReadListFile<T>(string path) => UtilityReadFile<Serialization<T>>(path).target;

    [PublicAPI]
    public void UtilityWriteListFile<T>(string path, List<T> list) => UtilityWriteFile(path, new Serialization<T> { target = list });

    [PublicAPI]
    public void DeleteFile(string path) => ZRK_Files.DeleteFile(path);
}

/// <summary>A list as a record, since a bare list is none.</summary>
[PublicAPI]
[Serializable]
public class Serialization<T>
{
    public List<T> target = [];
}
