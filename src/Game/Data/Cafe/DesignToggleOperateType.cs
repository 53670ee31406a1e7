namespace Dialog3D;

/// <summary>
/// What becomes of an item on the lists of work: it is put to work on a free place, takes the place of another one (Switch), or leaves its
/// place.
/// </summary>
public enum DesignToggleOperateType
{
    Normal = 0,
    Use_LayoutFood = 1,
    Use_LayoutSweet = 2,
    Switch_LayoutFood = 3,
    Switch_LayoutSweet = 4,
    Unuse = 5,
}
