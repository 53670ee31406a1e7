using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>A lucky box: its prizes, and the buttons that open one or ten.</summary>
public sealed class LuckyBoxDetailUIFormMediator : LiveMediator<LuckyBoxDetailUIForm, LuckyBoxDetailUIFormMediator>
{
    private const float ShakeTime = 0.9f;

    /// <summary>The cats and dishes. Below them stand the things that never run out.</summary>
    private const int FirstLine = 1, SecondLine = 2;

    private readonly List<PrizeAdapter> adapters = [];
    private string boxType = "";
    private bool isOpening;

    /// <summary>Whether only small things are left in the box. Nobody should pay for them, so that it opens only when it is free.</summary>
    private bool isEmptied;

    private LuckyBoxViewInfo Box => Facade.InstanceProxy<LuckyBoxViewDataProxy>().Find(boxType);

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [LuckyBoxOpenCommand.OpenOne] = typeof(LuckyBoxOpenOneCommand),
        [LuckyBoxOpenCommand.OpenTen] = typeof(LuckyBoxOpenTenCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [LuckyBoxOpenCommand.Opened] = told => Unwrap((LuckyBoxRewardList)told.Body!) };

    /// <summary>A gift pack that was bought in the meantime may hold what was still in the box.</summary>
    public override void OnBroadcast(int what, object? obj)
    {
        base.OnBroadcast(what, obj);
        if (!isOpening && DialogBroadcast.MayBringGoods(what))
            ShowPrizes();
    }

    public override void Dismiss()
    {
        if (!isOpening)
            base.Dismiss();
    }

    protected override void Open(object? data)
    {
        boxType = ((LuckyBoxViewInfo)data!).boxType;
        view.title.Text = Box.name;
        view.box.Source = LuckyBoxUIFormMediator.PictureOf(Box);
        view.AddClickEvent(view.btn_one, OpenOne);
        view.AddClickEvent(view.btn_ten, () => Ask($"一口气开十个{Box.name}，", LuckyBoxOpenTenCommand.Price, LuckyBoxOpenCommand.OpenTen));

        foreach (var line in view.lines.Children)
        {
            adapters.Add(new PrizeAdapter());
            line.Need("list").GetOrAdd<LoopListView>().SetAdapter(adapters[^1]);
        }

        ShowPrizes();
    }

    protected override void Refresh()
    {
        var box = Box;

        // The prizes are in the bag before they are shown, and there may be diamonds among them.
        if (!isOpening)
            view.diamonds.Show(MoneyType.Diamond);

        view.btn_one.Object.Need<Text>("price/Text").Text = box.IsFree ? "免费" : $"{box.price}";
        view.btn_one.Object.Need("price/Image").ActiveSelf = !box.IsFree;
        TurningPrice.Of(view.btn_one).Show(MoneyType.Diamond, box.IsFree);
        view.btn_one.Object.Need<Text>("time").Text = LuckyBoxUIFormMediator.FreeText(box);
        view.btn_ten.Object.Need<Text>("price/Text").Text = MoneyCostOutput.ToText(LuckyBoxOpenTenCommand.Price);
        useDialogEsc = !isOpening;
        view.btn_one.Interactive = !isOpening && (!isEmptied || box.IsFree);
        view.btn_ten.Interactive = !isOpening && !isEmptied;
    }

    private void Buy(string command)
    {
        if (!isOpening)
            SendCommand(command, boxType);
    }

    private void OpenOne()
    {
        if (Box.IsFree)
            Buy(LuckyBoxOpenCommand.OpenOne);
        else
            Ask($"开一个{Box.name}，", Box.price, LuckyBoxOpenCommand.OpenOne);
    }

    /// <summary>Asks the player before a box is paid for. A player with too few diamonds is led to the shop without the question.</summary>
    private void Ask(string what, int price, string command)
    {
        if (ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond) < price)
            Buy(command);
        else
            TurningPrice.Ask(MoneyType.Diamond, $"{what}\n要花{MoneyCostOutput.ToText(price)}喵星石，开吗？", () => Buy(command), "开！");
    }

    private void ShowPrizes()
    {
        var prizes = LuckyBox.PrizesOf(boxType).ToLookup(prize => prize.Line, prize => prize.Goods);
        foreach (var (index, adapter) in adapters.Index())
        {
            adapter.Show([.. prizes[index + 1]]);
            view.lines.Children[index].Need("done").ActiveSelf = !prizes.Contains(index + 1);
        }

        isEmptied = !prizes.Contains(FirstLine) && !prizes.Contains(SecondLine);

        // The rule guarantees a rare prize in ten boxes only while more than one is left.
        int rare = (boxType == LuckyBox.FoodBox ? LuckyBox.GetSFoodList() : LuckyBox.GetSCatList()).Count;
        view.btn_ten.Object.Need<Text>("time").Text = rare > 1 ? "必得一份珍稀奖励"
            : isEmptied ? "大奖都到家啦"
            : "";
        Refresh();
    }

    /// <summary>The prizes are in the bag already; the box only shakes before they are shown.</summary>
    private void Unwrap(LuckyBoxRewardList result)
    {
        var prizes = result.rewardList.ConvertAll(prize => new BigRewardOutput { type = prize.type, id = prize.id, num = prize.count });
        isOpening = true;
        Refresh();
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Wheel_Round_End);
        view.box.Object.ShakePosition(new Vector3(18, 10, 0), ShakeTime);
        view.box.Object.ScaleTo(1.25f, ShakeTime).Ease(Ease.InQuart);
        view.After(ShakeTime, () =>
        {
            isOpening = false;
            view.box.Object.ScaleTo(1, 0.3f);
            view.World.Templates.Make("Effects/StarBurst", view.box.Object.Parent!).Position = view.box.Object.Position;
            ShowPrizes();
            Announce(prizes);
        });
    }

    private sealed class PrizeAdapter : Adapter<BigRewardOutput>
    {
        /// <summary>A list that has changed begins at its start again, and any other keeps its place.</summary>
        public void Show(List<BigRewardOutput> prizes)
        {
            if (dataList?.Select(prize => prize.orgInfo).SequenceEqual(prizes.Select(prize => prize.orgInfo)) == true)
                return;

            dataList = prizes;
            NotifyDataChanged();
        }

        public override SceneObject GetView(int position, SceneObject itemView)
        {
            GoodsSlots.Show(itemView.Need("slot"), dataList![position]);
            itemView.Need("slot/num").ActiveSelf = false;
            return itemView;
        }
    }
}
