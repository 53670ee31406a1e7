using System.Numerics;
using ClientDefine;
using Engine;

namespace Review;

/// <summary>The third version of a cat's details. It shows the cat's level in place of its liking.</summary>
public sealed class CatInformationDialog3 : CatLikesDialog
{
    public void InitData(string catId)
    {
        var cat = ShowFacts(catId);
        Sheet.ShowFame(cat);
        if (GameRule.Cat.GetOwnedCat(catId) is { } owned)
            ShowLevel(owned);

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
