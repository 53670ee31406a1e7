namespace QVFW;

/// <summary>The layer of a form, from back to front: Normal, Fixed, PopUp, Middle, Tip.</summary>
public enum UIFormType
{
    Normal = 0,
    Fixed = 1,
    PopUp = 2,
    Middle = 3,
    Tip = 4,
}
