using Engine;
using Gloabal;
using QVFW;

namespace CookingScene;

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
        if (World.Current.Find(CookingGame.ObjectName)?.Get<CookingGame>() is not { } game)
            return;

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
        if (action == (int)KVX.Broadcast.Action.Input_Escape && script != null)
            GoBack();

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
        if (script.LeaveView())
            return;

        if (controls.backButton.Object.Active)
            OnClick_Back(script.win);
        else if (controls.exitButton2.Object.Active)
            OnClick_Quit();
        else if (controls.exitButton.Object.Active)
            dish.Leave();
    }
}
