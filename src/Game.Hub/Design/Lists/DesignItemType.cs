namespace Dialog3D;

public enum DesignItemType
{
    Content = 0,
    Empty = 1,
    Locked = 2,
}
