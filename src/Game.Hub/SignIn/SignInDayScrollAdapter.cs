/*
 * Fills one cell of a calendar grid from the reward at its position, and opens the detail dialog
 * with that same reward when the cell is tapped.
 */
using Dialog3D;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>The days of the calendar, each with its gift.</summary>
public class SignInDayScrollAdapter : Adapter<SignInViewInfo>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var day = dataList![position];
        // A special reward shows its day with two digits, so day 7 gives 第07天, while a plain one
        // shows just 7.
        itemView.Need<Text>("day").Text = day.isSpecail ? $"第{day.day:00}天" : $"{day.day}";
        itemView.Need("goods").ShowGoods(day.type, day.rewardId, day.count);
        itemView.Need("taken").ActiveSelf = day.status == SignInViewInfo.Taken;
        itemView.Need("redPoint").ActiveSelf = itemView.Need("waiting").ActiveSelf = day.status == SignInViewInfo.Waiting;
        SelfFunction.AddClickListener(itemView.Get<Button>(),
            () => SendInstanceCommand<ShowDialogCommand>(Define.UI.SignInDetailDialog, day));
        return itemView;
    }
}
