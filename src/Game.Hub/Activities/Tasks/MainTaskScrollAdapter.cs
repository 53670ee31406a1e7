using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>Shows the shop's next task, with the person who asks for it.</summary>
public sealed class MainTaskScrollAdapter : TaskScrollAdapter
{
    protected override void SetViewData(SceneObject row, TaskOutput task)
    {
        base.SetViewData(row, task);
        var head = row.Need("Head").GetOrAdd<ExtraViewHolder>();
        var who = task.headInfo!;
        bool isCat = who.type == GoodsBigType.Cat;
        head.nameTxt.Text = who.name;
        head.description.Text = task.description;
        head.icon.Object.ActiveSelf = !isCat;
        head.icon_Cat.Object.ActiveSelf = isCat;
        (isCat ? head.icon_Cat : head.icon).Picture = Rule.LoadGoodsSpriteById(who.type, who.id, isCat ? "B" : "");
        head.job.Object.ActiveSelf = who.type == GoodsBigType.Waiter;
        head.job.Picture = Rule.LoadWaiterJobSprite((int)who.waiterType, pIsEmpty: false);
        ShowThanks(head, task);
    }

    /// <summary>
    /// Lets the person answer once the task is done. What they had asked for stays above: it may have been done before anybody read it.
    /// </summary>
    private static void ShowThanks(ExtraViewHolder head, TaskOutput task)
    {
        const float Answered = 0.65f;
        bool isDone = task.state != TaskState.None && task.thanks.Length > 0;
        head.description.Object.GetOrAdd<Group>().Alpha = isDone ? Answered : 1;
        head.thanks.Text = task.thanks;

        var bubble = head.thanks.Object.Parent!;
        if (isDone && !bubble.ActiveSelf)
            bubble.ScaleTo(1, 0.35f).From(0.4f).Ease(Ease.OutBack);

        bubble.ActiveSelf = isDone;
    }

    protected override void HandOut(SceneObject row, TaskOutput task)
    {
        var slots = row.Need("Body/rewards").Children;
        foreach (var (i, reward) in task.rewards.Index())
            BigRewardCommand.GetRewardFrom(reward, slots.ElementAtOrDefault(i) ?? row);
    }

    protected override void OnPlayAnimation(SceneObject row, TaskOutput task)
    {
        Engine.Log.Info("--MainTask animation out");
        row.Get<Timeline>()!.Replay();
    }

    /// <summary>Shows who asks for the task.</summary>
    public sealed class ExtraViewHolder : Component
    {
        public Text nameTxt => field ??= Object.Need<Text>("name");

        public Text description => field ??= Object.Need<Text>("description");

        public Text thanks => field ??= Object.Need<Text>("thanks/Text");

        public Image icon => field ??= Object.Need<Image>("img");

        public Image icon_Cat => field ??= Object.Need<Image>("img_Cat");

        public Image job => field ??= Object.Need<Image>("job");
    }
}
