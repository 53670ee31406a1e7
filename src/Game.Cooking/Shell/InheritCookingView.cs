using Engine;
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
    public Button exitButton2 = null!; // these two stand beside the finished dish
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
