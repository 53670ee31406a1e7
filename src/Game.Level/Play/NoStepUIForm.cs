using Dialog3D;
using Engine;

namespace LevelScene;

/// <summary>Offers more steps. Only its buttons close it, as the board waits for an answer.</summary>
public sealed class NoStepUIForm : LevelForm
{
    public Action? BuyButtonADAction { get; set; }

    public Action? BuyButtonDiamondAction { get; set; }

    public Action? CloseButtonAction { get; set; }

    /// <summary>The pictures of the extra pieces, each named by its code.</summary>
    public string[] gameSprites { get; set; } = [];

    public void ShowView(NoStepData data)
    {
        int advertsLeft = data.maxAdPlayTimes - data.adPlayTimes;
        bool hasExtra = data.extraReq.Length > 0;
        ShowDiamonds(data.diamondCount);
        Object.Write("Middle/Left/Image/Text", $"+{data.adAddStepCount}步");
        Object.Write("Middle/Right/Image/Text", $"+{data.diamondAddStepCount}步");
        Object.Show("ADButton", advertsLeft > 0);
        Object.Show("NoTimesButton", advertsLeft <= 0);
        Object.Write("PlayTimesText", $"今日剩余{advertsLeft}/{data.maxAdPlayTimes}");
        Object.Write("BuyButton2/Image/PriceCount", $"{data.useDiamondCount}");
        Object.Write("BuyButton1/Image/PriceCount", $"x{data.useDiamondCount}");
        ShowLack(data);
        Object.Write("Middle/Text2", data.isNearlyWon ? "就差一点点了，加几步继续吧！" : "加几步，接着来！");
        Array.ForEach(["Middle/Left/ExtraImage", "Middle/Whole", "Middle/Text1", "Buttons1"], part => Object.Show(part, hasExtra));
        Array.ForEach(["Middle/Left/Image", "Middle/Halves", "Middle/Text2", "Buttons2"], part => Object.Show(part, !hasExtra));
        Part("Middle/Left/ExtraImage").Get<Image>()!.Source = Array.Find(gameSprites, name => name.EndsWith('/' + data.extraReq)) ?? "";
    }

    /// <summary>Shows what is missing as the tags over the board do, so that it is clear without reading.</summary>
    private void ShowLack(NoStepData data)
    {
        Object.Write("LackText", data.openTags.Length > 0 ? "" : data.lack);
        Object.Show("Lack", data.openTags.Length > 0);
        foreach (var (place, tag) in Part("Lack").Children.Skip(1).Index())
        {
            tag.ActiveSelf = place < data.openTags.Length;
            if (!tag.ActiveSelf)
                continue;

            tag.Need<Image>("Picture").Picture = data.openTags[place].Picture;
            tag.Write("Count", $"{data.openTags[place].Count}");
        }
    }

    public void ShowDiamonds(long count) => Object.Write("Top/btn_stone/Text", MoneyCostOutput.ToText(count));

    public override void OnReturnEvent() { }

    protected override void InitForm()
    {
        StandAsPage();
        Own(new NoStepUIFormMediator(this));
        AtEachDay(NoStepCommand.FollowDay);
        OnClick("CloseButton", ClickSound, () => CloseAnd(CloseButtonAction));
        OnClick("ADButton", ClickSound, () => BuyButtonADAction?.Invoke());
        OnClick("BuyButton1", ClickSound, () => BuyButtonDiamondAction?.Invoke());
        OnClick("BuyButton2", ClickSound, () => BuyButtonDiamondAction?.Invoke());
    }
}
