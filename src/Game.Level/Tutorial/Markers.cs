using Engine;

/// <summary>Marks what belongs to a tutorial in a template. The board itself takes the touches.</summary>
[PublicAPI]
public sealed class Match3GuideClick : Component
{
    public Match3Guide? guide { get; set; }
}

/// <summary>Marks the place of the pause button on the board's stage. The play screen holds the button.</summary>
[PublicAPI]
public sealed class Match3PauseButton : Component;
