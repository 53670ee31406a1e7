/*
 * Fills the cards from the cat's row, with the facts and liking in the middle and the skill and
 * likes at the bottom. An id without a row makes InitData throw before anything is written.
 */
using Engine;
using static KVX.ResourceManager;

namespace Review;

/// <summary>The first version of a cat's details, on three cards.</summary>
public sealed class CatInformationDialog : CatLikesDialog
{
    private const string PlainFood = "1";

    public void InitData(string catId)
    {
        var cat = GameRule.Cat.GetCatRow(catId) ?? throw new ArgumentException($"There is no cat {catId}");
        Object.Write("Frame_Head/txt_title", GameRule.Cat.GetCatName(catId));

        var facts = Object.Need("Frame_Middle/CatPanel");
        facts.Draw("img_cat", GameStore.LoadCatHeadPicture(catId));
        facts.Write("txt_kind", cat.typename);
        facts.Write("txt_age", $"{cat.age}");
        facts.Write("txt_disposition", cat.character);
        ShowLiking(catId, "Frame_Middle/FavorPanel/txt_Favor", "Frame_Middle/FavorPanel/img_FavorBar");
        Object.Write("Frame_Bottom/SkillPanel/txt_content", cat.skillDescript);
        ShowLikes(cat, "Frame_Bottom/FoodPanel/ScrollView", scale: 0.7f);
    }

    protected override void OnDialogAwake() => AddClick_Close("Frame_Head/btn_close");

    /// <summary>
    /// Food without a picture of its own gets that of food "1". The result is still null if that
    /// one is missing too.
    /// </summary>
    protected override Picture? PictureOfFood(string id) => base.PictureOfFood(id) ?? base.PictureOfFood(PlainFood);
}
