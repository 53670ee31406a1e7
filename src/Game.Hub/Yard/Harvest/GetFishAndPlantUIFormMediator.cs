using System.Numerics;
using Dialog3D;
using Gloabal;
using Zodizi;

namespace Davo3VScene;

/// <summary>Harvests the pond or the flower boxes. An advert doubles it.</summary>
public sealed class GetFishAndPlantUIFormMediator : BaseDialogMediator<GetFishAndPlantUIForm>
{
    private const int MostColumns = 4;
    private const float BelowPicture = 300, BelowTitle = 22;

    private GetFishAndPlantInputData input = new();

    private bool IsOneHourReward => input.rewardType != 0;

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.GetFishAndPlant_Reward] = typeof(GetFishAndPlantRewardCommand),
        [Define.Notify.GetFishAndPlant_ADReward] = typeof(GetFishAndPlantADRewardCommand),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        input = (GetFishAndPlantInputData)data;
        var kind = HarvestKind.Of(input.type);
        int adverts = IsOneHourReward ? 0 : input.adCount;
        view.Show(kind, adverts);
        view.rewardCount.Text = $"{input.rewardList.Count}";
        view.lbl.Text = kind.Unit;
        ShowPlainWay(adverts);
        ShowItems();
        view.OnClick(view.FinishButton, Collect);
        view.OnClick(view.closeBtn, Dismiss);
        view.OnClick(view.ADButton, () =>
            AdTipInput.Offer(kind.DoubleAdvert, () => SendCommand(Define.Notify.GetFishAndPlant_ADReward, input)));

        if (!IsOneHourReward && Davo3V4GuideCommand.GetGuideWithTask(GuideType.FishAndPlant_F))
            SendInstanceCommand<Davo3V4GuideCommand>(Davo3V4GuideCommand.CheckGuide, kind.Guide);
    }

    /// <summary>A new day brings new adverts.</summary>
    public override void OnBroadcast(int what, object? obj)
    {
        if (what != DialogBroadcast.HourBegan || IsOneHourReward || HarvestKind.Of(input.type).Tool is not { } tool)
            return;

        view.ShowAdverts(tool.DoubleAdvertsLeft);
        ShowPlainWay(tool.DoubleAdvertsLeft);
    }

    /// <summary>Collects an hour's output that was paid for, however the dialog is closed.</summary>
    public override void Dismiss()
    {
        if (IsOneHourReward)
            Collect();
        else
            base.Dismiss();
    }

    private void Collect() => SendCommand(Define.Notify.GetFishAndPlant_Reward, input);

    private void ShowPlainWay(int adverts) => view.FinishButtonText.Text = adverts > 0 ? "普通领取" : "领取";

    private void ShowItems()
    {
        List<RewardViewInfo> rows = [.. input.rewardList.CountBy(id => id)
            .Select(item => new RewardViewInfo { type = GoodsBigType.CookingMaterial, id = item.Key, count = item.Value })];

        // The picture is hidden when the items need a second line.
        bool isOneLine = rows.Count <= MostColumns;
        view.picture.Object.ActiveSelf = isOneLine;
        var grid = view.goodsGridView;
        grid.Columns = Math.Clamp(rows.Count, 1, MostColumns);
        grid.Padding = new Vector4(0, isOneLine ? BelowPicture : BelowTitle, 0, 0);
        view.Object.Need("UI/empty").ActiveSelf = rows.Count == 0;
        view.AddGridAdapter(grid.Object, new RewardScrollAdapter(view, rows));
    }
}
