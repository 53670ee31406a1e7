namespace Dialog3D;

/// <summary>What a tap on a design list does.</summary>
public enum DesignToggleOperateType
{
    Normal = 0,
    Use_LayoutFood = 1,
    Use_LayoutSweet = 2,
    Switch_LayoutFood = 3,
    Switch_LayoutSweet = 4,
    Unuse = 5,
}
