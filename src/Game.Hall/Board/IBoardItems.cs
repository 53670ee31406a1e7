namespace GameScene;

/// <summary>What the board asks of the player's items. By default there are none.</summary>
public interface IBoardItems
{
    /// <summary>The item that the next tap uses.</summary>
    PropertyEnum Picked => PropertyEnum.None;

    /// <summary>The first place of an exchange, or -1.</summary>
    int SwapCellIndex
    {
        get => -1;
        set { }
    }

    /// <summary>An item has done its work and is spent.</summary>
    void UpdateProperty(PropertyEnum property) { }

    /// <summary>Shows what to do next with an item.</summary>
    void UpdateCancelBar(PropertyEnum prop) { }
}
