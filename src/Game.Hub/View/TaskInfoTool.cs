using System.Collections;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using Task = KVX.Rule.Task;

namespace Davo3VScene;

/// <summary>
/// The panel with the task that comes next. When all tasks of the shop's level are done, it says how much gold the next level still takes,
/// and leads to some. In a shop of the last level it tells of the day's wishes.
/// </summary>
public sealed class TaskInfoTool
{
    private const string Folder = @"Davo3V\Textures\task\";

    private readonly SceneObject taskPanel;
    private readonly SceneObject progress;
    private readonly Text emptyPanel;
    private readonly SceneObject topPanel;
    private readonly WishBar wish;
    private readonly SceneObject animPanel;
    private readonly SceneObject clickAnimation;
    private Routine? pulse;
    private readonly NextStep nextStep = new();
    private GoldWay? shownWay;
    private double shownWayUntil;

    public TaskInfoTool(MainView view)
    {
        var root = view.viewHolder.btnTask;
        taskPanel = root.Object.Need("Task");
        progress = taskPanel.Need("Progress");
        emptyPanel = root.Object.Need<Text>("Empty");
        topPanel = root.Object.Need("AtTop");
        wish = new WishBar(topPanel.Need<Button>("btn_wish"));
        animPanel = progress.Need("AnimPanel");
        clickAnimation = animPanel.Need("click2");

        foreach (var button in (Button[])[root, progress.Need<Button>("btn_Progress")])
            InheritViewMediator.AddClickListener(button, OpenTasks, SoundAudio3DEnum.Dialog_Open);
    }

    /// <summary>Whether a finished task waits for the player to take its reward.</summary>
    public bool AsksForTap => clickAnimation.Active;

    public void UpdateInfo()
    {
        var task = Task.GetShopTask(KVX.Rule.ShopUnlock.Level, exceptReceived: true).FirstOrDefault();
        taskPanel.ActiveSelf = task != null;
        emptyPanel.Object.ActiveSelf = task == null && !KVX.Rule.ShopUnlock.IsAtTop;
        topPanel.ActiveSelf = task == null && KVX.Rule.ShopUnlock.IsAtTop;
        if (topPanel.ActiveSelf)
            topPanel.Need<Text>("Today").Text = TextOfToday();

        if (task == null)
        {
            ShowMissingGold();
            return;
        }

        shownWay = null;
        ShowTask(task);
    }

    private void ShowTask(TaskOutput task)
    {
        taskPanel.Need<Image>("icon").Picture = LoadSprite(task.headInfo!.type, task.headInfo.id);
        taskPanel.Need<Image>("about").Picture = Task.PictureOf(task);
        progress.Need<Text>("title").Text = task.content;
        progress.Need<Text>("Bar/Text").Text = HubLooks.TextOfProgress(task.currentNum, task.needNum);
        float share = task.needNum == 0 ? 0 : (float)task.currentNum / task.needNum;
        progress.Need("Bar/bar").Rect!.SetWidth(progress.Need("Bar").Rect!.Width * Math.Min(1, share));

        bool isComplete = task.state != TaskState.None;
        taskPanel.Need("complete1").ActiveSelf = isComplete;
        taskPanel.Need("complete2").ActiveSelf = isComplete;
        ShowPopAnimation(isComplete, taskPanel.Need("complete2"));
    }

    private static Picture? LoadSprite(GoodsBigType kind, string id) =>
        GameFactory.GetAssetFactory().LoadSpriteResource(Folder + kind switch
        {
            GoodsBigType.Cat => @"cat\",
            GoodsBigType.Waiter => @"waiter\",
            GoodsBigType.Customer => @"customer\",
            _ => "",
        }, id);

    /// <summary>Lets the mark of a finished task pulsate until its reward is taken.</summary>
    private void ShowPopAnimation(bool show, SceneObject target)
    {
        // A hand at the coins has led to what is done now. The reward comes next.
        if (show && !clickAnimation.ActiveSelf)
            MainView.sceneViewHolder.cafe?.Tables.StopPointing();

        clickAnimation.ActiveSelf = show;
        if (show == (pulse is { IsDone: false }))
            return;

        pulse?.Stop();
        target.StopTweens();
        pulse = show ? VantorFunction.Instance.Run(Pulse(target)) : null;
    }

