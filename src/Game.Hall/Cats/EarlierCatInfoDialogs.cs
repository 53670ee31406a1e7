using System.Numerics;
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;
using QVFW;
using Review;
using static KVX.ResourceManager;

// Older versions of the dialog with a cat's details. The game doesn't open them any more.
public sealed partial class DialogManager
{
    public CatInformationDialog ShowCatInfoDialog1() => _NewDialog<CatInformationDialog>("Prefabs/Yard/CatInfo/CatInfoUI", higher: true);

    public CatInformationDialog2 ShowCatInfoDialog2() => _NewDialog<CatInformationDialog2>("Prefabs/Yard/CatInfo/CatInfoUI2", higher: true);

    public CatInformationDialog3 ShowCatInfoDialog3() => _NewDialog<CatInformationDialog3>("Prefabs/Yard/CatInfo/CatInfoUI3", higher: true);
}

namespace Review
{
    /// <summary>Details of a cat, with a list of what it likes at the end.</summary>
    public abstract class CatLikesDialog : Zodizi.BaseDialog
    {
        private const int FullLiking = 100;

        public Template likePrefab { get; set; } = null!;

        protected CatSheet Sheet => Object.Need<CatSheet>("Content");

        protected override void OnDialogAwake() => AddClick_Close("btn_close");

        protected virtual Picture? PictureOfFood(string id) => Ware.CatFood.PictureOf(id);

        /// <summary>
        /// Shows the cat's facts. This version knows two kinds of skills, so work cats, which came later, count as passive.
        /// </summary>
        protected CatProperty ShowFacts(string catId)
        {
            var cat = Sheet.ShowFacts(catId);
            Object.Write("Content/SkillPanel/content/Image/Text", cat.petType == 1 ? "主动技" : "被动技");
            return cat;
        }

        /// <summary>Shows how much the cat likes the player, which grows with its visits to the yard.</summary>
        protected void ShowLiking(string catId, string text, string bar)
        {
            int liking = Math.Min(FullLiking, Util.GetListDataById(catId, Instance.PlayerCatData?.appearCats)?.likable ?? 0);
            Object.Write(text, $"{liking}");
            Object.Need<Image>(bar).FillAmount = (float)liking / FullLiking;
        }

        /// <summary>Lists the toys that the cat likes, and then the food.</summary>
        protected void ShowLikes(CatProperty cat, string list, float scale = 1)
        {
            var content = Object.Need<ScrollView>(list).Content;
            foreach (string id in ThisFunction.SplitComma(cat.likeToy))
                CreateLikeItem(content, Ware.Toy.PictureOf(id), Ware.Toy.NameOf(id), scale);
            foreach (string id in ThisFunction.SplitComma(cat.likeFood))
                CreateLikeItem(content, PictureOfFood(id), Ware.CatFood.NameOf(id), scale);
        }

        private void CreateLikeItem(SceneObject content, Picture? picture, string name, float scale)
        {
            var item = likePrefab.Make(content);
            item.LocalScale = new Vector3(scale);
            item.Need<Image>("img").Picture = picture;
            item.Find("Text")?.Get<Text>()!.Text = name;
        }
    }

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

        protected override Picture? PictureOfFood(string id) => base.PictureOfFood(id) ?? base.PictureOfFood(PlainFood);
    }

    /// <summary>The second version of a cat's details, on the sheet that the present version uses too.</summary>
    public sealed class CatInformationDialog2 : CatLikesDialog
    {
        public void InitData(string catId)
        {
            var cat = ShowFacts(catId);
            Object.Draw("Content/Head/img", GameStore.LoadCatHeadPicture2(catId));
            ShowLiking(catId, "Content/Likeable/progress/text", "Content/Likeable/progress/bar");
            ShowLikes(cat, "Content/LikeToyPanel/ScrollView");
        }
    }

    /// <summary>The third version of a cat's details. It shows the cat's level in place of its liking.</summary>
    public sealed class CatInformationDialog3 : CatLikesDialog
    {
        public void InitData(string catId)
        {
            var cat = ShowFacts(catId);
            Sheet.ShowFame(cat);
            if (GameRule.Cat.GetOwnedCat(catId) is { } owned) ShowLevel(owned);
            ShowLikes(cat, "Content/LikeToyPanel/ScrollView");
        }

        /// <summary>Shows the cat's level. The bar isn't filled but moved in from the left, partly hidden by the frame.</summary>
        private void ShowLevel(Store.CatOwnedInfo cat)
        {
            var progress = Object.Need<CatLevelBar>("Content/Head/progress");
            progress.Show(cat);
            progress.Object.Write("level/Text", $"{ClientDefineFunction.GetLevelInfo(cat).level?.id}");
            var bar = progress.Object.Need<Image>("bar");
            bar.Object.LocalPosition = new Vector3((bar.FillAmount - 1) * bar.Object.Rect!.Width, 0, 0);
        }
    }
}
