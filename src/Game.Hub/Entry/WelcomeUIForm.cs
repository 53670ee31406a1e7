using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>Greets a new player in front of the cafe while the first guide runs. It closes by itself.</summary>
public sealed class WelcomeUIForm : BaseDialog<WelcomeUIFormMediator>
{
    private const float Time = 26.6666f;

    private bool isClosed;

    /// <summary>The cat that says hello.</summary>
    public SceneObject catPrefab { get; set; } = null!;

    [NotASetting]
    public SceneObject? cat { get; private set; }

    public override void Hiding(bool isDestroy)
    {
        isClosed = true;
        base.Hiding(isDestroy);
    }

    protected override void OnDialogStart()
    {
        CurrentUIType.UIForms_Type = UIFormType.Tip;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
        CurrentUIType.AutoDestroySecondTime = Time;
        CurrentUIType.IsAnimate = false;
        cat = catPrefab.Clone(Object);
        cat.ActiveSelf = true;
    }

    protected override void OnDialogDestroy()
    {
        cat?.Destroy();

        // Otherwise the scene has ended below it, and a player who left in the middle of the greeting hears it when they come back.
        if (isClosed)
            Facade.GetInstance().SendInstanceCommand<GuideCommand>(GuideCommand.EndGuide);
    }
}

public sealed class WelcomeUIFormMediator : Zodizi.BaseDialogMediator<WelcomeUIForm>
{
    public WelcomeUIFormMediator() => useDialogEsc = false;

    /// <summary>Does nothing, as the form closes by itself.</summary>
    public override void Dismiss() { }
}
