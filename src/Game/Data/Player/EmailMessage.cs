using Dialog3D;
using KVX.Define;

namespace Gloabal;

public enum EmailType
{
    Reward = 1,
    Notice = 2,
}

/// <summary>A mail, as the server sends it and as it is saved.</summary>
[Serializable]
public class EmailMessage : BaseProperty
{
    public EmailType type = EmailType.Reward;
    public string title = "";
    public string iconId = "";
    public string description = "";
    public string timestamp = ""; // empty until the content has come
    public string deleteTimestamp = "";
    public int beginDay;
    public string singleUserId = "";
    public List<BigRewardOutput> rewards = [];
    public string noticeContent = "";
    public string externalLinks = "";
    public string ver = "";
    public bool isUsed;
    public bool isDelete;

    [PublicAPI]
    public bool IsNewEmail() => !isUsed;
}
