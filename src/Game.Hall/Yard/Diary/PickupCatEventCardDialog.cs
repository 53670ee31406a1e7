/*
 * Shows a single diary page with its picture, title, text and cat name, and lets the player share
 * it. The caller opens it and then calls InitData.
 */
using ClientDefine.Editor;
using Engine;
using KVX;

namespace Review
{
    /// <summary>Shows one page of a cat's diary.</summary>
    public sealed class PickupCatEventCardDialog : Zodizi.BaseDialog
    {
        public void InitData(CatDiaryProperty pDiaryProperty) =>
            Write(pDiaryProperty, Object.Need<Image>("Top/icon"), Object.Need("Middle"));

        /// <summary>
        /// Shared with the album's rows, so both views fill a page alike. The object in texts needs
        /// children named title, content and name.
        /// </summary>
        internal static void Write(CatDiaryProperty page, Image picture, SceneObject texts)
        {
            picture.Picture = ResourceManager.GameStore.LoadCatDiaryCard(page.id);
            texts.Write("title", page.title);
            texts.Write("content", GameRule.Common.ReplaceCustomName(page.content));
            texts.Write("name", GameRule.Cat.GetCatName(page.catId));
        }

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");
            this.ShareBy("btn_share");
        }
    }
}

public static class PickupCatEventCardDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.PickupCatEventCardDialog ShowPickupCatEventCardDialog() =>
            dialogs._NewDialog<Review.PickupCatEventCardDialog>("Prefabs/Yard/CatEventCard/PickupCatEventCardUI");
    }
}
