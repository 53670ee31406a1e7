using System.Numerics;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>
/// Shows the slots of a shop, or the items that could take one. When all slots are taken they shake, and the player picks one.
/// </summary>
public abstract partial class DesignScrollAdapter(UIContext form, List<DesignOutput> list, SceneObject? shakeMaskArea)
    : DesignRowsAdapter<DesignOutput>(form, list)
{
    private const float ShakeAngle = -4;
    private const float ShakeTime = 0.4f;
    private const float TipSeconds = 2.5f;
    private const string NoShop = "0";

    private DesignViewHolder? mClickShakeHolder;

    public static DesignItemType GetItemState(DesignOutput item) =>
        !item.isUnlocked ? DesignItemType.Locked
        : item.id.Length == 0 ? DesignItemType.Empty
        : DesignItemType.Content;

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        SetViewData(GetViewHolder<DesignViewHolder>(itemView), position);
        return itemView;
    }

    public override void ClickItem(int position)
    {
        if (ItemAt(position) is { } item)
            OnItemClick(HolderAt(position), item);
    }

    public override void UseItem(int position)
    {
        if (ItemAt(position) is { isOwned: true, isUsed: false } item)
            DoButtonAction(HolderAt(position), item);
    }

    public int SetLevel(string id, int level) => Change(id, item => item.level = level);

    protected virtual void SetContentPanel(DesignViewHolder holder, int position)
    {
        var item = dataList![position];
        holder.title.Text = item.name;
        holder.price.Text = item.money.priceText;
        holder.icon.Picture = Rule.LoadGoodsSpriteById(item.type, item.id);
        holder.head.Alpha = item.isUsed || item.isOwned ? 1 : NotOwnedAlpha;
        holder.ShowRank(item.quality, item.level, item.isOwned);
        holder.newMark?.ActiveSelf = item.isNewContent;
        holder.reddot?.ActiveSelf = item.showReddot;
        DesignCard.ShowStars(holder.stars, item.star);
        EnableShakeOperate(holder, item.isNeedShake);
        holder.operatePanel.ActiveSelf = !item.isUsed;
        if (!item.isUsed)
            SetOperatePanel(holder, item);

        AddClickListener(holder.clickArea, () => OnItemClick(holder, item));
        AddClickListener(holder.detailButton, () => OnClickDetail(item));
    }

    protected virtual void OnItemClick(DesignViewHolder? holder, DesignOutput item)
    {
        if (!item.isNeedShake)
            OnClickDetail(item);
    }

    protected virtual void OnEmptyItemClick(DesignViewHolder holder, DesignOutput item)
    {
        string? prompt = item.type switch
        {
            GoodsBigType.Cat => "请选择去工作的猫咪",
            GoodsBigType.FoodMenu => "请选择需要上架的餐品",
            GoodsBigType.Waiter => "请选择去工作的店员",
            _ => null,
        };
        if (prompt != null)
            ToastAnimTool2.ShowTip(DesignUIContext.Object, prompt);
    }

    protected virtual void SetEmptyPanel(DesignViewHolder holder, DesignOutput item)
    {
        AddClickListener(holder.emptyClickArea, () => OnEmptyItemClick(holder, item));
        holder.emptyReddot?.ActiveSelf = item.showReddot;
        if (holder.emptyPanel != null)
            SetEmptyView(holder.emptyPanel, item);
    }

    protected virtual void SetContentExtraView(SceneObject contentPanel, DesignOutput item) { }

    protected virtual void SetEmptyView(SceneObject emptyPanel, DesignOutput item) { }

    protected virtual void SetLockedView(SceneObject lockedPanel, DesignOutput item) =>
        lockedPanel.Need<Text>("Text").Text = $"店铺{item.unlockLevel}级\n解锁";

    protected override string NameOf(DesignOutput item) => item.name;

    private DesignViewHolder? HolderAt(int position) => GetItemView(position)?.Get<DesignViewHolder>();

    private void SetViewData(DesignViewHolder holder, int position)
    {
        var item = dataList![position];
        holder.index = position;
        holder.data = item;
        var state = GetItemState(item);
        holder.contentPanel.ActiveSelf = state == DesignItemType.Content;
        holder.emptyPanel?.ActiveSelf = state == DesignItemType.Empty;
        holder.lockedPanel?.ActiveSelf = state == DesignItemType.Locked;

        switch (state)
        {
            case DesignItemType.Content:
                SetContentExtraView(holder.contentPanel, item);
                SetContentPanel(holder, position);
                break;
            case DesignItemType.Empty:
                SetEmptyPanel(holder, item);
                break;
            case DesignItemType.Locked when holder.lockedPanel != null:
                SetLockedView(holder.lockedPanel, item);
                break;
        }
    }

    private void SetOperatePanel(DesignViewHolder holder, DesignOutput item)
    {
        string label = item.isOwned ? "" : item.sellType2;
        holder.useButton.Object.ActiveSelf = item.isOwned;
        holder.shopButton.Object.ActiveSelf = label == "0" && item.sellType != NoShop;
        holder.labelButton.Object.ActiveSelf = label == "1";
        holder.labelButton2.Object.ActiveSelf = label == "2";
        holder.labelButton3.Object.ActiveSelf = label is "3" or GainWay.LuckyBoxes;
        holder.missing.Text = ShopUnlock.NextLevelWith(item.type, item.id) is { } level ? $"店铺{level}级到来" : "还未拥有";
        AddClickListener(holder.useButton, () =>
        {
            AudioComponent.PlayClipAtPoint(WorkSoundOf(item.type));
            DoButtonAction(holder, item);
        });
        AddClickListener(holder.shopButton, () => GoToShop(item));
        AddClickListener(holder.labelButton3, () => Open(Davo3VScene.Define.UI.LuckyBoxDialog));
    }

    /// <summary>
    /// Opens a shop that sells the item, if possible one that offers it today. The shelves change daily. Beside the usual shop only open
    /// ones come into question, as the money of a locked one can't be earned yet.
    /// </summary>
    private void GoToShop(DesignOutput item)
    {
        var shops = item.sellType.Split(',').Select(shop => Cell.Number(shop))
            .Where((shop, i) => i == 0 || GoodsShop.IsOpen(shop)).ToList();
        int stocked = shops.Find(shop => GoodsShop.Offers(shop, item.type, item.id));
        Open(Davo3VScene.Define.UI.GoodsShopDialog, stocked > 0 ? stocked : shops[0]);
        if (stocked > 0)
            return;

        string words = GoodsShop.IsOpen(shops[0]) ? $"今天的货架上没有{item.name}，每天都会上新"
            : $"店铺{GoodsShop.LevelOf(shops[0])}级，这个货架才正式开张";
        SendDisposableCommand<ShowTipCommand>(new TipData(words, BgColorEnum.Light, LineEnum.SingleLine, TipSeconds));
    }

    private static string WorkSoundOf(GoodsBigType type) => type switch
    {
        GoodsBigType.Cat => SoundAudio3DEnum.Work_Cat,
        GoodsBigType.FoodMenu => SoundAudio3DEnum.Work_Food,
        GoodsBigType.Waiter => SoundAudio3DEnum.Work_Waiter,
        _ => SoundAudio3DEnum.No_Sound,
    };

    private void DoButtonAction(DesignViewHolder? holder, DesignOutput item)
    {
        if (item.type == GoodsBigType.Waiter && !Design.IsWaiterCellUnlocked(item.waiterType))
        {
            var place = (holder?.contentPanel ?? DesignUIContext.Object).Position;
            ToastAnimTool2.ShowTip2(DesignUIContext.Object, LineOfClosedCell(item.waiterType), place);
            return;
        }

        SendNotification(Define.Notify.Design_UseLayout, item);
        holder?.clickArea.Object.ActiveSelf = true;
    }

    private static string LineOfClosedCell(WaiterType job)
    {
        string name = job switch
        {
            WaiterType.Deploy => "调配师",
            WaiterType.Sale => "促销员",
            _ => "甜点师",
        };
        return $"{name}工位尚未解锁" + (Design.GetWaiterCellLevel(job) is { } level ? $"，店铺{level}级开放" : "");
    }

    private void EnableShakeOperate(DesignViewHolder holder, bool isOn)
    {
        holder.shakeButton?.ActiveSelf = isOn;
        shakeMaskArea?.ActiveSelf = isOn;
        holder.clickArea.Object.ActiveSelf = !isOn;
        holder.contentPanel.StopTweens();
        holder.contentPanel.LocalAngles = Vector3.Zero;
        if (!isOn)
            return;

        holder.contentPanel.TurnTo(new Vector3(0, 0, ShakeAngle), ShakeTime).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
        AddPressDownListener_Aniway(holder.shakeButton, () => mClickShakeHolder = holder);
        AddPressUpListener(shakeMaskArea, EndShake);
    }

    private void EndShake(bool isValid)
    {
        var picked = isValid ? mClickShakeHolder?.data : null;
        mClickShakeHolder = null;
        SendNotification(Define.Notify.Design_UseLayout, picked, picked?.usedId);
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
    }
}
