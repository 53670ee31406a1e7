namespace QVFW;

public partial class ResourceDataProxy<T>
{
    [PublicAPI]
    public int GetIndex(string? pId) => byId.IndexOf(data?.datas, pId);
}
