namespace Gloabal;

public enum GuideState
{
    Lock = 0,
    Doing = 1,
    Finish = 2,
}

[Serializable]
public class GuideArchiveInfo
{
    public GuideType guideType;
    public GuideState state;
}
