namespace GameScene;

/// <summary>What a material is to the order of the present visitor.</summary>
public enum OrderMark
{
    None,

    /// <summary>The machine would take it.</summary>
    Taken,

    /// <summary>The machine would take it, and it is of a higher level than the order.</summary>
    Better,
}
