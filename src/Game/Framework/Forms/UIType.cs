namespace QVFW;

/// <summary>How the form manager treats a form. The form fills it in while it is set up.</summary>
public sealed class UIType
{
    /// <summary>Opening the form makes the manager forget the popups that are open.</summary>
    public bool IsClearStack;
    public UIFormType UIForms_Type;
    public UIFormShowMode UIForms_ShowMode;
    public UIFormLucenyType UIForm_LucencyType;

    /// <summary>Whether the form grows in when it is opened.</summary>
    public bool IsAnimate;

    /// <summary>Whether the form hears of the back key.</summary>
    public bool EnableEscEvent;

    /// <summary>The back key also closes the form, after its own handler has run.</summary>
    public bool EnableEscAutoDestroy;

    /// <summary>Whether the form hears of taps beside its controls.</summary>
    public bool EnableTapEvent;

    /// <summary>A tap also closes the form, after its own handler has run.</summary>
    public bool EnableTapAutoDestroy;

    /// <summary>Seconds after which the form closes itself; 0 is never.</summary>
    public float AutoDestroySecondTime;
}
