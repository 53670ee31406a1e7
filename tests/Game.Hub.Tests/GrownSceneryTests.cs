/*
 * Checks that scenery for a new level appears when the ShopUnlock dialog closes, using a level set
 * by hand and the broadcast of that closing.
 */
using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Gloabal;
using KVX;

namespace Game.Tests.Hub;

public sealed class GrownSceneryTests
{
    [Fact]
    public void The_cafe_grows_when_the_notice_of_a_new_level_closes()
    {
        using var hub = new HubStage(shopLevel: 2);
        var shop = MainView.sceneViewHolder.zodizi!;
        var garlands = shop.Need("garlands");
        var carpet = shop.Need("standIns/23/carpet");
        Assert.True(garlands.ActiveSelf);
        Assert.False(carpet.ActiveSelf);

        ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = 3;
        Broadcast.Send(DialogBroadcast.DialogClosed, Dialog3D.Define.UIName.ShopUnlock);
        Assert.True(carpet.ActiveSelf);
        // The carpet is active at once, but its full size is only checked after a second of
        // growing.
        hub.World.Advance(1);
        Assert.Equal(Vector3.One, carpet.LocalScale);
    }
}
