using ChannelIF;
using CookingScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;

/// <summary>Shows the photo of a dish and shares a picture of itself. The first share of a day is rewarded.</summary>
public sealed class shareCooking : Component
{
    private const int Reward = 20;
    private const string Screenshot = "ShareImg/share.jpg";

    private static TimerManager2 Timers => TimerManager2.Instance;
    private static BagProxy Bag => ProxyCollection.bagProxy;

    public enum MsgKey
    {
        ShareResponse = 0,
    }

    public Image image { get; set; } = null!;

    /// <summary>The panel shows something that the player has got, in place of a photo.</summary>
    public bool isNew { get; set; }

    /// <summary>Where that thing is shown already.</summary>
    public Image? Newimg { get; set; }

    /// <summary>The same for a rendered picture, which comes first and goes into <see cref="rawimg"/>.</summary>
    public Image? Newrawimg { get; set; }

    public Image? rawimg { get; set; }

    /// <summary>Plays when the panel closes.</summary>
    public Particles? lz { get; set; }

    private BtMoney? Badge => Object.Parent?.Find(isNew ? "UI/btn1/钻" : "Frame_Top/share/钻")?.Get<BtMoney>();

    public void show()
    {
        Object.ActiveSelf = true;
        ShowControls(true);

        if (Newrawimg != null)
            (rawimg ?? image).Picture = Newrawimg.Picture;
        else if (Newimg != null)
            image.Picture = Newimg.Picture;

        lz?.Object.ActiveSelf = false;
    }

    public void exit()
    {
        Object.ActiveSelf = false;
        lz?.Object.ActiveSelf = true;
        lz?.Play();
    }

    public void share(int type)
    {
        ShowControls(false);
        using var shot = World.Renderer.Capture(Object.GetAbove<Canvas>()!.Camera!, 1080, 1920);
        ShowControls(true);
        using var picture = Texture.From(shot);
        Cooking_capture.TryWrite(Screenshot, picture.ToJpeg());
        Log.Debug($"{Time.current}");
        ShareTo(type);
    }

    /// <summary>The channel takes the screenshot from its file, and says so when there is none.</summary>
    public static void ShareTo(int type)
    {
        Log.Debug("--ShareTo--");
        Base.CreateRequestManagerObject().Get<LoginIF>()?.SendCallShareImage(type, null);
    }

    public void OnShareResponse(string? code)
    {
        Log.Debug("--OnShareResponse--");
        if (code != "0|OK")
            return;

        if (BtMoney.IsRewardOpen)
        {
            Bag.UpdateMoney(MoneyType.Diamond, Reward);
            CookingRun.WriteProgress(progress => progress.ShareDay = Time.current);
            List<BigRewardOutput> rewards = [new() { type = GoodsBigType.Money, id = $"{(int)MoneyType.Diamond}", num = Reward }];
            Facade.GetInstance().SendDisposableCommand<GetRewardDialogCommand>(rewards);
            Badge?.Rshare();
        }

        Object.Need("ui/说明").ActiveSelf = false;
    }

    protected override void Created()
    {
        KVX.MessageCenter.AddMessageListener(nameof(shareCooking), OnMessage);
        Timers.HourBegan += ShowPromise;
        Object.Need<Button>("ui/btn_close").AddClickMethod(exit);
        Object.Need<Button>("ui/btn_share").AddClickMethod(() => share(0));
    }

    protected override void Enabled()
    {
        Badge?.Rshare();
        if (isNew)
            return;

        ShowControls(true);
        Run(Function.Vantor.LoadLocalSprite(Cooking_capture.SharePicture, photo =>
        {
            image.Picture = photo;
            image.IsOn = photo != null;
        }));
        ShowPromise();
    }

    protected override void Destroyed()
    {
        KVX.MessageCenter.RemoveMessageListener(nameof(shareCooking), OnMessage);
        Timers.HourBegan -= ShowPromise;
    }

    /// <summary>Promises the reward of the day's first share, while there is one.</summary>
    private void ShowPromise()
    {
        if (!isNew)
            Object.Need("ui/说明").ActiveSelf = BtMoney.IsRewardOpen;
    }

    private void OnMessage(MsgEvent message)
    {
        if (message.what == (int)MsgKey.ShareResponse)
            OnShareResponse(message.obj as string);
    }

    private void ShowControls(bool shown)
    {
        Object.Need("ui").ActiveSelf = shown;
        Object.Need("2ma").ActiveSelf = !shown;
    }
}

/// <summary>The diamond on a share button, there while today's reward is still to be had.</summary>
public sealed class BtMoney : Component
{
    private static TimerManager2 Timers => TimerManager2.Instance;

    public static bool IsRewardOpen => Time.IsNewDay(CookingRun.Progress.ShareDay);

    public void Rshare() => Object.ActiveSelf = IsRewardOpen;

    protected override void Created() => Timers.HourBegan += Rshare;

    protected override void Started() => Rshare();

    protected override void Destroyed() => Timers.HourBegan -= Rshare;
}
