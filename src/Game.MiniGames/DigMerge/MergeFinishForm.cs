using Engine;
using QVFW;

namespace MiniGames.Merge;

/// <summary>The older result form of a digit merge: two scores, and a new run for free.</summary>
/// <remarks>The games open the shared result popup instead.</remarks>
public abstract class MergeFinishForm : BaseUIForm
{
    public Action? RestartAction;

    public void ShowView(MergeData record)
    {
        Object.Need<Text>("card/HistoyScore").Text = "历史最高：" + record.history;
        Object.Need<Text>("card/CurScore").Text = "本次最高：" + record.score;
    }

    protected abstract IMediator NewMediator();

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.Normal;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
    }

    protected override void RegisterComponent() => RegisterGameObjectEvent("Button", PointerKinds.Click, _ =>
    {
        RestartAction?.Invoke();
        CloseUIForm();
    }, SoundAudio3DEnum.System_ClickSound);

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(NewMediator());

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(GetType().Name + "Mediator");
}