    private static IEnumerator Pulse(SceneObject target)
    {
        target.LocalScale = System.Numerics.Vector3.Zero;
        while (!target.IsDestroyed)
        {
            target.ScaleTo(1, 1).Ease(Ease.OutElastic);
            yield return Wait.Seconds(1.5f);
            if (target.IsDestroyed)
                yield break;

            target.ScaleTo(0.6f, 0.5f).Ease(Ease.OutQuart);
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>What the street wishes for today. After the last main task it asks for nothing else.</summary>
    private static string TextOfToday()
    {
        var tasks = Task.GetDailyTask();
        int done = tasks.Count(task => task.state != TaskState.None), wanted = TaskProxy.DailyBoxRewardStep[^1];
        int paid = tasks.Count(task => task.state == TaskState.Received);
        string? next = paid < done || ProxyCollection.taskProxy.ListReadyBoxes(paid).Count > 0 ? "有奖励可以领啦"
            : done < wanted ? tasks.Find(task => task.state == TaskState.None)?.content
            : null;
        return next == null ? "心愿都实现啦\n今天也陪陪猫咪吧" : $"今日心愿 {done}/{wanted}\n<color=#C8562A>{next}</color>";
    }

    /// <summary>
    /// Says how much gold the shop's next level still takes, if all else is done for it, and what to do next. After the last level it says
    /// what to save for.
    /// </summary>
    public void ShowMissingGold()
    {
        if (topPanel.ActiveSelf)
            wish.Refresh();

        if (!emptyPanel.Object.ActiveSelf)
            return;

        long missing = KVX.Rule.ShopUnlock.MissingGold;
        emptyPanel.Text = missing > 0
            ? $"升级还差{KVX.Rule.Calculate.TextOfMissing(missing)}金币\n<color=#C8562A>{FindWay().Line}</color>"
            : "任务都做完啦\n来升级店铺吧";
    }

    public void ShowAnimPanel(bool show) => animPanel.ActiveSelf = show;

    /// <summary>The way takes a while to find. While coins fly in, the purse changes more often than that way does.</summary>
    private GoldWay FindWay()
    {
        const double Lasting = 1;
        double now = World.Current.Time.Now;
        bool isCollecting = shownWay?.To == RedirectionType.ZodiziHouse_desk
            && MainView.sceneViewHolder.cafe is { Tables.IsPointing: true };
        if (shownWay == null || (now > shownWayUntil && !isCollecting))
        {
            shownWay = nextStep.Find();
            shownWayUntil = now + Lasting;
        }

        return shownWay = shownWay.Renew();
    }

    /// <summary>
    /// Opens the tasks that the panel tells of. When those of the level are done, it leads on to the upgrade or to what the panel names, as
    /// nothing else is to do there.
    /// </summary>
    private void OpenTasks()
    {
        if (emptyPanel.Object.ActiveSelf)
        {
            if (KVX.Rule.CheckDot.IsShopCanUpgrade() == KVX.Rule.CheckDot.CanUpgrade)
                Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.ShopInfo));
            else
                FollowWay();

            return;
        }

        var page = topPanel.ActiveSelf ? TaskStyle.Daily : TaskStyle.Shop;
        ProxyCollection.GetFacade().SendInstanceCommand<ShowDialogCommand>(Dialog3D.Define.UIName.Task, page);
    }

    /// <summary>Leads where the panel says. It goes on saying that for a moment, so that a second tap leads to the same place.</summary>
    private void FollowWay()
    {
        const double Settling = 4;
        var way = shownWay ?? FindWay();
        NextStep.Note(way.Deed);
        shownWayUntil = World.Current.Time.Now + Settling;
        Broadcast.Send(DialogBroadcast.Redirect, way.Redirection);
    }
}
