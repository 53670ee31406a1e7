/*
 * Shows the harvest's count during play and its multiplied sum at the end. Show fills in the sign
 * for the board's target, Count refreshes it after each gain, and Settle is a coroutine that opens
 * the sheet and counts up to the total. The numbers are read from the board and never changed
 * here.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace MatchBoard;

/// <summary>The sign that counts what a guild's harvest gathers, and the sheet that multiplies it at the end.</summary>
internal sealed class HarvestSign(Match3 board)
{
    private const int CountingTicks = 60;

    private readonly SceneObject sign = board.Object.Parent!.Need("活动");

    public Vector3 IconPlace => sign.Need("数量/icon").Position;

    /// <summary>What each theme of the guild's match gathers.</summary>
    public static int TargetOf(int theme) => theme switch
    {
        1 => Codes.BeanJar,
        2 => Codes.Strawberry,
        3 => Codes.PassionFruit,
        4 => Codes.Watermelon,
        5 => Codes.Marshmallow,
        _ => 0,
    };

    public void Show()
    {
        string name = Codes.LabelOf(board.TargetId);
        sign.ActiveSelf = true;
        sign.Need<WorldText>("标题/text").Text = name.Length > 0 ? name + "挑战赛" : "";
        sign.Need<WorldText>("数量/name").Text = name;
        sign.Need<Sprite>("数量/icon").Source = IconSource;
    }

    public void Count()
    {
        sign.Need<WorldText>("数量/text").Text = $"x{board.TargetSum}";
        var icon = sign.Need("数量/icon");
        // Starts from the enlarged size each time, so quick gains don't add up to an ever larger
        // icon.
        icon.ScaleTo(1, .3f).From(new Vector3(1.35f));
    }

    public IEnumerator Settle()
    {
        var sheet = board.ActivitieUIobj;
        var sum = sheet.Need<Text>("结算单/sum");
        // Adding a half before the cast rounds to the nearest whole number: 7 gathered at 1.5 make
        // 10.5, and so 11.
        int gathered = board.TargetSum, total = (int)((board.ScoreMultiple * gathered) + .5f);
        sheet.ActiveSelf = true;
        sheet.Need("结算单").ScaleTo(1, .3f).From(new Vector3(.6f)).Ease(Ease.OutBack);
        sheet.Need<Image>("结算单/icon").Source = IconSource;
        sheet.Need<Text>("结算单/Text").Text = $"x{board.ScoreMultiple}倍";
        sum.Text = $"{gathered}";
        yield return Wait.Seconds(1);

        for (int tick = 0; tick <= CountingTicks; tick++)
        {
            // Multiplies before dividing, as whole numbers would otherwise lose the steps. From 10
            // to 15, tick 30 shows 12, and the last tick shows exactly the total.
            sum.Text = $"{gathered + (tick * (total - gathered) / CountingTicks)}";
            yield return null;
        }

        sum.Object.PunchScale(new Vector3(.3f), .4f);
    }

    private string IconSource => board.TargetId > 0 ? PiecePictures.PathOf(board.TargetId) : "";
}
