/*
 * Shows the keeper's lines in a bubble: ShowBubbleText writes a text, switches her animation and
 * sets the timer that ends both, while Thank and the greeting pick a line from their list for it.
 */
using Engine;
using KVX;

namespace Review;

/// <summary>The woman behind the pet shop's counter. A new line replaces the one that she is saying.</summary>
public sealed class PetShopKeeper : Component
{
    private const float LineStays = 5;

    private static readonly string[] welcomeWord =
    [
        "欢迎光临，今天想买点什么呢？", "今天的推荐商品都在这里了，尽情的选择吧！", "今天给小猫咪们买点好东西回去吧！",
        "新鲜的猫粮，美味的零食，好玩的玩具，这里应有尽有！",
    ];

    private static readonly string[] buyWord = ["货款已收到，东西我会给你送过去的。", "交易成功，东西要拿好呦！", "购买成功，还有什么其它要买的东西吗？"];

    private static readonly string[] buyCatWord =
        ["你可以把它抱走了，一定要好好照顾它呦!", "希望这个小家伙能在你这里过上幸福的生活!", "希望这个小家伙能给你带来好运!"];

    private SceneObject Bubble => Object.Need("bubble");

    public void Thank(bool forCat) => SayOneOf(forCat ? buyCatWord : buyWord);

    public void ShowBubbleText(string text, float waitTime)
    {
        // Cancels the hiding timer of the line before. Otherwise a 5-second line begun at second 0
        // would, at second 5, hide the one begun at second 4.
        StopRoutines();
        Talk(true);
        Bubble.Write("Text", text);
        Bubble.ScaleTo(1, 0.25f).From(0.6f).Ease(Ease.OutBack);
        After(waitTime, () => Talk(false));
    }

    protected override void Started() => After(1, () => SayOneOf(welcomeWord));

    private void SayOneOf(string[] lines) => ShowBubbleText(Function.AnyOf(lines), LineStays);

    private void Talk(bool isTalking)
    {
        Bubble.ActiveSelf = isTalking;
        Object.Need<PlayMood>("zp_ui").Play(isTalking ? "2" : "1");
    }
}
