namespace Review;

/// <summary>A background that follows the row of figures.</summary>
public interface IBackgroundMove
{
    /// <param name="pos">How far the row has moved to the right, in world units.</param>
    void MoveBackground(float pos);

    /// <summary>Called when the row has stopped.</summary>
    void MoveBackgroundEnd(float pos);
}
