/// <summary>A score as it is sent to the server.</summary>
[Serializable]
public struct SmallGameData
{
    public string uid;
    public string sid;
    public string channel;
    public string version;
    public string types;
    public string names;
    public string headid;
    public string vips;
    public string score;

    public static SmallGameData Of(int rankType, ulong score)
    {
        var user = ProxyCollection.userProxy;
        return new SmallGameData
        {
            uid = user.data.userId,
            sid = user.data.server_id,
            channel = ResqusetTool.Channel,
            version = AppInfo.GetAppVersionName(),
            types = rankType > 0 ? rankType.ToString() : "",
            names = Common.Radozu64Encode(user.data.nickname)!,
            headid = user.data.headUrl,
            vips = user.VipMark,
            score = score.ToString(),
        };
    }
}
