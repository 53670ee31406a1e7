using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using static LevelScene.TemplateParts;

namespace RareviZudiriMatchScene;

/// <summary>The mediator of one of the contest's screens, registered under a name of its own.</summary>
public abstract class DesignMediator<TForm>(string name, TForm form) : BaseMediator(name, form) where TForm : BaseUIForm
{
    protected TForm Form => form;

    protected RareviZudiriMatchDataProxy Contest => (RareviZudiriMatchDataProxy)Facade.RetrieveProxy(RareviZudiriMatchDataProxy.NAME)!;
}

/// <summary>Counts down in whole seconds, starting at the server's time.</summary>
/// <param name="told">When the server has sent these times, in seconds since the start of the game. Now, if it isn't given.</param>
internal sealed class Countdown(long now, long end, double? told = null)
{
    private readonly double begun = told ?? TimeHelper.realtimeSinceStartup;
    private int shown = -1;
    private bool hasEnded;

    /// <summary>What is left; nothing after the end.</summary>
    public string Text => TimeUtil.DiffTime(Math.Min(now + Passed, end), end);

    public bool IsOver => now + Passed >= end;

    private int Passed => (int)(TimeHelper.realtimeSinceStartup - begun);

    /// <summary>True once in each second.</summary>
    public bool HasMoved() => shown != Passed && (shown = Passed) >= 0;

    /// <summary>True once, when the end has come: the moment to ask the server what follows.</summary>
    public bool HasJustEnded()
    {
        if (hasEnded || !IsOver) return false;
        hasEnded = true;
        return true;
    }
}

/// <summary>The number of the player's tickets. It changes while a screen is open, as prizes can hold tickets.</summary>
internal sealed class TicketCount
{
    private int? shown;

    /// <param name="path">The button that shows the number.</param>
    public void Follow(RareviZudiriMatchData? data, SceneObject form, string path)
    {
        if (data == null || data.designTicket == shown) return;
        shown = data.designTicket;
        form.Write(path + "/Text", MoneyCostOutput.ToText(data.designTicket));
    }
}

/// <summary>Names, heads, tickets and stars, as all screens of the contest show them.</summary>
internal static class DesignParts
{
    public const int LongestName = 16;
    private const float PauseAfterFailure = 3;

    /// <summary>The ground of a card by its kitchen: coffee, doughnuts, cupcakes, popsicles, ice cream.</summary>
    private static readonly string[] grounds = ["Imagebg2", "Imagebg3", "Imagebg1", "Imagebg4", "Imagebg5"];

    public static string NameOf(string? sent, int longest = LongestName) => ServerTexts.Name(RankItem.Readable(sent), longest);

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
        for (int k = 0; k < grounds.Length; k++) card.Show(grounds[k], k == (kitchen is >= 1 and <= 5 ? kitchen - 1 : 0));
    }

    /// <summary>Fills as many stars as the score is high, and the next one by the rest.</summary>
    public static void FillStars(SceneObject stars, double score)
    {
        int full = (int)score;
        var images = stars.Children.Select(star => star.Find("full")?.Get<Image>() ?? star.Get<Image>()!).ToList();
        for (int k = 0; k < images.Count; k++) images[k].FillAmount = k < full ? 1 : k == full ? (float)(score - full) : 0;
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
            if (result == WWWTextureMgr.Shown) loading.Alive()?.ActiveSelf = false;
            else LoadLater();
        });

        void LoadLater() => WWWTextureMgr.Instance.After(PauseAfterFailure, () =>
        {
            if (!WWWTextureMgr.Instance.IsAwaited(picture, image)) return;
            if (image.Active) Load();
            else LoadLater(); // its screen may be opened again
        });
    }
}

/// <summary>A card with boxes that show their prizes when tapped.</summary>
public abstract class PrizeItem : GridListViewChildItem
{
    private const float TimeShown = 2;
    private const int Slots = 4;
    private const float SlotWidth = 150;
    private const float Margins = 40;

    private Routine? showing;

    /// <summary>The bubble with its four slots.</summary>
    public SceneObject? reward { get; set; }

    protected virtual bool HidesEmptySlots => true;

    protected static int ShopLevel => ProxyCollection.playerProxy.Player_DataArchive?.shopLevel ?? 1;

    /// <summary>Shows the prize whose text stands beside the box, above that box as far as the card lets it.</summary>
    public void ShowBoxAwd(SceneObject button)
    {
        OpenBoxAwd(button.Parent!.Part("awdid").Get<Text>()!.Text);
        if (reward?.Rect is not { } bubble) return;
        float way = (Object.Rect!.Width - bubble.Width) / 2;
        var middle = button.ToWorld(new Vector3(button.Rect!.Center, 0));
        float box = Object.ToLocal(middle).X - Object.Rect.Center.X;
        bubble.Offset = bubble.Offset with { X = Math.Clamp(box, -way, way) };
    }

    public void OpenBoxAwd(string prize)
    {
        if (reward == null) return;
        var goods = Prizes.Read(prize, ShopLevel);
        if (HidesEmptySlots) reward.Rect!.SetWidth(Margins + (SlotWidth * Math.Clamp(goods.Count, 1, Slots)));
        for (int k = 0; k < Slots; k++)
        {
            if (reward.Find($"item{k}") is not { } slot) continue;
            if (HidesEmptySlots) slot.ActiveSelf = k < goods.Count;
            if (k >= goods.Count) continue;
            slot.Paint("icon", Gloabal.Rule.LoadGoodsSpriteById(goods[k].type, goods[k].id));
            slot.Write("Text", MoneyCostOutput.ToText(goods[k].num));
        }
        reward.ActiveSelf = false;
        showing?.Stop();
        showing = Run(ShowAwd());
    }

    public System.Collections.IEnumerator ShowAwd()
    {
        reward!.ActiveSelf = true;
        reward.Get<Aniamte.PopupAniamte>()?.ShowAnimate();
        yield return Wait.Seconds(TimeShown);
        reward.Get<Aniamte.PopupAniamte>()?.CloseAnimate();
        yield return null;
        reward.ActiveSelf = false;
    }
}
