namespace Dialog3D;

/// <summary>The three looks of a place in a list: with its item, free, or locked.</summary>
public enum DesignItemType
{
    Content = 0,
    Empty = 1,
    Locked = 2,
}
