namespace GameScene;

/// <summary>A simple record of a visitor. Not used by the game.</summary>
public class Visitor
{
    public LevelVisitorInfo? visitorInfo;
    public VisitorStateEnum currentState;
    public int currentStep;
}
