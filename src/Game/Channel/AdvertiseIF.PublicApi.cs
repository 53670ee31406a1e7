/*
 * Reports a failed advert through End, which clears the waiting callback.
 */
namespace ChannelIF;

public sealed partial class AdvertiseIF
{
    [PublicAPI]
    public void OnPlayErrorResp(string code) => End(AdvertResult.Failed);
}
