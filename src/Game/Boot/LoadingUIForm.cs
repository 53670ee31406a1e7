using Engine;
using QVFW;

namespace LoadingScene;

/// <summary>The names of the loading scene's forms and messages.</summary>
public static class ProConst
{
    public static class UIForm
    {
        public const string Loading_Form = "LoadingUIForm";
        public const string LoadingDark_Form = "LoadingDarkUIForm";
    }

    public static class SpriteForm
    {
        public const string Loading_Sprite = "Loading1";
    }

    public static class Notify
    {
        public const string Command_ShowLoading = "ShowLoading";
        public const string Command_ShowLoadingDark = "ShowLoadingDark";
    }
}

/// <summary>What the loading scene shows across a switch.</summary>
public sealed class LoadingData
{
    public SceneObject? spriteGameObject;
    public string text = "";
}

/// <summary>A tip to read while the next scene is on its way.</summary>
public sealed class LoadingUIForm : BaseUIForm
{
    private Text tipText = null!;
    private SceneObject label = null!;

    public void ShowView(LoadingData? data) => tipText.Text = data?.text ?? "";

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.Tip;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
        label = Object.Find("Label")!;
        tipText = label.Find("Text")!.Get<Text>()!;
    }

    /// <summary>The next scene ends this form before it is seen. So the tip moves to the loading screen, and goes with that.</summary>
    protected override void Tick()
    {
        if (label.Parent == Object && World.FindRoot(SceneManager.Cover)?.GetBelow<Canvas>() is { } canvas)
            label.SetParent(canvas.Object, keepPlace: false);
    }

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(new LoadingUIFormMediator(this));

    protected override void RegisterProxy() => Facade.GetInstance().RegisterProxy(new LoadingDataProxy());

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(LoadingUIFormMediator.NAME);

    protected override void UnRegisterProxy() => Facade.GetInstance().RemoveProxy(LoadingDataProxy.NAME);

    /// <summary>
    /// Between two scenes the saves are at rest, and worth a backup. It waits for the end of the tick, as it brings all to the disk that
    /// has been written so far: the new scene may only have noted what it is about to pay.
    /// </summary>
    protected override void UnInitForm()
    {
        if (World.IsTicking)
            World.Ticked += BackUp;
        else
            BackUp();
    }

    private void BackUp()
    {
        World.Ticked -= BackUp;
        Gloabal.RecordTool.Record_Local_Backup();
    }
}

public sealed class LoadingUIFormMediator(LoadingUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = "LoadingUIFormMediator";

    public override IList<string> ListNotificationInterests() => [ProConst.Notify.Command_ShowLoading];

    public override void HandleNotification(INotification notification) =>
        ((LoadingUIForm)ViewComponent!).ShowView(notification.Body as LoadingData);
}
