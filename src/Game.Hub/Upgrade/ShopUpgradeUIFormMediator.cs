using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>The next level of the shop: its tasks, its price, and what it opens.</summary>
public sealed class ShopUpgradeUIFormMediator : BaseDialogMediator<ShopUpgradeUIForm>
{
    private static readonly HeadFit fit = new(Badge: (.7f, -40), Cat: (.7f, -15), Person: (1, -45));

    private readonly TaskScrollAdapter mTaskScrollAdapter = new();
    private readonly UnlockScrollAdapter mUnlockScrollAdapter = new();
    private int levelInMiddle;
    private RedirectInfo way = GoldWay.Guests.Redirection;

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.ShopUpgrade_InitData] = typeof(ShopUpgradeInitCommand),
        [Define.Notify.ShopUpgrade_UpGrade] = typeof(ShopUpgradeCommand),
        [Define.Notify.ShopUpgrade_TaskAndLock] = typeof(ShopTaskAndLockCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.ShopUpgrade_InitData] = told => InitData((ShopUpgradeViewData)told.Body!),
        [Define.Notify.ShopUpgrade_TaskAndLock] = told => ShowLevel((ShopUpgradeViewData)told.Body!),
        [ProConst.Notify.Notify_UpdateNickname] = told => view.userName.Text = told.Type ?? "",
        [Dialog3D.Define.Notify.SelectHeadInfo_Change] = told => fit.Show(view.userImg, (string)told.Body!),
        // Guests go on coming and paying while the dialog is open, so tasks get on, and the gold may become enough.
        [ProConst.Notify.Notify_UpdateTaskTip] = _ => ListLevel(),
        [ProConst.Notify.Notify_UpdateMoney] = _ => ShowWhetherReady(),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddGridAdapter(view.taskGridView, mTaskScrollAdapter);
        view.AddGridAdapter(view.unlockScrollView, mUnlockScrollAdapter);
        view.AddClickEvent(view.upgradeBtn, () => SendCommand(Define.Notify.ShopUpgrade_UpGrade), "");
        view.AddClickEvent(view.editBtn, EditProfile, SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.CancelButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.wayToGold, FollowWay);
        SendCommand(Define.Notify.ShopUpgrade_InitData);
    }

    public void SetTaskData(List<TaskViewData> tasks)
    {
        mTaskScrollAdapter.dataList = tasks;
        mTaskScrollAdapter.NotifyDataChanged();
    }

    public void SetUnlockData(List<UnlockViewData> unlocks)
    {
        mUnlockScrollAdapter.dataList = unlocks;
        mUnlockScrollAdapter.NotifyDataChanged();
        view.nothingNew.ActiveSelf = unlocks.Count == 0;
    }

    private void InitData(ShopUpgradeViewData shown)
    {
        view.coin.Text = shown.coin;
        view.coin.Object.Parent!.ActiveSelf = !ShopUnlock.IsAtTop;
        if (ShopUnlock.IsAtTop)
        {
            var label = view.upgradeBtn.Object.Need<Text>("label");
            label.Text = "已满级";
            label.Object.Rect!.Stretch();
        }

        fit.Show(view.userImg, shown.headUrl);
        view.userName.Text = shown.nickName;
        view.shopScore.Need<Text>("Text").Text = "声望:" + shown.score;
        view.reddot.ActiveSelf = CheckDot.IsChangeName();
        view.levelScrollView.Add<ShopLevelStrip>().SetLevelData(shown.shopLevelViewDataList, shown.level, level =>
        {
            view.unlocksTitle.GetBelow<Text>()!.Text =
                level > shown.level ? $"升到{level}级解锁" : $"{level}级已解锁" + (level == shown.level ? Outlook(level + 1) : "");
            view.shopScore.ActiveSelf = level == shown.level;
            LookAt(level);
        });
    }

    /// <summary>Lists a level from the start. By themselves the lists keep their place if the next level's are as long.</summary>
    private void LookAt(int level)
    {
        if (level != levelInMiddle)
        {
            view.taskGridView.Get<RowsView>()!.ScrollToStart();
            view.unlockScrollView.Get<RowsView>()!.ScrollToStart();
        }

        levelInMiddle = level;
        ListLevel();
    }

    /// <summary>Lists the tasks and unlocks of the level that the player looks at.</summary>
    private void ListLevel()
    {
        SendCommand(Define.Notify.ShopUpgrade_TaskAndLock, levelInMiddle);
        ShowWhetherReady();
    }

    /// <summary>
    /// Once only gold is missing, the page says how much and where to earn it. After the last level it says where gold can be spent.
    /// </summary>
    private void ShowWayToGold(int state)
    {
        view.wayToGold.Object.ActiveSelf = state is CheckDot.GoldMissing or CheckDot.AtTop;
        var label = view.wayToGold.Object.Need<Text>("label");
        if (state == CheckDot.AtTop)
        {
            way = new RedirectInfo(RedirectionType.Furniture) { placeType = [WishBar.FindWish()?.place ?? 0] };
            label.Text = "满级啦，用金币布置梦想家具";
        }
        else if (state == CheckDot.GoldMissing)
        {
            var wayToGold = GoldWay.Best;
            way = wayToGold.Redirection;
            label.Text = $"还差{Calculate.TextOfMissing(ShopUnlock.MissingGold)}金币，{wayToGold.Line}";
        }
    }

    private void FollowWay()
    {
        Dismiss();
        Broadcast.Send(DialogBroadcast.Redirect, way);
    }

    /// <summary>Names something that the next level brings, a cat or a dish above all: the reason to pay for it.</summary>
    private static string Outlook(int level)
    {
        var unlocks = ShopUnlock.GetUnlockByLevel(level).ConvertAll(unlock => unlock.description);
        string? best = FirstOf("猫咪：") ?? FirstOf("餐品：") ?? unlocks.FirstOrDefault();
        if (best == null)
            return "";

        string others = unlocks.Count > 1 ? $"等{unlocks.Count}样" : "";
        return $" · 下一级：{best.Split('：')[^1]}{others}";

        string? FirstOf(string kind) => unlocks.Find(name => name.StartsWith(kind, StringComparison.Ordinal));
    }

    private void ShowLevel(ShopUpgradeViewData shown)
    {
        SetTaskData(shown.taskViewDataList);
        SetUnlockData(shown.unlockViewDataList);
    }

    private void ShowWhetherReady()
    {
        int state = CheckDot.IsShopCanUpgrade();
        view.upgradeBtn.Object.Need("highlight").ActiveSelf = state == CheckDot.CanUpgrade;
        view.upgradeBtn.LooksOff = state == CheckDot.TasksOpen && !ShopUpgradeCommand.AreOnlyRewardsLeft;
        ShowWayToGold(levelInMiddle == ShopUnlock.Level ? state : CheckDot.TasksOpen);
    }

    private void EditProfile()
    {
        view.reddot.ActiveSelf = false;
        SendInstanceCommand<ShowDialogCommand>(Dialog3D.Define.UIName.ChangeHeadInfo);
    }
}

public sealed class UnlockScrollAdapter : Adapter<UnlockViewData>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        itemView.Need<Image>("img").Picture = dataList![position].img;
        itemView.Need<Text>("lbl").Text = dataList[position].nameInLines;
        return itemView;
    }
}
