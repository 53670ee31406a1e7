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
    public bool EnableEscEvent;

    /// <summary>The back key also closes the form, after its own handler has run.</summary>
    public bool EnableEscAutoDestroy;
    public bool EnableTapEvent;

    /// <summary>A tap also closes the form, after its own handler has run.</summary>
    public bool EnableTapAutoDestroy;

    /// <summary>Seconds after which the form closes itself; 0 is never.</summary>
    public float AutoDestroySecondTime;
}

/// <summary>The layer of a form, from back to front: Normal, Fixed, PopUp, Middle, Tip.</summary>
public enum UIFormType
{
    Normal = 0,
    Fixed = 1,
    PopUp = 2,
    Middle = 3,
    Tip = 4,
}

public enum UIFormShowMode
{
    /// <summary>Beside the others.</summary>
    Normal = 0,

    /// <summary>On top of the stack of popups.</summary>
    ReverseChange = 1,

    /// <summary>Alone; the others come back when it closes.</summary>
    HideOther = 2,
}

/// <summary>What lies behind a popup.</summary>
public enum UIFormLucenyType
{
    /// <summary>Nothing to see, but touches don't pass.</summary>
    Lucency = 0,
    Translucence = 1,
    ImPenetrable = 2,

    /// <summary>Nothing at all: touches reach what is behind.</summary>
    Pentrate = 3,
}
