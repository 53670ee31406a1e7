namespace KVX;

public static partial class HttpUtil
{
    [PublicAPI]
    public static NetParam GetParam() => new() { ["sign"] = Common.Md5Sum("") };
}
