using Engine;

namespace QVFW;

/// <summary>
/// Opens and closes forms by name. A form comes from the tables of the current scene or from the shared one for dialogs, and is kept
/// until it is closed for good. Popups stand in a stack: the one on top answers the back key and taps on its background.
/// </summary>
public sealed partial class UIManager : Component
{
    private readonly Dictionary<string, BaseUIForm> loaded = [];
    private readonly OrderedDictionary<string, BaseUIForm> shown = [];
    private readonly List<BaseUIForm> popups = [];

    /// <summary>The forms for which all others have gone. What of these is only hidden comes back when such a form closes.</summary>
    private readonly HashSet<BaseUIForm> alone = [];

    public int ShowALLUIFormCount => loaded.Count;

    public int ShowCurrentUIFormsCount => shown.Count;

    public int ShowCurrentStackUIFormsCount => popups.Count;

    /// <summary>The popup that answers the back key.</summary>
    public BaseUIForm? FrontPopup => popups.LastOrDefault(form => !form.IsDestroyed);

    /// <summary>Opens a form, or brings it back; null where the tables name none.</summary>
    /// <param name="IsRedirection">Leaves the form alone on the screen.</param>
    /// <param name="isDestroy">Whether the forms that a redirection takes away are gone for good, or come back when it closes.</param>
    public BaseUIForm? ShowUIForms(string? uiFormName, bool IsRedirection = false, bool isDestroy = true)
    {
        ForgetDestroyed();
        if (string.IsNullOrEmpty(uiFormName) || LoadUIForm(uiFormName) is not { } form)
        {
            return null;
        }

        var type = form.CurrentUIType;
        if (type.IsClearStack)
        {
            popups.Clear();
        }

        if (type.EnableTapEvent)
        {
            form.AddImageComponent();
            EventTriggerListener.Get(form.Object).SetEventTriggerDelegate(PointerKinds.Click, _ => UIFormOnTapEvent());
        }

        if (IsRedirection || type.UIForms_ShowMode == UIFormShowMode.HideOther)
        {
            ShowAlone(form, endOthers: IsRedirection && isDestroy);
        }
        else if (type.UIForms_ShowMode == UIFormShowMode.ReverseChange)
        {
            PushPopup(form);
        }
        else
        {
            ShowBesideOthers(form);
        }

        form.AutoCloseUIForms(type.AutoDestroySecondTime);
        return form;
    }

    public BaseUIForm? ShowUI(string uiFormName) => ShowUIForms(uiFormName);

    public T? ShowUI<T>() where T : BaseUIForm => ShowUI(typeof(T).Name) as T;

    /// <summary>Closes a form. One that is not destroyed stays as it is until it is opened again.</summary>
    public void CloseUIForms(string? uiFormName, bool isDestroy = true)
    {
        ForgetDestroyed();
        if (string.IsNullOrEmpty(uiFormName) || GetForm(uiFormName) is not { } form)
        {
            return;
        }

        bool wasPopup = popups.Remove(form);
        bool wasShown = shown.Remove(uiFormName);

        // Another form may have emptied the stack while this one was open.
        bool isForgottenPopup = form.CurrentUIType.UIForms_ShowMode == UIFormShowMode.ReverseChange && form.Object.Active;
        if (!wasPopup && !wasShown && !isForgottenPopup)
        {
            return;
        }

        if (isDestroy)
        {
            loaded.Remove(uiFormName);
        }

        form.Hiding(isDestroy);

        if (alone.Remove(form))
        {
            foreach (var other in shown.Values.Concat(popups).ToArray())
            {
                other.Redisplay();
            }
        }
        else if (wasPopup)
        {
            popups.LastOrDefault()?.Redisplay();
        }
        else if (form.CurrentUIType.UIForms_Type == UIFormType.PopUp && popups.LastOrDefault() is { Object.ActiveSelf: true } front)
        {
            // The form has taken the mask down, which lies behind the front popup.
            front.Redisplay();
        }
    }

    public void CloseUI(string uiFormName, bool isDestroy = true) => CloseUIForms(uiFormName, isDestroy);

    public void HideUI(string uiFormName) => CloseUIForms(uiFormName, isDestroy: false);

    /// <summary>Switches a loaded form's object on, whatever the manager holds of it.</summary>
    public void SetShowWithoutFramework(string uiFormName) => GetForm(uiFormName)?.Object.ActiveSelf = true;

    public void SetHideWithoutFramework(string uiFormName) => GetForm(uiFormName)?.Object.ActiveSelf = false;

    /// <summary>Closes all popups, the top one first. The forms of other layers stay.</summary>
    public void DestroyAllDialog(UIFormType pFormType = UIFormType.PopUp)
    {
        ForgetDestroyed();
        while (pFormType == UIFormType.PopUp && popups.Count > 0)
        {
            CloseUIForms(popups[^1].FormName, isDestroy: true);
        }
    }

    public bool HasUI(string uiFormName) => GetForm(uiFormName) != null;

    public BaseUIForm? GetForm(string uiFormName) => loaded.GetValueOrDefault(uiFormName).Alive();

    public List<string> GetAllForms() => [.. loaded.Keys];

    private void ShowBesideOthers(BaseUIForm form)
    {
        if (shown.TryAdd(form.FormName, form))
        {
            form.Display();
        }
        else
        {
            form.Redisplay();
        }
    }

    private void PushPopup(BaseUIForm form)
    {
        // A popup that is open already comes to the front; twice on the stack it would outlive its own end there.
        popups.Remove(form);
        popups.LastOrDefault()?.Freeze();
        popups.Add(form);
        form.Display();
    }

    private void ShowAlone(BaseUIForm form, bool endOthers)
    {
        foreach (var other in shown.Values.Concat(popups).Where(other => other != form).ToArray())
        {
            if (endOthers)
            {
                CloseUIForms(other.FormName);
            }
            else
            {
                other.Object.ActiveSelf = false;
            }
        }

        shown[form.FormName] = form;
        alone.Add(form);
        form.Display();
    }

    /// <summary>Forms may also end without the manager, as when code destroys their object.</summary>
    private void ForgetDestroyed()
    {
        popups.RemoveAll(form => form.IsDestroyed);
        foreach (var (name, form) in loaded.Where(entry => entry.Value.IsDestroyed).ToArray())
        {
            loaded.Remove(name);
            shown.Remove(name);
        }
    }
}
