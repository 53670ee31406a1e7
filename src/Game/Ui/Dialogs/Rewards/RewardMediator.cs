using System.Collections;
using System.Numerics;
using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Gloabal;

/// <summary>Fills a form with rewards, which pop up one after another, and tells whoever opened it when it ends.</summary>
public abstract partial class RewardMediator<TView> : BaseDialogMediator<TView> where TView : BaseDialog0, IRewardBox
{
    private const int MostColumns = 4;
    private const float PauseBeforeRewards = 0.1f;
    private const float PauseBetweenRewards = 0.08f;
    private const float LongestShow = 0.4f;
    private const float SettlingTime = 0.5f;

    private RewardScrollAdapter? adapter;
    private Routine? popping;
    private RewardViewData? shown;

    private GridView Grid => view.grid;

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        Settling.For(view.Object, SettlingTime);
        var rewards = (RewardViewData)data;
        shown = rewards;
        SetRewardsData(Unpack(rewards.list));
        SetRewardsDialogTitle(rewards.title);
    }

    /// <summary>Calls back once to whoever opened the form.</summary>
    public override void Dismiss()
    {
        var ended = shown;
        shown = null;
        ended?.CloseCallBack?.Invoke();
    }

    public virtual void SetRewardsDialogTitle(string title) => view.Object.Need<Text>("UI/bg/Image/title").Text = title;

    public virtual void SetRewardsData(List<RewardViewInfo> list)
    {
        view.Fit(LinesFor(list.Count), list.Count);
        Spread(list.Count);

        if (adapter == null)
        {
            adapter = new RewardScrollAdapter(view, []);
            view.AddGridAdapter(Grid.Object, adapter);
        }

        adapter.dataList = [];
        popping?.Stop();
        popping = view.Run(PopUp(list));
    }

    /// <summary>
    /// Shows what lay in gift boxes, as the player won't find the boxes in the bag. The same goods may also have come beside them, and are
    /// added up.
    /// </summary>
    private static List<RewardViewInfo> Unpack(List<RewardViewInfo> rewards)
    {
        if (!rewards.Exists(reward => reward.type == GoodsBigType.GiftBox))
            return rewards;

        var found = rewards.SelectMany(reward =>
            KVX.Rule.Gift.FoundInBag(new BigRewardOutput { type = reward.type, id = reward.id, num = reward.count }));
        return [.. found.GroupBy(goods => (goods.type, goods.id)).Select(same =>
            new RewardViewInfo { type = same.Key.type, id = same.Key.id, count = same.Sum(goods => goods.num) })];
    }

    /// <summary>Lets one reward after another pop up, which also spares the first picture from waiting for all icons.</summary>
    private IEnumerator PopUp(List<RewardViewInfo> list)
    {
        yield return Wait.Seconds(PauseBeforeRewards);
        foreach (var (index, reward) in list.Index())
        {
            adapter!.dataList!.Add(reward);
            adapter.NotifyDataChanged();

            if (Grid.RowAt(index)?.Object is { } row)
            {
                row.LocalScale = Vector3.Zero;
                row.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
                yield return Wait.Seconds(MathF.Min(PauseBetweenRewards, LongestShow / list.Count));
            }
        }
    }

    private static int LinesFor(int count) => Math.Max(1, (count + MostColumns - 1) / MostColumns);

    /// <summary>Shares the rewards among the lines, so that none is left over alone. Few of them stand with room between them.</summary>
    private void Spread(int count)
    {
        int lines = LinesFor(count);
        Grid.Columns = Math.Max(1, (count + lines - 1) / lines);
        Grid.CentredCount = count;
        Grid.Spacing = new Vector2(Grid.Columns switch { 2 => 100, 3 => 40, _ => 0 }, Grid.Spacing.Y);
    }
}

public sealed class GetRewardSmallUIFormMediator : RewardMediator<GetRewardSmallUIForm>
{
    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.CloseAction = base.Dismiss;
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Get_Reward);
    }

    // The back key is answered here alone: were the form manager to close the box first, the key would go on to the dialog below.
    public override void Dismiss() => view.CloseUIForm();
}

public sealed class ShowRewardUIFormMediator : RewardMediator<ShowRewardUIForm>
{
    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.CloseAction = Dismiss;
    }
}
