using Engine;

namespace QVFW;

/// <summary>The back key, and taps on what lies behind a form's controls.</summary>
public sealed partial class UIManager
{
    /// <summary>Whether a guide leads the player; the back key does nothing then.</summary>
    [NotASetting]
    public Func<bool> IsGuideRunning { get; set; } = () => false;

    public void OnReturnEvent() =>
        Call(form => form.OnReturnEvent(), type => type.EnableEscEvent, type => type.EnableEscAutoDestroy);

    public void UIFormOnTapEvent() =>
        Call(form => form.UIFormOnTapEvent(), type => type.EnableTapEvent, type => type.EnableTapAutoDestroy);

    protected override void Tick()
    {
        if (World.Input.IsKeyPressed(Key.Escape) && !IsGuideRunning())
        {
            OnReturnEvent();
        }
    }

    private void Call(Action<BaseUIForm> handler, Func<UIType, bool> wants, Func<UIType, bool> closes)
    {
        CallFront(handler, wants, closes);
        Log.Info("当前form数量 = " + ShowALLUIFormCount);
        Log.Info("当前pop数量 = " + ShowCurrentStackUIFormsCount);
    }

    /// <summary>Calls the popup on top; without popups, the forms of the lowest layer.</summary>
    private void CallFront(Action<BaseUIForm> handler, Func<UIType, bool> wants, Func<UIType, bool> closes)
    {
        ForgetDestroyed();
        if (popups.LastOrDefault() is { } top)
        {
            if (!wants(top.CurrentUIType))
            {
                return;
            }

            handler(top);

            // The form may have closed itself or opened another one.
            if (closes(top.CurrentUIType) && popups.LastOrDefault() == top)
            {
                CloseUIForms(top.FormName, isDestroy: true);
            }

            return;
        }

        foreach (var (name, form) in shown.ToArray())
        {
            if (shown.ContainsKey(name) && form.CurrentUIType.UIForms_Type == UIFormType.Normal
                && form.Object.Active && wants(form.CurrentUIType))
            {
                handler(form);
            }
        }
    }
}
