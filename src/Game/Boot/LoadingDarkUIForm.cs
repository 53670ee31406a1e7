using QVFW;

namespace LoadingScene;

/// <summary>How long the screen is covered, and how long that takes; all in seconds.</summary>
public sealed class LoadingDarkData(float holdDarkTime, float toBlackTime, float toLightTime, float delayShowDark)
{
    public LoadingDarkData()
        : this(0, 0.8f, 0.8f, 0)
    {
    }

    public float holdDarkTime = holdDarkTime;
    public float toBlackTime = toBlackTime;
    public float toLightTime = toLightTime;

    /// <summary>How long it takes until the screen begins to darken.</summary>
    public float delayShowDark = delayShowDark;
}

public sealed class LoadingDarkDataProxy() : BaseDataProxy(NAME, new LoadingDarkData())
{
    public new const string NAME = "LoadingDarkDataProxy";

    public LoadingDarkData? Loading_Data => Data as LoadingDarkData;

    public void UpdateLoadingData(LoadingDarkData data)
    {
        Data = data;
        SendNotification(ProConst.Notify.Command_ShowLoadingDark, data);
    }
}

/// <summary>Covers the screen with darkness for a moment, while the scene changes below.</summary>
public sealed class LoadingDarkUIForm : BaseUIForm
{
    private interlude image = null!;

    public void ShowView(LoadingDarkData? data)
    {
        if (data == null)
            return;

        float opening = data.delayShowDark + data.toBlackTime + data.holdDarkTime;

        // A cover that is still up would open in the middle of this one.
        image.StopRoutines();
        image.playin(data.toBlackTime, data.delayShowDark);
        image.playout(data.toLightTime, opening);
        AutoCloseUIForms(opening + data.toLightTime);
    }

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.Tip;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
        image = Object.Find("interlude")!.Get<interlude>()!;
    }

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(new LoadingDarkUIFormMediator(this));

    protected override void RegisterProxy() => Facade.GetInstance().RegisterProxy(new LoadingDarkDataProxy());

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(LoadingDarkUIFormMediator.NAME);

    protected override void UnRegisterProxy() => Facade.GetInstance().RemoveProxy(LoadingDarkDataProxy.NAME);
}

public sealed class LoadingDarkUIFormMediator(LoadingDarkUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = "LoadingDarkUIFormMediator";

    public override IList<string> ListNotificationInterests() => [ProConst.Notify.Command_ShowLoadingDark];

    public override void HandleNotification(INotification notification) => form.ShowView(notification.Body as LoadingDarkData);
}
