using System.Numerics;
using Engine;
using GameScene;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>A card that describes a cat's skill. It appears above the finger that rests on the cat.</summary>
    public sealed class CatSkillDetailDialog : Zodizi.BaseDialog
    {
        private const float AboveFinger = 30;

        private SceneObject Panel => Object.Need("Panel");

        public void SetView(string catId)
        {
            var left = Panel.Need("leftPanel");
            var right = Panel.Need("rightPanel");
            left.Write("namePanel/Text", GameRule.Cat.GetCatName(catId));
            if (GameRule.Cat.GetCatRow(catId) is not { } cat)
                return;

            left.Draw("img_cat", GameStore.LoadCatGroupPicture(catId, isBg: false));
            right.Write("skillPanel/txt_skill", cat.skillName);
            right.Write("txt_content", cat.skillDescript);
            right.Draw("skillPanel/Image/Image", GameStore.LoadSkillBgPicture(cat.petType));
            var kind = right.Need<Text>("skillPanel/Image/Text");
            kind.Text = (PetTypeEnum)cat.petType switch { PetTypeEnum.Skill => "主动技", PetTypeEnum.Talent => "被动技", _ => kind.Text };
        }

        /// <inheritdoc cref="SetView"/>
        public void SetViewData(string catId) => SetView(catId);

        /// <summary>
        /// Sets how far the finger is from the middle of the screen. The card appears above the finger, but always in the middle from left
        /// to right.
        /// </summary>
        public void SetOffset(float x, float y) => Panel.Rect!.Offset = new Vector2(0, y + (Panel.Rect.Height / 2) + AboveFinger);
    }
}

public static class CatSkillDetailDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.CatSkillDetailDialog ShowCatSkillDetailDialog() =>
            dialogs._NewDialog<Review.CatSkillDetailDialog>("Prefabs/CatSelection/CatSkillDetailUI", overlay: PopupOverlay.Clear);
    }
}
