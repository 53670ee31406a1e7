using Davo3VScene;
using KVX.Rule;

namespace Benchmarks;

/// <summary>A player of level 30 who was here today, so that no popup stands over what is measured.</summary>
internal static class Regular
{
    public static void Load()
    {
        Logon.LoadResource();
        ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = 30;
        var calendar = Facade.GetInstance().InstanceProxy<OwnedSignInDataProxy>().data;
        ProxyCollection.userProxy.data.changeNameTimestamp = calendar.loginTimestamp = Time.currentStamp;
    }
}
