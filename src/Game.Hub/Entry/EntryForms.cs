using Dialog3D;
using QVFW;

namespace Davo3VScene;

/// <summary>An invisible form that keeps touches from everything below it.</summary>
public sealed class MaskUIForm : BaseDialog<MaskUIFormMediator>
{
    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.PopUp;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.ReverseChange;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
    }
}

public sealed class MaskUIFormMediator : Zodizi.BaseDialogMediator<MaskUIForm>
{
    public MaskUIFormMediator() => enableOpenPageRequest = false;

    /// <summary>Does nothing, so that the back key doesn't close the mask.</summary>
    public override void Dismiss() { }
}
