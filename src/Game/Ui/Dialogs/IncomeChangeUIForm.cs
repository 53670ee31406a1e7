using Dialog3D;
using Engine;
using QVFW;

namespace Gloabal;

/// <summary>Shows for a moment that an income rose. It takes no touches.</summary>
public sealed class IncomeChangeUIForm : BaseDialog<IncomeChangeUIFormMediator>
{
    private const float ShownFor = 3;

    public profitup profitup { get; set; } = null!;

    /// <summary>Called once when the form ends.</summary>
    [NotASetting]
    public Action? CloseAction { get; set; }

    protected override void OnDialogStart()
    {
        CurrentUIType.UIForms_Type = UIFormType.Middle;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Pentrate;
        CurrentUIType.IsAnimate = false;
        CurrentUIType.AutoDestroySecondTime = ShownFor;
    }

    protected override void OnDialogDestroy()
    {
        var ended = CloseAction;
        CloseAction = null;
        ended?.Invoke();
    }
}
