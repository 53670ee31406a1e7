namespace Gloabal;

public enum GuideState
{
    /// <summary>Not begun yet.</summary>
    Lock = 0,

    /// <summary>Begun. A guide that was cut off keeps this state, and begins anew.</summary>
    Doing = 1,

    /// <summary>Gone through, or not needed any more.</summary>
    Finish = 2,
}

[Serializable]
public class GuideArchiveInfo
{
    public GuideType guideType;
    public GuideState state;
}
