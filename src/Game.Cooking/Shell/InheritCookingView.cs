using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace CookingScene;

/// <summary>The controls that the forms of all kitchens have.</summary>
public class InheritCookingViewHolder
{
    public SceneObject top = null!;
    public SceneObject stepList = null!;
    public Button exitButton = null!;
    public Button backButton = null!;
    public Button reloadButton = null!;
    public Button exitButton2 = null!;
    public Button reloadButton2 = null!;
    public Button shareButton = null!;
}

/// <summary>What a mediator needs of a kitchen's form.</summary>
public interface ICookingView
{
    InheritCookingViewHolder Controls { get; }

    SceneObject[] UIObj { get; }
}

/// <summary>The form over a kitchen. Its mediator lives as long as it does.</summary>
public abstract class InheritCookingView<THolder, TMediator> : BaseUIForm, ICookingView
    where THolder : InheritCookingViewHolder, new()
    where TMediator : IMediator, new()
{
    /// <summary>The objects that form and game address by number.</summary>
    public SceneObject[] UIObj { get; set; } = [];

    public THolder viewHolder { get; } = new();

    public InheritCookingViewHolder Controls => viewHolder;

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.Normal;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
        VantorFunction.Behaviour.Add(this);
    }

    protected override void RegisterComponent() => InitView();

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator<TMediator>(this);

    protected override void Started() => StartComponent();

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator<TMediator>();

    protected override void UnInitForm() => VantorFunction.Behaviour.Remove(this);

    /// <summary>Finds the buttons that stand in the slots.</summary>
    protected abstract void AwakeComponent();

    protected virtual void StartComponent() => PlayBackgroundMusic(World.Scenes.Active.Name);

    protected Button ButtonAt(int slot) => UIObj[slot].Get<Button>()!;

    private void InitView()
    {
        InitInheritComponent();
        AwakeComponent();
    }

    /// <summary>Finds the controls that all forms have by name.</summary>
    private void InitInheritComponent()
    {
        var top = viewHolder.top = Object.Need("Frame_Top");
        viewHolder.exitButton = top.Need<Button>("exitButton");
        viewHolder.reloadButton = top.Need<Button>("reload");
        viewHolder.stepList = top.Need("StepList");
        viewHolder.backButton = Object.Need<Button>("backButton");
    }
}

/// <summary>Hands the form's objects to the kitchen's script, and binds the buttons to it and to the two ways out.</summary>
public abstract class InheritViewMediator<TView> : Zodizi.BaseMediator<TView> where TView : class, ICookingView
{
    private UnfinishedDish dish = null!;

    protected CookingGame script { get; private set; } = null!;

    public override Dictionary<string, Action<INotification>> ListNotification() => new() { [Define.Notify.Main_InitData] = _ => { } };

    public override void OnRegister()
    {
        base.OnRegister();
        // A form can be looked at without its kitchen.
        if (World.Current.Find(CookingGame.ObjectName)?.Get<CookingGame>() is not { } game) return;
        script = game;
        game.goback = view.Controls.backButton.Object;
        game.StepListObj = view.Controls.stepList;
        game.UIObj = view.UIObj;
        Facade.RegisterCommand<SwitchSceneCommand>(Define.Command.SwitchScene);
        dish = new UnfinishedDish(game);
        ClosingWindow.Question = dish.HoldsWindow;
        RegisterClick();
    }

    public override void OnRemove()
    {
        base.OnRemove();
        ClosingWindow.Question = null;
        Facade.RemoveCommand(Define.Command.SwitchScene);
    }

    /// <summary>Handles the back key. The kitchen stays open until the next scene is there, and so keeps the key.</summary>
    public override bool OnSystemAction(int action, object? obj)
    {
        if (action == (int)KVX.Broadcast.Action.Input_Escape && script != null) GoBack();
        return false;
    }

    public void OnClick_Back(bool won)
    {
        Engine.Log.Debug($"===================={won}");
        CookingRun.End(won, GameState.Over_Normal);
    }

    public void OnClick_Quit() => CookingRun.Quit();

    protected virtual void RegisterClick()
    {
        var controls = view.Controls;
        AddClickListener(controls.exitButton, dish.Leave);
        AddClickListener(controls.exitButton2, OnClick_Quit);
        AddClickListener(controls.backButton, () => OnClick_Back(script.win));
        AddClickListener(controls.reloadButton, dish.StartOver);
        AddClickListener(controls.reloadButton2, script.reload);
        AddClickListener(controls.shareButton, script.share);
    }

    protected static void AddClickListener(Button button, Action action) => button.AddClickMethod(action, system: false);

    /// <summary>Does what the button does that leads back at this moment.</summary>
    private void GoBack()
    {
        var controls = view.Controls;
        if (script.LeaveView()) return;
        if (controls.backButton.Object.Active) OnClick_Back(script.win);
        else if (controls.exitButton2.Object.Active) OnClick_Quit();
        else if (controls.exitButton.Object.Active) dish.Leave();
    }
}
