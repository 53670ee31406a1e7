namespace Dialog3D;

public enum RankTab
{
    Shop = 1,
    Rich = 2,
    Cat = 3,
    Clerk = 4,
    Design = 5,
    Rank = 6,
}
