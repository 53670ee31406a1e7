/*
 * Holds the player's card as a form: the data it shows and the parts it shows them in.
 * OnDialogStart looks the parts up, and the mediator reads them through viewHolder, which is null
 * until then.
 */
using Engine;

namespace Dialog3D;

/// <summary>
/// Immutable: the mediator replaces the whole record, changing single values by "with".
/// </summary>
public sealed record ChangeHeadInfoViewData(string headId, string nickName, string userId);

/// <summary>The player's card: face, name and number, and the ways to change the first two.</summary>
public sealed class ChangeHeadInfoUI : BaseDialog<ChangeHeadInfoUIMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    /// <summary>
    /// The paths are relative to the form and must match its template.
    /// </summary>
    public sealed class ViewHolder(SceneObject form)
    {
        public readonly Text nameTxt = form.Need<Text>("NamePanel/Text");
        public readonly Text idTxt = form.Need<Text>("IDPanel/Text");
        public readonly Button btnName = form.Need<Button>("NamePanel/Button");
        public readonly Button btnCopy = form.Need<Button>("IDPanel/Button");
        public readonly Image headImg = form.Need<Image>("userPanel/Viewport/Content/img");
        public readonly Button btnChangeHead = form.Need<Button>("userPanel/editBtn");
        public readonly Button btnCancel = form.Need<Button>("btn_cancel");
    }
}
