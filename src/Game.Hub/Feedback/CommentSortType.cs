namespace Dialog3D;

public enum CommentSortType
{
    Recommend = 0,
    Hot = 1,
    New = 2,
}
