using System.Numerics;
using Engine;

namespace CatchDollScene;

/// <summary>A text that counts down to a second of the game clock. It is rewritten only when the second changes.</summary>
internal sealed class Countdown(Text label)
{
    private long end, shown;

    public bool IsRunning { get; private set; }

    public void Start(long endTime)
    {
        end = endTime;
        shown = -1;
        IsRunning = true;
    }

    public void Stop() => IsRunning = false;

    /// <returns>True once, when the time is up.</returns>
    public bool Tick()
    {
        if (!IsRunning) return false;
        long left = Math.Max(0, end - KVX.Rule.Time.current);
        if (left != shown) label.Text = CatchDollUIForm.timeFormat(shown = left);
        IsRunning = left > 0;
        return !IsRunning;
    }
}

/// <summary>One of the four houses on the form: locked, empty, hatching or ready.</summary>
internal sealed class EggHouseView(SceneObject root)
{
    private static readonly Vector3 Above = new(0, 200, 0);

    private readonly SceneObject egg = root.Need("mask/egg"), speedUpBtn = root.Need("speedUpBtn");
    private readonly SceneObject padlock = root.Need("lock"), eggLine = root.Need("eggLine");
    private readonly Text time = root.Need<Text>("lockTimeText");
    private readonly Countdown countdown = new(root.Need<Text>("lockTimeText"));

    public bool IsReady => egg.ActiveSelf && !countdown.IsRunning;

    /// <summary>Shows the state of a house. A new egg drops into it.</summary>
    public void Show(CatchEggHouseInfo house)
    {
        var row = house.bLock ? null : CatchDollEggsDataProxy.Current.GetEggByTypeID($"{house.eggTypeID}");
        bool isNew = !egg.ActiveSelf;
        ShowLock(house.bLock);
        ShowEgg(row != null);
        if (row == null) return;

        egg.Get<Image>()!.Source = row.PicturePath();
        if (isNew)
        {
            egg.StopTweens();
            egg.LocalPosition = Above;
            egg.LocalAngles = Vector3.Zero;
            egg.MoveLocalTo(Vector3.Zero, 1).Ease(Ease.InSine);
        }
        if (house.openTime > KVX.Rule.Time.current) countdown.Start(house.openTime);
        else ShowReady();
    }

    public void ShowLock(bool isLocked)
    {
        padlock.ActiveSelf = isLocked;
        eggLine.ActiveSelf = !isLocked && !egg.ActiveSelf;
    }

    public void ShowEgg(bool hasEgg)
    {
        egg.ActiveSelf = time.Object.ActiveSelf = speedUpBtn.ActiveSelf = hasEgg;
        eggLine.ActiveSelf = !hasEgg && !padlock.ActiveSelf;
        countdown.Stop();
    }

    public void Tick()
    {
        if (!countdown.Tick()) return;
        Log.Info("倒计时 时间到------------");
        CatchDollAudioMgr.Instance.PlayMusic(MusicType.TimeFinish);
        ShowReady();
    }

    private void ShowReady()
    {
        time.Text = "打开";
        speedUpBtn.ActiveSelf = false;
        egg.TurnTo(new Vector3(0, 0, 9), 0.3f).From(new Vector3(0, 0, -9)).Ease(Ease.InOutSine).Loop(mode: LoopMode.PingPong);
    }
}
