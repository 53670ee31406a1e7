using Engine;
using KVX;

namespace QVFW;

public sealed partial class UIManager
{
    /// <summary>The template, not an instance, that the dialog table names.</summary>
    [PublicAPI]
    public SceneObject? LoadPrefab(string prefabPathKey) =>
        dialogs.GetValueOrDefault(prefabPathKey) is { Length: > 0 } path
            ? VantorFunction.LoadPrefab(SysDefine.SYS_PATH_DIALOG + path)
            : null;

    /// <summary>Whether the pointer is over the interface, so that the world behind it must not answer.</summary>
    [PublicAPI]
    public bool CheckGuiRaycastObjects() => VantorFunction.IsUIRaycast(UICanvas.Object, 0);

    [PublicAPI]
    public void CloseUI<T>(bool isDestroy = true) where T : BaseUIForm => CloseUIForms(typeof(T).Name, isDestroy);

    [PublicAPI]
    public void HideUI<T>() where T : BaseUIForm => CloseUIForms(typeof(T).Name, isDestroy: false);

    [PublicAPI]
    public bool IsExsitUIForm(string uiFormName) => HasUI(uiFormName);

    [PublicAPI]
    public bool IsExsitModeUIForm(UIFormType UIForms_Type) => loaded.Values.Any(form => form.CurrentUIType.UIForms_Type == UIForms_Type);
}
