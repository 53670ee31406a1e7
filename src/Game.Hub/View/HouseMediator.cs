using Engine;
using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>Runs what belongs to the cafe alone: the way to the levels, and placing furniture.</summary>
public partial class HouseMediator : InheritViewMediator
{
    private readonly ExhibitionTool mExhibitionTool = new();

    public enum MsgKey
    {
        ShowUIPanel,
        ShowPuttingFrame,
        PrePutFurniture,
        PutFurniture,
        ShowPutting,
        OnClick_Level,
        OnClick_StallMatch,
        CheckReddot_FurniturePlace,
        OnClick_FurnitureIcon,
        UpdateExhibition,
        SwitchButtonState_FurnitureOk,
        BuyFurniture_End,
        Guide_Furniture_BuyGoods,
        Guide_Furniture_ClickItem,
        Guide_Furniture_BuyItem,
        Guide_Furniture_Back,
    }

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [ProConst.Notify.Notify_UpdateFunctionState] = _ => CheckFurniture(),
        [ProConst.Notify.Notify_UpdateFoodMenu] = _ => mExhibitionTool.UpdateView(),
        [ProConst.Notify.Notify_UpdateMoney] = _ => Furniture?.scrollAdapter?.RefreshFish(),
        [Define.Command.House_Putting] = told =>
        {
            ShowPuttingContentUI(true);
            Furniture?.SetUIScrollView((List<HousePuttingOutput>)told.Body!);
        },
    };

    public override void OnRegister()
    {
        base.OnRegister();
        AddClickListener(Ui.btnLevelEntrance, OnClick_LevelEntrance);
        RegisterPutting();
    }

    public override void OnMessage(int what, object? obj)
    {
        switch ((MsgKey)what)
        {
            case MsgKey.ShowUIPanel when obj is bool show:
                Ui.house.root.ActiveSelf = show;
                view!.ShowBottomButton_House(show);
                ResqusetTool.Instance.RequestOpenPage(ViewDefineName!, show);
                break;
            case MsgKey.OnClick_Level:
                OnClick_LevelEntrance();
                break;
            case MsgKey.OnClick_StallMatch:
                OnClick_StallMath();
                break;
            case MsgKey.UpdateExhibition:
                mExhibitionTool.UpdateView();
                break;
            case MsgKey.SwitchButtonState_FurnitureOk when obj is bool enable:
                view!.SwitchButtonState_FurnitureOk(enable);
                break;
            default:
                OnPuttingMessage((MsgKey)what, obj);
                break;
        }
    }

    public override void OnBroadcast(int what, object? obj)
    {
        OnInheritBroadcast(what, obj);
        if (what == ShopUnlock.ShopChanged)
        {
            CheckFurniture();
            mExhibitionTool.UpdateView();
        }
    }

    public void OnClick_LevelEntrance()
    {
        RedDot.Read(RedDot.DesktopPlace.LevelBox);
        RefreshReddot(RedDot.DesktopPlace.LevelBox);
        NextStep.Note(Deed.Level);
        ToScene("LevelScene");
    }

    private void CheckFurniture() => RedDot.CheckFunctionState(Ui.btnFurniture, UnlockEntranceType.FurnitureDesign);
}

/// <summary>The stand beside the counter, with the dishes that are on the menu.</summary>
public sealed class ExhibitionTool
{
    public SceneObject? ExhibitionTrans => MainView.sceneViewHolder.store?.Find("Frame_Zhantai");

    public void UpdateView()
    {
        Log.Info("--Exhibition UpdateView--");
        ExhibitionTrans?.Get<ZodiziHouseZhantai>()?.PutTheSaleOnStand();
    }
}

/// <summary>The cafe's mediator for those who address a shop by its own name. It handles no notifications.</summary>
[PublicAPI]
public sealed class ZodiziMediator : HouseMediator
{
    public override Dictionary<string, Action<INotification>> ListNotification() => [];
}

/// <summary>The mediator of the cold drinks shop, like <see cref="ZodiziMediator"/> for the cafe.</summary>
[PublicAPI]
public sealed class ColdMediator : HouseMediator
{
    public override Dictionary<string, Action<INotification>> ListNotification() => [];
}
