using System.Numerics;
using ClientDefine.Editor;
using Engine;
using KVX;
using static KVX.ResourceManager;

namespace Review;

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
