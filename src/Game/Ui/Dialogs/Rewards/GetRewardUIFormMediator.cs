using Dialog3D;
using Engine;
using QVFW;

namespace Gloabal;

/// <summary>Shows what the player was given. A single cat is welcomed in the box itself.</summary>
public sealed class GetRewardUIFormMediator : RewardMediator<GetRewardUIForm>
{
    private const float ButtonComesAfter = 1;

    private bool hasMetCats;

    public override void OnRegister(object data)
    {
        hasMetCats = ((RewardViewData)data).HasMetCats;
        base.OnRegister(data);
        view.note.Text = ((RewardViewData)data).Note;
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.After(ButtonComesAfter, () =>
        {
            view.closeButton.Object.ActiveSelf = true;

            // Many a box comes right after another, so the button needn't be aimed at.
            view.AddImageComponent();
            view.RegisterGameObjectEvent(view.Object, PointerKinds.Click, _ => Dismiss(), SoundAudio3DEnum.Dialog_Close);
        });
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Get_Reward);
    }

    public override void Dismiss()
    {
        SendInstanceCommand<CloseDialogCommand>(nameof(GetRewardUIForm));
        base.Dismiss();
    }

    /// <summary>Does nothing, as the box has no title of its own.</summary>
    public override void SetRewardsDialogTitle(string title) { }

    public override void SetRewardsData(List<RewardViewInfo> list)
    {
        // Several cats come with a card for each, before this box.
        var cats = list.FindAll(reward => reward.type == GoodsBigType.Cat);
        if (cats is [var cat] && !hasMetCats)
        {
            view.Welcome(cat, isAlone: list.Count == 1);
            base.SetRewardsData([.. list.Except(cats)]);
        }
        else
        {
            base.SetRewardsData(list);
        }

        long score = list.Sum(ScoreOf);
        if (score > 0)
            new ScoreIncreaseTool(view!).Show(view!.heading, score);
    }

    /// <summary>What new staff and cat toys add to the shop's score.</summary>
    private static long ScoreOf(RewardViewInfo reward) => reward.type switch
    {
        GoodsBigType.Waiter => ProxyCollection.waiterSourceProxy.GetData(reward.id)?.score ?? 0,
        GoodsBigType.CatToy => ProxyCollection.catToySourceProxy.GetData(reward.id)?.score ?? 0,
        _ => 0,
    };
}
