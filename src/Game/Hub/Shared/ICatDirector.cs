namespace Davo3VScene;

/// <summary>Lets the player's cats live. The hub asks whoever stands for it on the object "ground".</summary>
public interface ICatDirector
{
    /// <summary>Takes in new cats, and notes which ones work. Everybody asks with mode 1.</summary>
    void ReloadCat(int mode);

    /// <summary>Tells each cat whether it works.</summary>
    void FeedCat();

    /// <summary>Some time was skipped.</summary>
    void HangUp_2(int seconds);

    /// <summary>A screen covers the cafe, so that nobody there needs to move.</summary>
    void UIOpen(int mode);

    void UIClose(int mode);
}
