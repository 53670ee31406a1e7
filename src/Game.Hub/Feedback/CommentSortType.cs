namespace Dialog3D;

/// <summary>The orders in which the server lists the players' comments.</summary>
public enum CommentSortType
{
    Recommend = 0,
    Hot = 1,
    New = 2,
}
