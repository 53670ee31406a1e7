using Engine;

/// <summary>A window that receives the back key and the broadcasts by itself.</summary>
public abstract class BaseMonoBehaviour : Component
{
    private readonly WinTool tool = new();

    protected virtual void OnViewAwake() { }

    protected virtual void OnViewStart() { }

    protected virtual void OnViewDestroy() { }

    /// <summary>Returns whether the window closes, where the action is the back key.</summary>
    protected virtual bool OnSystemAction(int action, object? obj) => false;

    protected sealed override void Created()
    {
        tool.Register(this, OnSystemAction);
        OnViewAwake();
    }

    protected sealed override void Started() => OnViewStart();

    protected sealed override void Destroyed()
    {
        tool.Release(this);
        OnViewDestroy();
    }
}
