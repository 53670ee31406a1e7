using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>The list of furniture for one place: a tap tries a piece, its button buys it.</summary>
public sealed class HousePuttingScrollAdapter : KVX.Adapter<HousePuttingOutput>
{
    private const double TappingPause = 0.5;

    /// <summary>Gold is asked for from this price on, if it would take more than half of the purse.</summary>
    private const long DearGold = 400;

    private readonly UIContext screen;
    private readonly ScoreIncreaseTool mScoreIncreaseTool;
    private readonly PurseView fish;
    private readonly FurnitureOffer offer;

    public HousePuttingScrollAdapter(UIContext screen, PurseView fish, FurnitureOffer offer)
    {
        this.fish = fish;
        this.offer = offer;
        this.screen = screen;
        context = screen;
        mScoreIncreaseTool = new ScoreIncreaseTool(screen);
    }

    /// <summary>How pieces stand on the place.</summary>
    public Quaternion Turn { get; set; } = Quaternion.Identity;

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var piece = dataList![position];
        itemView.Name = "item" + position;
        var row = itemView.Get<ViewHolder>() ?? itemView.Add<ViewHolder>();
        row.Show(piece, Turn);
        SelfFunction.AddClickListener(row.clickBtn, () =>
        {
            // The button that buys has just appeared under a finger that may still be tapping to try the piece.
            Settling.UntilTapsPause(row.buyBtn.Object, TappingPause);
            OnItemClick(piece);
        }, SoundAudio3DEnum.Display_Furniture);
        SelfFunction.AddClickListener(row.buyBtn, () => BuyOrAsk(piece), SoundAudioEnum.System_ClickSound);
        return itemView;
    }

    /// <summary>Shows how much dried fish the player has, or hides it where nothing costs any.</summary>
    public void ShowFish(bool isPrice)
    {
        fish.Object.ActiveSelf = isPrice;
        if (isPrice)
            fish.Show(MoneyType.SmallDriedFish);
    }

    public void RefreshFish() => fish.Refresh();

    /// <summary>Marks a piece as the one that stands on the place. Returns its index in the list, or -1.</summary>
    public int SetSelected(string id)
    {
        dataList?.ForEach(piece => piece.isSelected = piece.id == id);
        NotifyDataChanged();
        return Selected;
    }

    public void ClickItem(int position)
    {
        if (dataList?.ElementAtOrDefault(position) is { } piece)
        {
            OnItemClick(piece);
        }
    }

    public void BuyItem(int position)
    {
        if (dataList?.ElementAtOrDefault(position) is { } piece)
        {
            BuyItem(piece);
        }
    }

    public void BuyItem(HousePuttingOutput row)
    {
        if (!row.needBuy || row.isFromShop || Gift.IsOwned(GoodsBigType.Furniture, row.id))
            return;

        var price = row.moneyList.FirstOrDefault() ?? new MoneyCostOutput();
        bool isBought = Yard.BuyGoods(new BuyGoodsInput { goodsType = GoodsBigType.Furniture, id = row.id, money = price });
        if (isBought)
        {
            OnBuySuccess(row, price);
        }
        else if (!RMB.CheckGiftTip(GiftTipPlace.NoCoin_BuyFurniture))
        {
            MoneyNotEnoughCommand.ShowWaysToPay(price.type, price.num, MoneyNotEnoughFrom.PutFurniture);
        }
    }

    /// <summary>Puts the buttons of all rows back in their place, after a guide has lifted them to point at them.</summary>
    public void CorrectButtonPositionForGuide()
    {
        for (int i = 0; i < GetCount(); i++)
        {
            GetItemView(i)?.Get<ViewHolder>()!.clickBtn.Object.Rect!.Offset = default;
        }
    }

    /// <summary>The index of the piece that stands on the place, or -1.</summary>
    public int Selected => dataList?.FindIndex(piece => piece.isSelected) ?? -1;

    /// <summary>
    /// Diamonds are asked for, as they are hard to come by, and so is gold that leaves the purse nearly empty: pieces of one series cost
    /// 40 at one place and 1800 at the next.
    /// </summary>
    private void BuyOrAsk(HousePuttingOutput piece)
    {
        var price = piece.moneyList.FirstOrDefault() ?? new MoneyCostOutput();
        long left = ProxyCollection.bagProxy.GetMoney(price.type) - price.num;
        if (left >= 0 && price.type == MoneyType.Diamond)
        {
            TurningPrice.Ask(price.type, $"花{price.num}喵星石\n买下{piece.name}吗？", () => BuyItem(piece));
        }
        else if (left >= 0 && left < price.num && price.type == MoneyType.Gold && price.num >= DearGold)
        {
            string question = $"花{price.priceText}金币\n买下{piece.name}吗？\n买完还剩{MoneyCostOutput.ToText(left)}金币";
            TurningPrice.Ask(price.type, question, () => BuyItem(piece), "买下");
        }
        else
        {
            BuyItem(piece);
        }
    }

    private static void Tell(HouseMediator.MsgKey key, object? body) => KVX.MessageCenter.SendMessage<HouseMediator>(key, body);

    private void OnItemClick(HousePuttingOutput piece)
    {
        if (piece.isSelected)
        {
            QVFW.Log.ShowDebugLog("nothing", DebugLevel.Info, GetType());
            return;
        }

        offer.Show(piece, () => BuyOrAsk(piece));
        Tell(HouseMediator.MsgKey.SwitchButtonState_FurnitureOk, !piece.needBuy);
        Tell(HouseMediator.MsgKey.PrePutFurniture, piece.id);
    }

    private void OnBuySuccess(HousePuttingOutput row, MoneyCostOutput price)
    {
        Tell(HouseMediator.MsgKey.PutFurniture, row.id);
        if (price.type == MoneyType.Gold)
        {
            Tell(HouseMediator.MsgKey.CheckReddot_FurniturePlace, row.placeType);
        }

        if (price.type == MoneyType.Diamond)
        {
            Facade.InstanceProxy<MoneyConsumeProxy>().Record(GoodsBigType.Furniture, row.id, price.type, price.num);
        }

        Tell(HouseMediator.MsgKey.BuyFurniture_End, row.placeType);

        if (!RMB.CheckGiftTip(GiftTipPlace.Success_BuyFurniture))
        {
            mScoreIncreaseTool.Show(screen.Object, row.score);
        }
    }

    public sealed class ViewHolder : Component
    {
        private SceneObject buyPanel = null!, coinPanel = null!, usingPanel = null!, selected = null!;
        private Image img = null!, priceIcon = null!;
        private FurniturePicture model = null!;
        private Text furnitureName = null!, buyPrice = null!, profitText = null!;

        [NotASetting]
        public Button clickBtn { get; private set; } = null!;

        [NotASetting]
        public Button buyBtn { get; private set; } = null!;

        public void Show(HousePuttingOutput piece, Quaternion turn)
        {
            img.Picture = Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.Furniture, piece.id);
            img.IsOn = !model.Show(FurnitureTool.ModelOf(piece.id), turn);
            furnitureName.Text = piece.name;
            profitText.Text = WareUses.ScoreOf(piece.score);
            if (piece.needBuy && piece.moneyList is [var price, ..])
            {
                buyPrice.Text = price.priceText;
                TurningPrice.Of(buyBtn).Show(price.type);
                priceIcon.Picture = Gloabal.Rule.LoadGoodsIcon(GoodsBigType.Money, ((int)price.type).ToString());
            }

            selected.ActiveSelf = piece.isSelected;
            coinPanel.ActiveSelf = piece.isFromShop;
            buyPanel.ActiveSelf = piece.needBuy && !piece.isFromShop;
            usingPanel.ActiveSelf = !piece.needBuy && piece.isSelected;
            buyBtn.Object.ActiveSelf = buyPanel.ActiveSelf && piece.isSelected;
        }

        protected override void Created()
        {
            buyPanel = Object.Need("Price/buy");
            coinPanel = Object.Need("Price/coin");
            usingPanel = Object.Need("Price/using");
            priceIcon = buyPanel.Need<Image>("icon");
            buyPrice = buyPanel.Need<Text>("Text");
            img = Object.Need<Image>("image");
            model = Object.Need<FurniturePicture>("model");
            furnitureName = Object.Need<Text>("Title/Text");
            profitText = Object.Need<Text>("profit/Text");
            selected = Object.Need("selected");
            clickBtn = Object.Need<Button>("Button");
            buyBtn = Object.Need<Button>("buyBtn");
        }
    }
}
