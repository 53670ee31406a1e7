namespace Engine;

public sealed partial class World
{
    /// <summary>The floors that people and cats walk on.</summary>
    public NavigationMap Navigation { get; } = new();
}

/// <summary>Lays something on the navigation map while its object is shown, and follows the object.</summary>
public abstract class NavigationMark : Component
{
    private NavigationPlace? place;
    private int seenMoves;

    private protected abstract NavigationPlace Lay(NavigationMap map);

    /// <summary>Brings the mark's place in line with its object and settings.</summary>
    private protected abstract void Arrange();

    protected override void Enabled()
    {
        place = Lay(World.Navigation);
        seenMoves = Object.Moves;
        World.Navigation.Marks.Add(this);
    }

    protected override void Disabled()
    {
        World.Navigation.Marks.Remove(this);
        place!.Remove();
        place = null;
    }

    internal void Follow()
    {
        if (seenMoves != Object.Moves)
        {
            seenMoves = Object.Moves;
            Arrange();
        }
    }

    private protected void Set<T>(ref T field, T value)
    {
        field = value;
        if (place != null)
            Arrange();
    }
}
