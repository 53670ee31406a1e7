namespace QVFW;

/// <summary>A logged command that opens and closes the forms of its scene.</summary>
public abstract class FormCommand : LoggedCommand
{
    protected static UIManager Forms => UIManager.GetInstance();
}
