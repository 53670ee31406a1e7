namespace Davo3VScene;

/// <summary>What the rest of the game needs of the cats' director, which sits on the hub's object "ground".</summary>
public interface ICatDirector
{
    /// <summary>Whether the cats are off the scene because another screen covers it.</summary>
    bool OpenUI { get; }

    /// <summary>Hands out idle coins and hearts in the cafe.</summary>
    /// <param name="income">The coins, then the hearts.</param>
    void OpenUIIncome(long[] income);

    /// <summary>Adds the player's new cats to the scene, and notes which ones work. Does nothing unless the mode is 1.</summary>
    void ReloadCat(int mode);

    /// <summary>Passes on to each cat in the scene whether it works in the cafe.</summary>
    void FeedCat();

    /// <summary>Called when some time was skipped.</summary>
    void HangUp_2(int seconds);

    /// <summary>A screen covers the cafe, so that nobody there needs to move.</summary>
    /// <param name="mode">Who is in the cafe when it is seen again: 1 for new guests, 2 for those of before.</param>
    void UIOpen(int mode);

    /// <summary>The cafe is to be seen again.</summary>
    /// <param name="mode">The same as for <see cref="UIOpen"/>.</param>
    void UIClose(int mode);
}
