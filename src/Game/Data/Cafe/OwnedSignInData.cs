using QVFW;

namespace Davo3VScene;

/// <summary>The calendar of 30 rewards. A status is 0 locked, 1 waiting, 2 taken.</summary>
[Serializable]
public class OwnedSignInData : BaseData
{
    public List<int> statusList = [.. new int[30]];
    public List<int> specialStatusList = [.. new int[4]];
    public int loginDay; // days that count
    public string loginTimestamp = "";
}
