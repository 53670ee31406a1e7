/*
 * Writes a role's head, name and description into a card, through a static method that
 * CustomerDialog also uses for its own cards.
 */
using ClientDefine.Editor;
using Engine;
using static KVX.ResourceManager;

namespace Review;

/// <summary>Shows the card of a customer.</summary>
public sealed class GeneralItemDialog : Zodizi.BaseDialog
{
    public void InitData(RoleEditorProperty role) => ShowRole(Object.Need("Role"), role);

    internal static void ShowRole(SceneObject card, RoleEditorProperty role)
    {
        card.Draw("img", GameStore.LoadCustomerRoleHead(role.id));
        card.Write("name", role.name);
        // Skipped on a card without this element.
        card.Find("discription")?.Get<Text>()!.Text = role.discription;
    }

    protected override void OnDialogAwake() => AddClick_Close("closeBtn");
}
