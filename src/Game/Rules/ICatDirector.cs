namespace Davo3VScene;

/// <summary>What the rest of the game needs of the cats' director, which sits on the hub's object "ground".</summary>
public interface ICatDirector
{
    /// <summary>Whether cats and guests are out of the scene, as another screen covers it.</summary>
    bool IsCleared { get; }

    /// <summary>Takes cats and guests out of the scene, for a screen that covers or uses it.</summary>
    /// <param name="guestsReturn">Whether the same guests go on with their visit afterwards. Otherwise others come.</param>
    void Clear(bool guestsReturn);

    /// <summary>Puts cats and guests back.</summary>
    /// <param name="guestsReturn">The same as for <see cref="Clear"/>.</param>
    void Fill(bool guestsReturn);

    /// <summary>Hands out in the cafe what it has earned by itself.</summary>
    void ShareIdleIncome(long coins, long hearts);

    /// <summary>Adds the player's new cats to the scene, and notes which ones work.</summary>
    void FollowOwned();

    /// <summary>Passes on to each cat in the scene whether it works in the cafe.</summary>
    void TellWhoWorks();

    /// <summary>Called when some time was skipped.</summary>
    void HangUp_2(int seconds);
}
