namespace Davo3VScene;

/// <summary>Lets guests and staff live in the cafe. The hub asks whoever stands for it on the object "House/store".</summary>
public interface ICafeDirector
{
    /// <summary>Fills the shop that is open.</summary>
    void InitStore();

    /// <summary>Closes the shop that is open, and fills another.</summary>
    void ChangeStore(int storeID);

    /// <summary>The player went to look at the street.</summary>
    void SwitchCamera();

    /// <summary>The street is left (true) or looked at.</summary>
    void OutDoorShow(bool show);

    /// <summary>Clears the stage for the welcome.</summary>
    void HideCustomerAndCat();
}

/// <summary>Lets the player's cats live. The hub asks whoever stands for it on the object "ground".</summary>
public interface ICatDirector
{
    /// <summary>Takes in new cats, and notes which ones work. Everybody asks with mode 1.</summary>
    void ReloadCat(int mode);

    /// <summary>A screen covers the cafe, so that nobody there needs to move.</summary>
    void UIOpen(int mode);

    void UIClose(int mode);
}
