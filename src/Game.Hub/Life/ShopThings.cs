using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Things in the open shop that open a screen when they are tapped, once the shop's level allows it.</summary>
internal static class ShopThings
{
    /// <summary>The places of the game machine, which is a piece of furniture that the player may not have.</summary>
    private static readonly string[] placesOfGameMachine = ["31_", "231_"];

    private static SceneObject? Shop => MainView.sceneViewHolder.shopTrans;

    /// <summary>Puts up the register and the stand with the dishes, and lets the things of the shop take taps.</summary>
    public static void Prepare(CustomerCyc3D cafe)
    {
        cafe.Register.SetShouyinji(Shop);
        cafe.zhantai1.SetZhantai_pos(cafe.StoreID);

        OnTap(cafe, cafe.zhantai1.Object, UnlockEntranceType.FoodDesign, () => Open(Dialog3D.Define.UIName.MenuDesign2));
        OnTap(cafe, Shop?.Find("jinhuo"), UnlockEntranceType.Purchase,
            () => Facade.GetInstance().RetrieveMediator<MainViewMediator>()?.OnClick_Purchase());
        OnTap(cafe, Shop?.Find("s_TV"), UnlockEntranceType.TV,
            () => KVX.MessageCenter.SendMessage<YardMediator>(YardMediator.MsgKey.OnClick_TV));
        OnTap(cafe, Shop?.Find("waimai"), UnlockEntranceType.Delivery, () => Open(Define.UI.TakeoutDialog));
        OnTap(cafe, MiniGames.ClawMachine.Current, UnlockEntranceType.ClawMachine, SmallGameMgr.Instance.OpenClawMachine);
    }

    /// <summary>Shows the game machine if the player has placed it, and hides it otherwise.</summary>
    public static void ShowGameMachine(CustomerCyc3D cafe)
    {
        var furniture = Shop?.Find("Furniture")?.Children;
        if (HouseGameBoxTool.gameBoxTrans is not { } machine || furniture == null)
            return;

        machine.ActiveSelf = furniture.Any(piece =>
            placesOfGameMachine.Any(place => piece.Name.StartsWith(place, StringComparison.Ordinal)));
        OnTap(cafe, machine, UnlockEntranceType.EleGame, () => Open(Define.UI.GameDialog), whileLocked: () =>
            KVX.MessageCenter.SendMessage<YardMediator>(YardMediator.MsgKey.Show_Toast_Light_BG,
                $"游戏机将在店铺{ShopUnlock.GetEntranceLevel(UnlockEntranceType.EleGame)}级时开放"));
    }

    private static void Open(string dialog) => Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(dialog);

    private static void OnTap(
        CustomerCyc3D cafe, SceneObject? thing, UnlockEntranceType entrance, Action open, Action? whileLocked = null) =>
        thing?.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = () =>
        {
            if (cafe.IsCleared)
                return;

            if (!ShopUnlock.IsEntrancenOpened(entrance))
            {
                whileLocked?.Invoke();
                return;
            }

            AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Dialog_Open);
            open();
        };
}
