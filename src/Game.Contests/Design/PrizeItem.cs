using System.Numerics;
using Dialog3D;
using Engine;
using QVFW;
using static LevelScene.TemplateParts;

namespace RareviZudiriMatchScene;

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
        if (reward?.Rect is not { } bubble)
            return;

        float way = (Object.Rect!.Width - bubble.Width) / 2;
        var middle = button.ToWorld(new Vector3(button.Rect!.Center, 0));
        float box = Object.ToLocal(middle).X - Object.Rect.Center.X;
        bubble.Offset = bubble.Offset with { X = Math.Clamp(box, -way, way) };
    }

    /// <summary>Shows a prize in the bubble, wherever that stands.</summary>
    public void OpenBoxAwd(string prize)
    {
        if (reward == null)
            return;

        var goods = Prizes.Read(prize, ShopLevel);
        if (HidesEmptySlots)
            reward.Rect!.SetWidth(Margins + (SlotWidth * Math.Clamp(goods.Count, 1, Slots)));

        for (int k = 0; k < Slots; k++)
        {
            if (reward.Find($"item{k}") is not { } slot)
                continue;

            if (HidesEmptySlots)
                slot.ActiveSelf = k < goods.Count;
            if (k >= goods.Count)
                continue;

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
