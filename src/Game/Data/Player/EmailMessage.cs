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
public partial class EmailMessage : BaseProperty
{
    public EmailType type = EmailType.Reward;
    public string title = "";

    /// <summary>The server's number of a picture. Nothing reads it.</summary>
    public string iconId = "";

    /// <summary>The line below the title in the list. The letter itself stands in noticeContent.</summary>
    public string description = "";

    public string timestamp = ""; // empty until the content has come

    /// <summary>Seconds as a text: when the letter is gone, read or not.</summary>
    public string deleteTimestamp = "";

    /// <summary>Nothing reads it: the letters that wait for a day are the hall's own.</summary>
    public int beginDay;

    /// <summary>
    /// The player to whom alone it was sent. The server then wants to hear that the gift was taken. Empty for a letter to all.
    /// </summary>
    public string singleUserId = "";

    public List<BigRewardOutput> rewards = [];
    public string noticeContent = "";

    /// <summary>Not in use, as is the version that the letter was meant for.</summary>
    public string externalLinks = "";
    public string ver = "";

    public bool isUsed;
    public bool isDelete;
}
