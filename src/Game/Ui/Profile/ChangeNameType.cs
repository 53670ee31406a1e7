namespace Dialog3D;

public enum ChangeNameType
{
    Cat = 0,
    Player = 1,
}
