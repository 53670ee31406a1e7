namespace GameScene;

/// <summary>What the board needs to know of the player's items. By default there are none.</summary>
public interface IBoardItems
{
    /// <summary>The item that the next tap uses.</summary>
    PropertyEnum Picked => PropertyEnum.None;

    /// <summary>The first of two places whose materials the player exchanges, or -1.</summary>
    int SwapCellIndex
    {
        get => -1;
        set { }
    }

    /// <summary>Called when an item has done its work: it is taken from the player.</summary>
    void UpdateProperty(PropertyEnum property) { }

    /// <summary>Tells the player what to do next with an item.</summary>
    void UpdateCancelBar(PropertyEnum prop) { }
}
