using Engine;

namespace QVFW;

/// <summary>The back key, and taps on what lies behind a form's controls.</summary>
public sealed partial class UIManager
{
    /// <summary>Whether a guide leads the player; the back key does nothing then.</summary>
    [NotASetting]
    public Func<bool> IsGuideRunning { get; set; } = () => false;

    public void OnReturnEvent() =>
        Tell(form => form.OnReturnEvent(), type => type.EnableEscEvent, type => type.EnableEscAutoDestroy);

    public void UIFormOnTapEvent() =>
        Tell(form => form.UIFormOnTapEvent(), type => type.EnableTapEvent, type => type.EnableTapAutoDestroy);

    protected override void Tick()
    {
        if (World.Input.IsKeyPressed(Key.Escape) && !IsGuideRunning())
        {
            OnReturnEvent();
        }
    }

    private void Tell(Action<BaseUIForm> tell, Func<UIType, bool> wants, Func<UIType, bool> closes)
    {
        TellFront(tell, wants, closes);
        Log.Info("当前form数量 = " + ShowALLUIFormCount);
        Log.Info("当前pop数量 = " + ShowCurrentStackUIFormsCount);
    }

    /// <summary>Tells the popup on top; without popups, the forms of the lowest layer.</summary>
    private void TellFront(Action<BaseUIForm> tell, Func<UIType, bool> wants, Func<UIType, bool> closes)
    {
        ForgetDestroyed();
        if (popups.LastOrDefault() is { } top)
        {
            if (!wants(top.CurrentUIType))
            {
                return;
            }
            tell(top);
            // The form may have closed itself, or opened another one, when it was told.
            if (closes(top.CurrentUIType) && popups.LastOrDefault() == top)
            {
                CloseUIForms(top.FormName, true);
            }
            return;
        }
        foreach (var (name, form) in shown.ToArray())
        {
            if (shown.ContainsKey(name) && form.CurrentUIType.UIForms_Type == UIFormType.Normal && form.Object.Active && wants(form.CurrentUIType))
            {
                tell(form);
            }
        }
    }
}
