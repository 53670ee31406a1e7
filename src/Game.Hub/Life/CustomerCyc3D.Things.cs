using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

/// <summary>Things in the open shop that open a screen when they are tapped.</summary>
public sealed partial class CustomerCyc3D
{
    /// <summary>The places of the game machine, which is a piece of furniture that the player may not have.</summary>
    private static readonly string[] placesOfGameBox = ["31_", "231_"];

    private static SmallGameMgr Host => SmallGameMgr.Instance;

    private static SceneObject? Shop => MainView.sceneViewHolder.shopTrans;

    internal ZodiziHouseZhantai zhantai1 => Object.Need<ZodiziHouseZhantai>("Frame_Zhantai");

    private void SetStoreObj()
    {
        Register.SetShouyinji(Shop);
        zhantai1.SetZhantai_pos(StoreID);
        SetZhantai();
        SetPerchase();
        SetHouseTV();
        SetWaimai();
        Lead(MiniGames.ClawMachine.Current, UnlockEntranceType.ClawMachine, Host.OpenClawMachine);
    }

    private void SetZhantai() => Lead(zhantai1.Object, UnlockEntranceType.FoodDesign, () => Open(Dialog3D.Define.UIName.MenuDesign2));

    private void SetPerchase() => Lead(Shop?.Find("jinhuo"), UnlockEntranceType.Purchase,
        () => Facade.GetInstance().RetrieveMediator<MainViewMediator>()?.OnClick_Purchase());

    private void SetHouseTV() => Lead(Shop?.Find("s_TV"), UnlockEntranceType.TV,
        () => KVX.MessageCenter.SendMessage<YardMediator>(YardMediator.MsgKey.OnClick_TV));

    private void SetWaimai() => Lead(Shop?.Find("waimai"), UnlockEntranceType.Delivery, () => Open(Davo3VScene.Define.UI.TakeoutDialog));

    public void SetYouxiji()
    {
        var furniture = Shop?.Find("Furniture")?.Children;
        if (HouseGameBoxTool.gameBoxTrans is not { } machine || furniture == null)
            return;

        machine.ActiveSelf = furniture.Any(piece => placesOfGameBox.Any(place => piece.Name.StartsWith(place, StringComparison.Ordinal)));
        Lead(machine, UnlockEntranceType.EleGame, () => Open(Davo3VScene.Define.UI.GameDialog), whileClosed: () =>
            KVX.MessageCenter.SendMessage<YardMediator>(YardMediator.MsgKey.Show_Toast_Light_BG,
                $"游戏机将在店铺{ShopUnlock.GetEntranceLevel(UnlockEntranceType.EleGame)}级时开放"));
    }

    private static void Open(string dialog) => Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(dialog);

    private void Lead(SceneObject? thing, UnlockEntranceType entrance, Action open, Action? whileClosed = null) =>
        thing?.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = () =>
        {
            if (OpenUI)
                return;

            if (!ShopUnlock.IsEntrancenOpened(entrance))
            {
                whileClosed?.Invoke();
                return;
            }

            AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Dialog_Open);
            open();
        };
}
