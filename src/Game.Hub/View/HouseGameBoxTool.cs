using System.Numerics;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>The game machine in the open shop, which leads to the small games.</summary>
public sealed class HouseGameBoxTool
{
    /// <summary>The game machine of the open shop. It is looked up each time, as the player may have changed shops.</summary>
    public static SceneObject? gameBoxTrans => MainView.sceneViewHolder.shopTrans?.Find("youxiji1");

    public SceneObject? reddotTrans => gameBoxTrans?.Find("redpoint");

    public Vector3 transformPosition => gameBoxTrans?.Find("GameObject")?.Position ?? Vector3.Zero;

    public void EnableAllClick(bool enable, int uselock)
    {
        VantorFunction.Widget.EnableClick(gameBoxTrans, enable, uselock);
        VantorFunction.Widget.EnableClick(MiniGames.ClawMachine.Current, enable, uselock);
    }
}
