using QVFW;

namespace Davo3VScene;

/// <summary>Holds what a dialog shows. It is never saved.</summary>
public abstract class ViewDataProxy<T>() : BaseFileDataProxy<T>("") where T : class, new()
{
    protected void Show(T shown, string notification)
    {
        data = shown;
        SendNotification(notification, shown, "TypeUI");
    }
}
