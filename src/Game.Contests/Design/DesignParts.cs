using Dialog3D;
using Engine;
using Gloabal;
using static LevelScene.TemplateParts;

namespace RareviZudiriMatchScene;

/// <summary>Names, heads, tickets and stars, as all screens of the contest show them.</summary>
internal static class DesignParts
{
    private const float PauseAfterFailure = 3;

    /// <summary>The ground of a card by its kitchen: coffee, doughnuts, cupcakes, popsicles, ice cream.</summary>
    private static readonly string[] grounds = ["Imagebg2", "Imagebg3", "Imagebg1", "Imagebg4", "Imagebg5"];

    public static string NameOf(string? sent) => ServerTexts.Name(RankItem.Readable(sent));

    public static void ShowTickets(this SceneObject form, string path, RareviZudiriMatchData data)
    {
        form.Write(path + "/Text", MoneyCostOutput.ToText(data.designTicket));
        form.ShowTicketIcon(path);
    }

    public static void ShowTicketIcon(this SceneObject form, string path) =>
        form.Paint(path + "/Image", Gloabal.Rule.LoadGoodsIcon(GoodsBigType.Goods, $"{(int)GoodsType.Degin_Tickect}"));

    public static void ShowGround(this SceneObject card, string? maketype)
    {
        int kitchen = VoteResult.Number(maketype);
        for (int k = 0; k < grounds.Length; k++)
            card.Show(grounds[k], k == (kitchen is >= 1 and <= 5 ? kitchen - 1 : 0));
    }

    /// <summary>Fills as many stars as the score is high, and the next one by the rest.</summary>
    public static void FillStars(SceneObject stars, double score)
    {
        int full = (int)score;
        var images = stars.Children.Select(star => star.Find("full")?.Get<Image>() ?? star.Get<Image>()!).ToList();
        for (int k = 0; k < images.Count; k++)
            images[k].FillAmount = k < full ? 1
                : k == full ? (float)(score - full)
                : 0;
    }

    /// <summary>
    /// Shows a design, with a sign that turns until it is there. As long as the sign turns, a picture that didn't come is asked for again.
    /// </summary>
    public static void ShowDesign(SceneObject image, SceneObject loading, string? picture)
    {
        image.Get<Image>()!.Picture = null;
        loading.ActiveSelf = true;
        Load();

        void Load() => WWWTextureMgr.Instance.DownLoadCommonTexture(picture, image, result =>
        {
            if (result == WWWTextureMgr.Shown)
                loading.Alive()?.ActiveSelf = false;
            else
                LoadLater();
        });

        void LoadLater() => WWWTextureMgr.Instance.After(PauseAfterFailure, () =>
        {
            if (!WWWTextureMgr.Instance.IsAwaited(picture, image))
                return;

            if (image.Active)
                Load();
            else
                LoadLater(); // its screen may be opened again
        });
    }
}
