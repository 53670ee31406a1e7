/*
 * Answers the messages that the things of the yard send when they are tapped, mostly by opening a
 * dialog. OnMessage picks the action: Open shows a dialog at once, while OpenFrom first asks
 * whether the entrance is unlocked and otherwise shows a toast with the level needed. Messages
 * about the cats go on to the ground tool's Cats. A notification and a broadcast both lead to
 * CheckThings, which shows or hides the basin and the TVs to match what is unlocked.
 */
using Dialog3D;
using Gloabal;
using KVX.Rule;
using Modules;
using QVFW;

namespace Davo3VScene;

/// <summary>Runs what belongs to the yard alone: its things tell here that they were tapped.</summary>
public sealed class YardMediator : InheritViewMediator
{
    /// <summary>
    /// Sent as the body of BuildingUpgradeDialog, to tell it which building is meant.
    /// </summary>
    private const int PanBuilding = 1, PondBuilding = 2, FlowerBuilding = 3;

    /// <summary>
    /// Messages travel as plain numbers and OnMessage casts them back, so sender and receiver must
    /// agree on the values. The values from 24 to 28 are matched as a range there: a new member
    /// between them would go to the cats. Members without a case, such as Update_TV, have no effect
    /// in OnMessage.
    /// </summary>
    public enum MsgKey
    {
        OnClick_Basin = 0,
        OnClick_PlantBox = 1,
        OnClick_Fishing = 2,
        OnClick_Pan = 3,
        OnClick_TV = 4,
        OnClick_Cat = 7,
        Show_Toast_Dark_BG = 9,
        Show_Toast_Light_BG = 10,
        Show_Dialog_Discription_Pan = 11,
        Show_Dialog_Discription_Fishing = 12,
        Show_Dialog_Discription_SandBox = 13,
        Show_Dialog_Discription_Plant = 16,
        Update_TV = 18,
        TimeElapse = 19,
        ShowUIPanel = 22,
        Clear_Cat_SpeakPop = 24,
        Clear_Cat_HeartPop = 25,
        Refresh_CatSpeak = 26,
        CatInteract_Clear_BasinEmpty = 27,
        CatInteract_Clear = 28,
        Guide_CatFood_ShowToySetting = 30,
        Guide_CatFood_ClickBoxToy = 31,
        Guide_CatFood_ClickToyOk = 32,
        Guide_CatFood_CloseToySetting = 33,
    }

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [ProConst.Notify.Notify_UpdateFunctionState] = _ => CheckThings(),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        AddClickListener(Ui.btnToy, NotOpenYet.Tell);
        AddClickListener(Ui.btnBackZodizi, () => KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse));
    }

    public override void OnMessage(int what, object? obj)
    {
        switch ((MsgKey)what)
        {
            case MsgKey.OnClick_Basin:
                Open(Define.UI.CatFeedDialog);
                break;
            case MsgKey.OnClick_PlantBox:
                Open(Define.UI.BuildingUpgradeDialog, FlowerBuilding);
                break;
            case MsgKey.OnClick_Fishing:
                Open(Define.UI.BuildingUpgradeDialog, PondBuilding);
                break;
            case MsgKey.OnClick_Pan:
                OpenFrom(UnlockEntranceType.Cook, "烹饪", Define.UI.CookingDialog);
                break;
            case MsgKey.OnClick_TV:
                RedDot.Read(RedDot.DesktopPlace.TV);
                // ShowReddot has no answer of its own for the TV, so this false reaches both its
                // dots, in the yard and in the house.
                ShowReddot(RedDot.DesktopPlace.TV, false);
                Open("TvAdDialog");
                break;
            case MsgKey.OnClick_Cat:
                Open(Define.UI.CatDetailDialog, obj);
                break;
            // Covers 24 to 28. A body that isn't a string arrives as an empty one, and the message
            // is dropped while there is no ground tool.
            case >= MsgKey.Clear_Cat_SpeakPop and <= MsgKey.CatInteract_Clear:
                view!.groundTool?.Cats.OnMessage((MsgKey)what, obj as string ?? "");
                break;
            // The condition holds for both keys: without a text nothing is shown. Both show the
            // tip in the same way.
            case MsgKey.Show_Toast_Dark_BG or MsgKey.Show_Toast_Light_BG when obj is string text:
                ToastAnimTool2.ShowTip(view!.Object, text);
                break;
            // Shares the Cook entrance with OnClick_Pan, but leads to the pan's upgrade and not to
            // cooking.
            case MsgKey.Show_Dialog_Discription_Pan:
                OpenFrom(UnlockEntranceType.Cook, "灶台", Define.UI.BuildingUpgradeDialog, PanBuilding);
                break;
            case MsgKey.Show_Dialog_Discription_Fishing:
                OpenFrom(UnlockEntranceType.FishPool, "鱼塘", Define.UI.BuildingUpgradeDialog, PondBuilding);
                break;
            case MsgKey.Show_Dialog_Discription_SandBox:
                IHall.Instance.ShowExplainShitDialog();
                break;
            case MsgKey.Show_Dialog_Discription_Plant:
                OpenFrom(UnlockEntranceType.Flower, "花箱", Define.UI.BuildingUpgradeDialog, FlowerBuilding);
                break;
            // The yard's panel and the house's bottom buttons take turns: true shows the first and
            // hides the second. A body that isn't a bool changes nothing.
            case MsgKey.ShowUIPanel when obj is bool show:
                Ui.yard.root.ActiveSelf = show;
                view!.ShowBottomButton_House(!show);
                ResqusetTool.Instance.RequestOpenPage(ViewDefineName!, show);
                break;
        }
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (what == ShopUnlock.ShopChanged)
        {
            CheckThings();
        }
    }

    private static bool IsOpen(UnlockEntranceType entrance) => ShopUnlock.IsEntrancenOpened(entrance);

    /// <summary>
    /// Does nothing while the view has no ground tool, so it has to run again once there is one.
    /// </summary>
    private void CheckThings() => view!.groundTool?.Show(basin: IsOpen(UnlockEntranceType.CatBasin), tv: IsOpen(UnlockEntranceType.TV));

    private void Open(string dialog, object? body = null)
    {
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Dialog_Open);
        OpenDialog(dialog, body);
    }

    /// <summary>Opens a dialog, or tells from which shop level on there is one.</summary>
    private void OpenFrom(UnlockEntranceType entrance, string thing, string dialog, object? body = null)
    {
        // A locked entrance plays no sound, since only Open does. If GetEntranceLevel gives 5 for
        // the pond, the toast reads 鱼塘将在店铺5级时开放.
        if (IsOpen(entrance))
        {
            Open(dialog, body);
        }
        else
        {
            ToastAnimTool2.ShowTip(view!.Object, $"{thing}将在店铺{ShopUnlock.GetEntranceLevel(entrance)}级时开放");
        }
    }
}
