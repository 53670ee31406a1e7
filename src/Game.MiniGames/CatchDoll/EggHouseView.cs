using System.Numerics;
using Engine;

namespace CatchDollScene;

/// <summary>One of the four houses on the form: locked, empty, hatching or ready.</summary>
internal sealed class EggHouseView(SceneObject root)
{
    /// <summary>From the claw to the nest.</summary>
    public const float FlightTime = 0.8f;

    private const float HatchTime = 0.5f;
    private const float HatchScale = 1.3f;

    private readonly SceneObject egg = root.Need("mask/egg"), speedUpBtn = root.Need("speedUpBtn");
    private readonly SceneObject padlock = root.Need("lock"), eggLine = root.Need("eggLine");
    private readonly Text time = root.Need<Text>("lockTimeText");
    private readonly Countdown countdown = new(root.Need<Text>("lockTimeText"));

    public bool IsReady => egg.ActiveSelf && !countdown.IsRunning;

    /// <summary>The egg bursts in a moment.</summary>
    public bool IsHatching { get; private set; }

    /// <summary>Where an egg lies.</summary>
    public SceneObject Nest => egg;

    /// <summary>Shows the state of a house.</summary>
    /// <param name="delay">After which a new egg appears in it.</param>
    /// <returns>Whether it has a new egg.</returns>
    public bool Show(CatchEggHouseInfo house, float delay = 0)
    {
        var row = house.bLock ? null : CatchDollEggsDataProxy.Current.GetEggByTypeID($"{house.eggTypeID}");
        bool isNew = !egg.ActiveSelf;
        ShowLock(house.bLock);
        ShowEgg(row != null);
        if (row == null)
            return false;

        egg.Get<Image>()!.Source = row.PicturePath();
        if (isNew)
        {
            egg.StopTweens();
            egg.LocalAngles = Vector3.Zero;
            egg.LocalScale = Vector3.Zero;
            egg.ScaleTo(1, 0.3f).From(new Vector3(1.2f, 0.7f, 1)).After(delay).Ease(Ease.OutBack);
        }

        if (house.openTime > KVX.Rule.Time.current)
            countdown.Start(house.openTime);
        else
            ShowReady();

        return isNew;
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

    /// <summary>Lets the egg tremble and burst. Until then it lies in its nest, so whoever leaves meanwhile still has it.</summary>
    public void Hatch(Action burst)
    {
        IsHatching = true;
        egg.StopTweens();
        egg.TurnTo(new Vector3(0, 0, 10), 0.05f).From(new Vector3(0, 0, -10)).Loop(mode: LoopMode.PingPong);

        // On the house, as a press of the egg would end a tween of its own size.
        root.World.Tweens.Value(1, HatchScale, HatchTime, size => egg.LocalScale = new Vector3(size), root).Ease(Ease.InBack).Then(() =>
        {
            IsHatching = false;
            egg.StopTweens();
            egg.LocalScale = Vector3.One;
            root.World.Templates.Make("Effects/StarBurst", root).Position = egg.Position;
            burst();
        });
    }

    public void Tick()
    {
        if (!countdown.Tick())
            return;

        Log.Info("倒计时 时间到------------");
        CatchDollAudioMgr.Instance.PlayMusic(MusicType.TimeFinish);
        ShowReady();
    }

    private void ShowReady()
    {
        time.Text = "打开";
        speedUpBtn.ActiveSelf = false;
        egg.TurnTo(new Vector3(0, 0, 14), 0.25f).From(new Vector3(0, 0, -14)).Ease(Ease.InOutSine).Loop(mode: LoopMode.PingPong);
    }
}
